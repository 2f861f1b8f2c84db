using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Counts what a card's or part's own units do in a fight of some mode, and what else happens to both sides.</summary>
public sealed class ModeLedger(ParadeEntry entry, NFRole? hero, NFTeam own)
{
    const string Ball = "YP_03000";

    const string Harmed = "harmed", Took = "took", Healed = "healed", Lost = "lost", Energy = "energy", Stopped = "stopped hits", Returned = "returned";

    /// <summary>Health that proves that an entry acts.</summary>
    const float Proof = 30;

    /// <summary>World units between two samples that only a change of place makes.</summary>
    const float Leap = 2;

    /// <summary>What counts when it exceeds that of the fight without the entry by so much: seconds, world units, health, energy, coins, shots or hits.</summary>
    static readonly Dictionary<string, float> margins = new()
    {
        ["held"] = 1, ["slowed"] = .5f, ["weakened"] = 1, ["thrown back"] = 2, ["turned shots"] = .4f, ["moved"] = 2, [Energy] = .9f, ["coins"] = .5f, ["shots"] = 2.5f, [Stopped] = 1.5f, ["blown"] = .5f, [Returned] = 20,
    };

    /// <summary>What also changes by chance where a ball knocks everybody about.</summary>
    static readonly string[] wild = ["thrown back", "shots"];

    static readonly NFUnit.StatusType[] holds = [FROZEN, ISHOLD, VERTIGO, FELL, CANTATTACK, CANTSKILL, CANTCONTROL], slows = [SPEEDRATE, LEFTSPEEDRATE, RIGHTSPEEDRATE, MOVESPEED, ATTACK];

    /// <summary>What strengthens one's own hero, machines and shots.</summary>
    static readonly NFUnit.StatusType[] strengths =
    [
        ATTACK, CRITRATE, SKILLCD, ENERGYCD, MAXENERGY, NORMALATTACKCD, SKILLATTACKCD, SERVANTATTACKSPEED, ANGERRATE, MOVESPEED, JUMPSPEED, GETHARM, SUCKBLOODRATE,
        CONTINUOUSRELEASE, ADDITIONHARM, SPEEDRATE,
    ];

    /// <summary>One of its units has an attack, or the card's figures promise damage.</summary>
    public bool IsArmed { get; } =
        ((IEnumerable<Hashtable>)[.. GamePara.nfservant.Values, .. GamePara.nfarrow.Values, .. GamePara.nfrangeitem.Values])
            .Any(row => row.GetVal(ColumnOf(entry), 0) == entry.Id && row.GetVal("attack", 0f) > 0)
        || entry.Kind == ParadeEntry.Kinds.Skill && GamePara.uiinfo02.Values.Any(figure => figure.GetVal("skillid", 0) == entry.Id && figure.GetVal("uiname", "")!.EndsWith("伤害"));

    readonly HashSet<NFUnitInfo> seen = [];

    /// <summary>Castle parts that a card has thrown. Their hits may come after them.</summary>
    readonly HashSet<NFUnitInfo> hurled = [];

    /// <summary>Where each unit was at the last sample.</summary>
    readonly Dictionary<NFUnitInfo, float> last = [];

    readonly Dictionary<string, float> totals = [];

    /// <summary>The totals after each sample.</summary>
    readonly List<Dictionary<string, float>> history = [];

    /// <summary>The statuses that strengthened the player's side, with the largest change of each.</summary>
    readonly SortedDictionary<string, float> strengthened = new(StringComparer.Ordinal);

    /// <summary>What has no weapon is there to stop hits, and so is whatever stands about in the ball game: nobody walks from castle to castle there.</summary>
    bool IsShield => !IsArmed || GamePara.CREATE_DEADBALL;

    /// <summary>What its units do themselves that proves that it acts: taking health from the opponents; without a weapon also stopping their hits, and healing.</summary>
    string[] Deeds => IsShield ? [Harmed, Took, Healed] : [Harmed];

    public bool HasFought => Array.Exists(Deeds, deed => totals.GetValueOrDefault(deed) >= Proof);

    /// <summary>Lines such as "harmed 340", for what the entry's units did themselves.</summary>
    public List<string> Own => [.. from name in Deeds where totals.GetValueOrDefault(name) > 0 select Told(name, totals[name])];

    /// <summary>The entry's newest servant, which the player may steer.</summary>
    public NFUnit? Steered => own.servants.LastOrDefault(servant => IsOfEntry(servant.GetInfo()));

    /// <summary>Also what each of the fights with the entry has clearly more of than each of those without it, as long as both lasted.</summary>
    public static List<string> Compare(IReadOnlyList<ModeLedger> with, IReadOnlyList<ModeLedger> without)
    {
        var pairs = with.SelectMany(_ => without, static (one, other) => one.MoreThan(other)).ToList();
        return [.. with[0].Own, .. from name in pairs[0].Keys
                                   where pairs.TrueForAll(more => more.ContainsKey(name))
                                   select Told(name, pairs.Min(more => more[name]))];
    }

    /// <param name="seconds">Since the last sample.</param>
    public void Sample(float seconds)
    {
        foreach (var record in NFUnit.AllRecords)
        {
            if (record is { preCreate: false, unit: NFHarmableUnit unit } && seen.Add(record)) Watch(unit);
            if (record.unit is NFRangeItem area && area.Get<WindScript>() is { } wind && IsOfEntry(record) && seen.Add(record)) Watch(area, wind);
        }
        foreach (var side in own.GetOtherTeams())
        {
            foreach (var unit in side.roles.Concat(side.enemys).Concat(side.servants)) NoteOpponent(unit, seconds);
            foreach (var shot in side.arrows)
                if (WayOf(shot) is > 0 and < 3) Add("turned shots", seconds);
        }
        foreach (var unit in own.roles.Concat(own.servants).Concat(own.arrows)) NoteFriend(unit);
        foreach (var child in NFFight.current!.Object.Children)
            if (child.Name == HurledParts.Carrier) NoteHurled(child);
        totals[Energy] = hero?.energy ?? 0;
        totals["coins"] = hero?.skillGetCoinDic.Values.Sum() ?? 0;
        history.Add(new(totals));
    }

    void NoteHurled(SceneObject carrier)
    {
        foreach (var part in carrier.Children)
            if (part.Get<NFUnit>()?.GetInfo() is { } record) hurled.Add(record);
    }

    static string Told(string name, float value) => FormattableString.Invariant($"{name} {value:0.##}");

    Dictionary<string, float> MoreThan(ModeLedger control)
    {
        var more = strengthened.ToDictionary(static status => status.Key, status => status.Value - control.strengthened.GetValueOrDefault(status.Key));
        foreach (var (name, value) in more)
            if (value <= .01f) more.Remove(name);
        var shared = Math.Min(history.Count, control.history.Count);
        if (shared == 0) return more;
        var isBallGame = GamePara.CREATE_DEADBALL;
        foreach (var (name, margin) in margins)
        {
            if (isBallGame && wild.Contains(name)) continue;
            var value = name == Energy ? Enumerable.Range(0, shared).Max(i => Surplus(name, i)) : Surplus(name, shared - 1);
            if (value > margin) more[name] = value;
        }
        var saved = -Surplus(Lost, shared - 1);
        if (!isBallGame && saved > MathF.Max(100, .4f * control.history[shared - 1].GetValueOrDefault(Lost))) more["saved"] = saved;
        return more;

        float Surplus(string name, int sample) => history[sample].GetValueOrDefault(name) - control.history[sample].GetValueOrDefault(name);
    }

    /// <summary>Where the rows of its units name it.</summary>
    static string ColumnOf(ParadeEntry entry) => entry.Kind == ParadeEntry.Kinds.Part ? "dependcastle" : "depend";

    void Add(string name, float value) => totals[name] = totals.GetValueOrDefault(name) + value;

    void Watch(NFHarmableUnit unit)
    {
        unit.OnHPRealChanged += Count;
        unit.Life.OnEnd(() => unit.OnHPRealChanged -= Count);
        if (unit.templateId == Ball)
        {
            unit.OnHarm += CountBall;
            unit.Life.OnEnd(() => unit.OnHarm -= CountBall);
        }
        if (unit == hero)
        {
            unit.OnHPChanged2 += CountStopped;
            unit.Life.OnEnd(() => unit.OnHPChanged2 -= CountStopped);
        }
        if (unit is NFArrow && unit.team == own && !IsOfEntry(unit.GetInfo())) Add("shots", 1);
    }

    void Watch(NFRangeItem area, WindScript wind)
    {
        wind.OnAffectArrows += Count;
        area.Life.OnEnd(() => wind.OnAffectArrows -= Count);

        void Count() => Add("blown", 1);
    }

    /// <summary>Hits drive the ball, but don't hurt it.</summary>
    void CountBall(NFHarmEvent harm)
    {
        if (IsOfEntry(harm.from)) Add(Harmed, harm.value);
    }

    void CountStopped(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        if (lost == 0 && harm.from?.unit is NFArrow) Add(Stopped, 1);
    }

    void Count(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        if (lost <= 0)
        {
            if (target.team == own && IsOfEntry(harm.from)) Add(Healed, -lost);
        }
        else if (target.team == own)
        {
            if (IsOfEntry(target.GetInfo())) Add(Took, harm.from?.teamType == own.type ? 0 : lost);
            else if (target is not NFArrow) Add(Lost, lost);
        }
        else if (IsOfEntry(harm.from) && target.IsSearchable) Add(Harmed, lost);
        else if (harm.from is { unit: NFArrow, creater: { } shooter } && shooter.teamType != own.type) Add(Returned, lost);
    }

    void NoteOpponent(NFHarmableUnit unit, float seconds)
    {
        if (unit is NFServant { isCastle: true }) return;
        // The ball holds and slows whom it hits, too.
        if (!GamePara.CREATE_DEADBALL || unit.GetStatusP<bool>(FROZEN) || unit.GetInfo()!.nowBuffs.Exists(IsOfEntry))
        {
            if (Array.Exists(holds, unit.GetStatusP<bool>)) Add("held", seconds);
            if (Array.Exists(slows, status => unit.GetStatusP<float>(status) < .99f)) Add("slowed", seconds);
        }
        if (unit.GetStatusP<float>(GETHARM) > 1.01f) Add("weakened", seconds);
        if (WayOf(unit) is > 0 and < 3 and var back && unit is not NFRole) Add("thrown back", back);
    }

    /// <summary>How far a unit has come to the right since the last sample.</summary>
    float WayOf(NFHarmableUnit unit)
    {
        var x = unit.Transform.Position.X;
        var way = last.TryGetValue(unit.GetInfo()!, out var before) ? x - before : 0;
        last[unit.GetInfo()!] = x;
        return way;
    }

    void NoteFriend(NFHarmableUnit unit)
    {
        var way = MathF.Abs(WayOf(unit));
        // Nobody walks so fast.
        if (way > Leap) Add("moved", way);
        if (IsOfEntry(unit.GetInfo()))
        {
            // It takes the hits of what it covers.
            if (unit.lockHP) totals[Took] = unit.maxHp - unit.hp;
            return;
        }
        foreach (var status in strengths)
        {
            var change = unit.GetStatusP<float>(status) - (float)StatusKind.Of(status).Default;
            if (status == GETHARM) change = -change;
            if (change <= 0) continue;
            var name = $"{(unit is NFArrow ? "shots' " : "")}{status}".ToLowerInvariant();
            strengthened[name] = MathF.Max(change, strengthened.GetValueOrDefault(name));
        }
    }

    /// <summary>What its units make counts too, and so do castle parts that a card throws.</summary>
    bool IsOfEntry(NFUnitInfo? record)
    {
        if (record is not null && hurled.Contains(record)) return true;
        for (; record is not null; record = record.creater)
            if (record.info?.GetVal(ColumnOf(entry), 0) == entry.Id) return true;
        return false;
    }
}
