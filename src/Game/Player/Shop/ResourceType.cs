namespace Keepfall.Game;

/// <summary>The currencies that the shop sells.</summary>
public enum ResourceType
{
    None,
    Coin,
    Gem,
    Coupon,
}
