namespace Keepfall.Engine;

/// <summary>The colours of the art direction, so that templates can say <c>color="number"</c>.</summary>
static class Palette
{
    static readonly Dictionary<string, Color> Colors = new()
    {
        ["white"] = Color.White,
        ["ink"] = Color.Parse("1b1e46"),
        ["dim"] = Color.Parse("14163ab3"),
        // Text colours: on parchment, on stone, secondary on dark; then by meaning.
        ["text"] = Color.Parse("4a2f3f"),
        ["stone"] = Color.Parse("3b2a5c"),
        ["quiet"] = Color.Parse("a3d6d5"),
        ["number"] = Color.Parse("ffe27f"),
        ["name"] = Color.Parse("39eece"),
        ["missing"] = Color.Parse("ff9169"),
        ["quality1"] = Color.Parse("66f9d7"),
        ["quality2"] = Color.Parse("49b9f9"),
        ["quality3"] = Color.Parse("b27eff"),
        ["quality4"] = Color.Parse("ffc94a"),
    };

    public static Color Read(string text) =>
        Colors.TryGetValue(text, out var named) || Color.TryParse(text, out named) ? named
        : throw new FormatException($"like #RRGGBB, #RRGGBBAA or one of {string.Join(", ", Colors.Keys)}");
}
