using System.Collections;

namespace Keepfall.Game;

/// <summary>One value of the key/value table: a text, and what it can be read as.</summary>
readonly record struct Parameter(Hashtable Config, string Key)
{
    /// <summary>The text, or null when the parameter is missing or empty.</summary>
    public string? Text => Config.GetVal<string>(Key) is { Length: > 0 } text ? text : null;

    /// <summary>The text of a parameter that can't be missing.</summary>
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

    /// <summary>Reads the parameter; when its form is wrong, that is logged and whatever it should set stays as it was.</summary>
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
