namespace Keepfall.Game;

/// <summary>The daily limits that the result screen lists.</summary>
public enum FightResultInfoType
{
    WinPrizeCount,
    GoldCoin,
    BuffCoin,
    WarMadel,
    CoinUpperLimit,
}
