namespace Keepfall.Game;

/// <summary>How one kind of number is written.</summary>
[Authored]
public sealed class HarmFont
{
    public Color Color { get; set; } = Color.White;

    public Color Outline { get; set; } = Color.White;

    public float Size { get; set; } = 27;

    /// <summary>A picture that belongs to it.</summary>
    public SceneObject? Sign { get; set; }
}
