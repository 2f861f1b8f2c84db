namespace Keepfall.LocalServer;

/// <summary>One of the two guilds at war, with its castles and those of its members who attack.</summary>
sealed class WarSide
{
    /// <summary>The hours between a player's arrival and the attacks that answer it.</summary>
    static readonly int[] raidHours = [1, 3, 5];

    public int Guild { get; init; }

    public string Name { get; init; } = "";

    public int Emblem { get; init; }

    /// <summary>Nobody but residents: they attack by themselves.</summary>
    public bool IsOfResidents { get; init; }

    /// <summary>The hardest first.</summary>
    public List<WarCastle> Castles { get; init; } = [];

    public Dictionary<int, WarAttacker> Attackers { get; } = [];

    /// <summary>The residents' attacks on it so far.</summary>
    public int Raids { get; private set; }

    /// <summary>Known at the end.</summary>
    public bool HasWon { get; set; }

    public int StarsLost => Castles.Sum(static castle => NFRole.Stars - castle.Stars);

    public int CastlesLost => Castles.Count(static castle => castle.IsTaken);

    /// <summary>
    /// Makes the residents' attacks that are due by that time: three after the arrival of each of this side's players, at the latest at the end.
    /// </summary>
    public void Raid(DateTimeOffset now, DateTimeOffset end, Random chance)
    {
        var due = Attackers.Values.Sum(attacker => raidHours.Count(hours => now >= end || attacker.Arrived.AddHours(hours) <= now));
        for (; Raids < due; Raids++)
        {
            if (Castles.MaxBy(static castle => castle.Stars) is not { IsTaken: false } target) continue;
            var stars = Math.Max(0, target.Stars - StarsOfRaid(chance.Next(100)));
            target.Damage(stars, Math.Min(target.Health, stars / (float)NFRole.Stars), stars == 0 ? FightDataStruct.CastleData.NoParts : null);
        }
    }

    static int StarsOfRaid(int percent) => percent switch { < 35 => 0, < 60 => 1, < 75 => 2, _ => 3 };
}
