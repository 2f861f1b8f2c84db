namespace Keepfall.Engine;

/// <summary>Colour effects for visuals. A change affects every visual that shares the instance.</summary>
public sealed class Material
{
    /// <summary>Without colour, for what is locked or can't be used.</summary>
    public static readonly Material Grey = new() { Name = "grey", Greyness = 1 };

    /// <summary>Additive blending.</summary>
    public static readonly Material Glow = new() { Name = "glow", Glows = true };

    public string Name { get; init; } = "";

    /// <summary>The shared ones by their names, for templates.</summary>
    public static Material Parse(string name) => name switch
    {
        "grey" => Grey,
        "glow" => Glow,
        _ => throw new FormatException("grey or glow"),
    };

    /// <summary>Multiplies the picture; above 1 it brightens up to white.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Added to the colour of the opaque pixels.</summary>
    public Color Added { get; set; } = Color.Clear;

    /// <summary>From 0, as painted, to 1, without colour.</summary>
    public float Greyness { get; set; }

    public bool Glows { get; set; }
}
