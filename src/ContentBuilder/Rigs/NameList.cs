namespace Keepfall.ContentBuilder;

/// <summary>The names of a kind in a rig's file, which the built rig refers to by index.</summary>
public sealed class NameList(string what, IEnumerable<string> names)
{
    readonly List<string> names = [.. names];

    public int Count => names.Count;
    public IReadOnlyList<string> All => names;

    public int Find(string name, int line) =>
        names.IndexOf(name) is >= 0 and var index ? index : throw new ContentException($"there is no {what} \"{name}\"", line);

    public int Find(DataNode name) => Find(name.Text, name.Line);

    /// <summary>-1 for null.</summary>
    public int FindOrNone(DataNode name) => name.IsNull ? -1 : Find(name);
}
