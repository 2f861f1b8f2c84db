using System.Collections;

namespace Keepfall.Game;

/// <summary>An entry of the key/value table, with readers for the forms that its text can have.</summary>
readonly record struct Parameter(Hashtable Config, string Key)
{
    /// <summary>The text, or null when the parameter is missing or empty.</summary>
    public string? Text => Config.GetVal<string>(Key) is { Length: > 0 } text ? text : null;

    /// <summary>The text; throws when it is missing.</summary>
    public string Needed => Text ?? throw new FormatException("it is missing");

    public T Number<T>(T missing = default) where T : struct => Config.GetVal(Key, missing);

    public T[] Numbers<T>(char separator) where T : IParsable<T> => ZMethodTool.Split(Text, separator, default(T)!);

    /// <summary>Entries such as 1,5|2,7, each as its numbers.</summary>
    public IEnumerable<T[]> Entries<T>(char separator) where T : IParsable<T> =>
        (Text?.Split(separator) ?? []).Select(entry => ZMethodTool.Split(entry, ',', default(T)!));

    /// <summary>Entries of two integers each, as a map from the first to the second.</summary>
    public Dictionary<int, int> Pairs(char separator)
    {
        var pairs = new Dictionary<int, int>();
        foreach (var entry in Entries<int>(separator)) pairs[entry[0]] = entry[1];
        return pairs;
    }

    /// <summary>Runs a reader. If the text is malformed, the error is logged and the fields that the reader would set stay as they are.</summary>
    public void Try(Action<Parameter> read)
    {
        try
        {
            read(this);
        }
        catch (Exception e)
        {
            Log.Error($"parameter {Key} = {Text}: {e.Message}");
        }
    }
}
