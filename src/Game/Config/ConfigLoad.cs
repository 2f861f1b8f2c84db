using System.Collections;

namespace Keepfall.Game;

/// <summary>A configuration file on its way: what the loading screen shows, and in the end the data or what went wrong.</summary>
sealed class ConfigLoad(ConfigKind kind)
{
    public ConfigKind Kind => kind;

    public MyLoadAsync State { get; } = new();

    public Hashtable? Data { get; set; }

    public string? Error { get; set; }

    /// <summary>Takes what was read, unless it is damaged or something else.</summary>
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
