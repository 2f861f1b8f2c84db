namespace Keepfall.Game;

/// <summary>What a held castle makes: so many of an item in so many minutes.</summary>
public readonly record struct CastleYield(int Item, int Count, int Minutes)
{
    public int PerHour => Minutes == 0 ? 0 : 60 / Minutes * Count;

    /// <summary>Reads the "reward" of a castle, such as 1000100,30|60.</summary>
    public static CastleYield Parse(string reward) =>
        reward.Split('|') is [var made, var minutes] && ZMethodTool.Split(made, ',', 0) is [var item, var count]
            ? new(item, count, minutes.GetStrVal(0))
            : default;
}
