using System.Collections;

namespace Keepfall.Game;

/// <summary>A configuration file that is being loaded: progress for the loading screen, then the data or the error.</summary>
sealed class ConfigLoad(ConfigKind kind)
{
    public ConfigKind Kind => kind;

    public MyLoadAsync State { get; } = new();

    public Hashtable? Data { get; set; }

    public string? Error { get; set; }

    /// <summary>Sets <see cref="Data"/>, or <see cref="Error"/> if the file is damaged or of another kind.</summary>
    public void Take(QelStreamReader.MyStreamReaderAsync read)
    {
        try
        {
            Data = read.data is Hashtable file && file.ContainsKey(kind.Table) ? file : throw new InvalidDataException($"it has no table {kind.Table}");
        }
        catch (Exception e)
        {
            Error = $"{kind.Name}: {e.Message}";
            Log.Error(Error);
        }
    }
}
