namespace Keepfall.Game;

/// <summary>Two images that a template keeps for other components.</summary>
public sealed class LifeBlueTemp : Component
{
    public Image? lifeBg, blueHeart;
}
