namespace Keepfall.Engine;

/// <summary>Names of the layers by which cameras choose what they show.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;
    public const int UI2 = 8;
    public const int Hidden = 9;
    public const int LServant = 26;

    static readonly Dictionary<string, int> ByName = new()
    {
        ["Default"] = Default, ["UI"] = UI, ["UI2"] = UI2, ["Hidden"] = Hidden, ["LServant"] = LServant,
    };

    /// <summary>The layer's number, or -1 for an unknown name.</summary>
    public static int Number(string name) => ByName.GetValueOrDefault(name, -1);

    public static uint Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0u;
        foreach (var layer in layers) mask |= 1u << layer;
        return mask;
    }
}
