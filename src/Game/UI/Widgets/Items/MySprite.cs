namespace Keepfall.Game;

/// <summary>A sprite that a template keeps for other components.</summary>
public sealed class MySprite : Component
{
    public Sprite? sprite;
}
