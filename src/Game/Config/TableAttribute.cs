namespace Keepfall.Game;

/// <summary>
/// Fills a field of <see cref="GamePara"/> from a table of the main configuration file: a dictionary gets the rows by
/// <paramref name="key"/>, of two rows with the same key the later; a list gets them all in their order.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TableAttribute(string name, string key = "id") : Attribute
{
    public string Name => name;

    public string Key => key;

    /// <summary>The file may lack it; the field is then empty.</summary>
    public bool Optional { get; init; }
}
