namespace Keepfall.Engine;

/// <summary>Layer names. Cameras use layers to choose what they draw, fights to filter collisions.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;
    public const int UI2 = 8;
    public const int Hidden = 9;
    public const int LServant = 26;

    static readonly Dictionary<string, int> ByName = new()
    {
        ["Default"] = Default, ["UI"] = UI, ["UI2"] = UI2, ["Hidden"] = Hidden,
        ["LStage"] = 17, ["RStage"] = 18, ["MStage"] = 19,
        ["LRole"] = 20, ["RRole"] = 21, ["MRole"] = 22,
        ["LArrow"] = 23, ["RArrow"] = 24, ["MArrow"] = 25,
        ["LServant"] = LServant, ["RServant"] = 27, ["MServant"] = 28,
        ["LRangeItem"] = 29, ["RRangeItem"] = 30, ["MRangeItem"] = 31,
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
