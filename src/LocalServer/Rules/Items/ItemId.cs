namespace Keepfall.LocalServer;

/// <summary>The items that rules name.</summary>
public static class ItemId
{
    public const int Coupon = 1000000;
    public const int Coin = 1000100;
    public const int Gem = 1000200;
    public const int Key = 1000300;
}
