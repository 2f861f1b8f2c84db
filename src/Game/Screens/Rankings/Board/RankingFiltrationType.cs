namespace Keepfall.Game;

/// <summary>Who is ranked. Servers get the number.</summary>
public enum RankingFiltrationType
{
    /// <summary>Only people, or their guilds.</summary>
    ThisService = 1,

    /// <summary>Residents too.</summary>
    AllService,
}
