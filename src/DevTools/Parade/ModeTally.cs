namespace Keepfall.Game;

/// <summary>What a fight amounts to for the card or part that it tries.</summary>
/// <param name="isArmed">The entry has a weapon.</param>
public sealed class ModeTally(bool isArmed)
{
    public const string Harmed = "harmed", Took = "took", Healed = "healed", Lost = "lost", Energy = "energy", Coins = "coins", Shots = "shots",
        Volleys = "shots of volleys", Blown = "blown", Kept = "held", Slowed = "slowed", Weakened = "weakened", ThrownBack = "thrown back",
        Turned = "turned shots", Stopped = "stopped hits", Returned = "returned", Shielded = "shielded", Moved = "moved";

    /// <summary>Health that proves that an entry acts.</summary>
    const float Proof = 30;

    /// <summary>Samples for each one that is kept.</summary>
    const int Step = 5;

    /// <summary>
    /// What counts when it exceeds that of the fight without the entry by so much: seconds, world units, health, energy, coins, shots or hits.
    /// </summary>
    static readonly Dictionary<string, float> margins = new()
    {
        [Kept] = 1, [Slowed] = .5f, [Weakened] = 1, [ThrownBack] = 2, [Turned] = .4f, [Moved] = 2, [Energy] = .9f, [Coins] = .5f, [Shots] = 2.5f, [Volleys] = 2,
        [Stopped] = 1.5f,
        [Blown] = .5f, [Returned] = 20, [Shielded] = 1,
    };

    readonly Dictionary<string, float> totals = [];

    /// <summary>The totals as they grew.</summary>
    readonly List<Dictionary<string, float>> history = [];

    /// <summary>The statuses that strengthened the player's side, with the largest change of each.</summary>
    readonly SortedDictionary<string, float> strengthened = new(StringComparer.Ordinal);

    int samples;

    public bool IsArmed => isArmed;

    public bool HasFought => Array.Exists(Deeds, deed => totals.GetValueOrDefault(deed) >= Proof);

    /// <summary>Lines such as "harmed 340", for what the entry's units did themselves.</summary>
    public List<string> Own => [.. from name in Deeds where totals.GetValueOrDefault(name) > 0 select Told(name, totals[name])];

    /// <summary>
    /// What its units do themselves that proves that it acts: taking health from the opponents. What has no weapon is there to stop hits or to heal, and so is
    /// whatever stands about in the ball game: nobody walks from castle to castle there.
    /// </summary>
    string[] Deeds => !isArmed || GamePara.CREATE_DEADBALL ? [Harmed, Took, Healed] : [Harmed];

    /// <summary>Also what each of the fights with the entry has clearly more of than each of those without it, as long as both lasted.</summary>
    public static List<string> Compare(IReadOnlyList<ModeTally> with, IReadOnlyList<ModeTally> without)
    {
        var pairs = with.SelectMany(_ => without, static (one, other) => one.MoreThan(other)).ToList();
        return [.. with[0].Own, .. from name in pairs[0].Keys
                                   where pairs.TrueForAll(more => more.ContainsKey(name))
                                   select Told(name, pairs.Min(more => more[name]))];
    }

    public void Add(string name, float value) => totals[name] = totals.GetValueOrDefault(name) + value;

    public void Set(string name, float value) => totals[name] = value;

    public void Strengthen(string status, float change) => strengthened[status] = MathF.Max(change, strengthened.GetValueOrDefault(status));

    public void EndSample()
    {
        if (samples++ % Step == 0) history.Add(new(totals));
    }

    static string Told(string name, float value) => FormattableString.Invariant($"{name} {value:0.##}");

    Dictionary<string, float> MoreThan(ModeTally control)
    {
        var more = strengthened.ToDictionary(static status => status.Key, status => status.Value - control.strengthened.GetValueOrDefault(status.Key));
        foreach (var (name, value) in more)
            if (value <= .01f) more.Remove(name);
        var shared = Math.Min(history.Count, control.history.Count);
        if (shared == 0) return more;
        foreach (var (name, margin) in margins)
        {
            // The ball throws everybody about.
            if (name == ThrownBack && GamePara.CREATE_DEADBALL) continue;
            var value = name == Energy ? Enumerable.Range(0, shared).Max(i => Surplus(name, i)) : Surplus(name, shared - 1);
            if (value > margin) more[name] = value;
        }
        var saved = -Surplus(Lost, shared - 1);
        if (!GamePara.CREATE_DEADBALL && saved > MathF.Max(100, .4f * control.history[shared - 1].GetValueOrDefault(Lost))) more["saved"] = saved;
        return more;

        float Surplus(string name, int sample) => history[sample].GetValueOrDefault(name) - control.history[sample].GetValueOrDefault(name);
    }
}
