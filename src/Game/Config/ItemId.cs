namespace Keepfall.Game;

/// <summary>The items that code names.</summary>
public static class ItemId
{
    public const int Coupon = 1000000;
    public const int Coin = 1000100;
    public const int BuildingMaterial = 1000150;
    public const int HeroExperience = 1000160;
    public const int CastleExperience = 1000180;
    public const int RandomHeroCard = 1000190;
    public const int Gem = 1000200;
    public const int Key = 1000300;
    public const int WarMedal = 1000350;
    public const int ExpeditionStamina = 1000510;
    public const int Stamina = 1000511;
    public const int HeroFragment = 1000700;
    public const int SiegeToken = 1000800;
    public const int SkinFragment = 1000900;
    public const int LotteryTicket = 1000951;
    public const int SkinChoice = 1001001;
    public const int HeroChoice = 1003000;
    public const int RenameCard = 1004000;
    public const int TournamentTicket = 1005000;
    public const int Stone = 120601;
    public const int Wood = 120602;

    /// <summary>Add a quality from 0 to 4.</summary>
    public const int RandomSkillFragment = 1002000, RandomPartFragment = 1002010;

    /// <summary>Add the number of the pool, from 1.</summary>
    public const int DrawTicket = 1005000;

    /// <summary>Add a quality from 1 to 4.</summary>
    public const int UniversalCard = 1003030;
}
