using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen of the war between two guilds.</summary>
[Placeholder("guild war")]
public static class ClanWarWidget
{
    /// <summary>What the last fight reported, and the server's reply.</summary>
    [OfPlayer] public static Hashtable? fightHs, prizeHs;
}
