namespace Keepfall.Game;

/// <summary>A way to answer the opponent's skill.</summary>
public enum WeightType
{
    Attack,
    Defend,
    Dodge,
}
