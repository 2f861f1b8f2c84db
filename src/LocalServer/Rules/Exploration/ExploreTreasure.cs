namespace Keepfall.LocalServer;

/// <summary>A treasure that was buried on a map.</summary>
/// <param name="Since">Unix seconds.</param>
/// <param name="Level">The map and its difficulty, such as 3_1.</param>
public sealed record ExploreTreasure([property: UnixSeconds] long Since, string Level, int X, int Y)
{
    /// <summary>A price type and an amount: stamina.</summary>
    public const string Price = "4,20";

    /// <summary>More on later maps, and better fragments at each difficulty.</summary>
    public Prizes Contents
    {
        get
        {
            var stage = Exploration.StageOf(Level);
            return [(ItemId.Gem, 10 + stage), (ItemId.HeroFragment, 3 + stage / 2), (ItemId.RandomSkillFragment + 2 + stage / Exploration.Maps, 4)];
        }
    }
}
