namespace Keepfall.LocalServer;

/// <summary>What a guild's achievements are about: the tens of their ids in "group_achievement".</summary>
enum GuildGoal
{
    /// <summary>The most members at once, with residents.</summary>
    Members = 1,

    /// <summary>Fragments given by players.</summary>
    Gifts = 2,

    /// <summary>Duels won by members.</summary>
    Wins = 3,

    /// <summary>In castle wars: stars taken, wars won, castles taken.</summary>
    Stars = 4,
    Wars = 5,
    Castles = 6,

    /// <summary>The most points of all members together.</summary>
    Points = 7,

    /// <summary>Friendly duels between members, one a day and pair.</summary>
    Sparring = 8,
}
