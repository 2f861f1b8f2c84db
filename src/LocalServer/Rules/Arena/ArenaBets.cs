using System.Collections.Immutable;

namespace Keepfall.LocalServer;

/// <summary>The stakes on one fight. All are equal, and one a head.</summary>
sealed record ArenaBets
{
    public const int Stake = 100;

    /// <summary>A right stake brings at most so much.</summary>
    const int MostBack = 300;

    /// <summary>By who has staked: whether on the master.</summary>
    public ImmutableDictionary<int, bool> Placed { get; init; } = ImmutableDictionary<int, bool>.Empty;

    /// <summary>What residents will still stake, and when.</summary>
    public ImmutableList<(DateTimeOffset Due, int Resident, bool OnMaster)> Planned { get; init; } = [];

    public int On(bool master) => Stake * Placed.Values.Count(onMaster => onMaster == master);

    public int Back(bool masterWon) => On(masterWon) is > 0 and var own ? (int)Math.Min(MostBack, (long)Stake * (On(true) + On(false)) / own) : 0;

    public ArenaBets With(int person, bool onMaster) => this with { Placed = Placed.SetItem(person, onMaster) };

    /// <summary>The stakes that residents have made by now.</summary>
    public ArenaBets At(DateTimeOffset now)
    {
        var due = Planned.TakeWhile(bet => bet.Due <= now).ToList();
        return due.Count == 0 ? this
            : this with
            {
                Placed = Placed.SetItems(due.Select(static bet => KeyValuePair.Create(bet.Resident, bet.OnMaster))),
                Planned = Planned.RemoveRange(0, due.Count),
            };
    }
}
