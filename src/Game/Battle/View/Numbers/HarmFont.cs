namespace Keepfall.Game;

/// <summary>The text style of one kind of floating number.</summary>
[Authored]
public sealed class HarmFont
{
    public Color Color { get; set; } = Color.White;

    public Color Outline { get; set; } = Color.White;

    public float Size { get; set; } = 27;

    /// <summary>Width of the dark rim round the outline, as a share of the size.</summary>
    public float Rim { get; set; } = .24f;

    /// <summary>A picture shown with it.</summary>
    public SceneObject? Sign { get; set; }
}
