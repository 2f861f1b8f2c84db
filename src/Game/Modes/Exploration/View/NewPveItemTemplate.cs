namespace Keepfall.Game;

/// <summary>A monster of the map as an object.</summary>
public sealed class NewPveItemTemplate : Component
{
    /// <summary>The qualities that show.</summary>
    public const int Elite = 2, King = 3;

    /// <summary>Its shadow, in whose place the better ones have a ring.</summary>
    public Image yinYing = null!;

    /// <summary>Lies over the figure, which may fly.</summary>
    public TouchArea touch = null!;

    public void SetQuality(int quality)
    {
        yinYing.Object.ClearChildren();
        var ring = quality switch { Elite => "UI_Jingying_Blue1", King => "UI_Jingying_Red1", _ => null };
        yinYing.Enabled = ring is null;
        if (ring is not null) ZResTool.ShowEffect(ring, yinYing.Object);
    }
}
