using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Counts what a card's or part's own units do in a fight of some mode, and what else happens to both sides.</summary>
public sealed class ModeLedger(ParadeEntry entry, NFRole? hero, NFTeam own)
{
    /// <summary>What holds a unit, and what slows or weakens it when it falls.</summary>
    static readonly NFUnit.StatusType[] holds = [FROZEN, ISHOLD, VERTIGO, FELL, CANTATTACK, CANTSKILL, CANTCONTROL], slows = [SPEEDRATE, LEFTSPEEDRATE, RIGHTSPEEDRATE, MOVESPEED, ATTACK];

    /// <summary>What strengthens one's own hero and machines.</summary>
    static readonly NFUnit.StatusType[] strengths =
        [ATTACK, CRITRATE, SKILLCD, ENERGYCD, MAXENERGY, NORMALATTACKCD, SKILLATTACKCD, SERVANTATTACKSPEED, ANGERRATE, MOVESPEED, JUMPSPEED, GETHARM, SUCKBLOODRATE, CONTINUOUSRELEASE, ADDITIONHARM];

    /// <summary>Numbers that only count when they exceed those of the fight without the entry by this much.</summary>
    static readonly Dictionary<string, float> margins = new()
    {
        ["held"] = .5f, ["slowed"] = .5f, ["thrown back"] = 2, ["healed"] = 40, ["energy"] = .9f, ["coins"] = .5f, ["shots"] = 5,
    };

    /// <summary>Health that the player's side only lost without the entry.</summary>
    public const string Saved = "saved";

    /// <summary>Health that proves that an entry acts.</summary>
    const float Proof = 30;

    /// <summary>One of its units has an attack.</summary>
    readonly bool isArmed = ((IEnumerable<System.Collections.Hashtable>)[.. GamePara.nfservant.Values, .. GamePara.nfarrow.Values, .. GamePara.nfrangeitem.Values])
        .Any(row => row.GetVal(ColumnOf(entry), 0) == entry.Id && row.GetVal("attack", 0f) > 0);

    readonly HashSet<NFUnitInfo> seen = [];
    readonly Dictionary<NFHarmableUnit, (float Health, float X)> last = [];
    readonly Dictionary<string, float> totals = [];
    readonly List<float> energy = [];

    /// <summary>The statuses that strengthened the hero or a machine.</summary>
    readonly SortedSet<string> strengthened = new(StringComparer.Ordinal);

    /// <summary>The sum of the hero's skill ids at first, and whether it has changed.</summary>
    int? dealt;
    bool changesCards;

    /// <summary>Health that the entry's units took from the opponents. What has no weapon is there to stop their hits.</summary>
    public bool HasFought => totals.GetValueOrDefault("harmed") >= Proof || !isArmed && totals.GetValueOrDefault("took") >= Proof;

    /// <summary>Lines such as "harmed 340", for what the entry's units did themselves.</summary>
    public List<string> Own => Told([("harmed", totals.GetValueOrDefault("harmed")), ("took", isArmed ? 0 : totals.GetValueOrDefault("took"))]);

    /// <summary>Also what differs clearly from the fight without the entry.</summary>
    public List<string> Since(ModeLedger control)
    {
        List<(string Name, float Value)> did = [];
        foreach (var (name, margin) in margins)
            if (totals.GetValueOrDefault(name) - control.totals.GetValueOrDefault(name) is var more && more > margin) did.Add((name, more));
        var gained = energy.Zip(control.energy, static (with, without) => with - without).DefaultIfEmpty().Max();
        if (gained > margins["energy"]) did.Add(("energy", gained));
        var saved = control.totals.GetValueOrDefault("lost") - totals.GetValueOrDefault("lost");
        if (saved > MathF.Max(100, .4f * control.totals.GetValueOrDefault("lost"))) did.Add((Saved, saved));
        return
        [
            .. Own, .. Told(did),
            .. strengthened.Except(control.strengthened),
            .. changesCards ? (string[])["changed cards"] : [],
        ];
    }

    static List<string> Told(List<(string Name, float Value)> did) =>
        [.. did.Where(static done => done.Value > 0).Select(static done => FormattableString.Invariant($"{done.Name} {done.Value:0.#}"))];

    /// <param name="seconds">Since the last sample.</param>
    public void Sample(float seconds)
    {
        foreach (var record in NFUnit.AllRecords)
            if (record is { preCreate: false, unit: NFHarmableUnit unit } && seen.Add(record)) Watch(unit);
        foreach (var unit in own.GetOtherTeams().SelectMany(static side => side.roles.Concat(side.enemys).Concat(side.servants))) NoteOpponent(unit, seconds);
        foreach (var unit in own.roles.Concat(own.servants)) NoteFriend(unit);
        energy.Add(hero?.energy ?? 0);
        if (hero is null) return;
        totals["coins"] = hero.skillGetCoinDic.Values.Sum();
        var cards = hero.skillInfos.Sum(static skill => skill.id);
        changesCards |= cards != (dealt ??= cards);
    }

    void Add(string name, float value) => totals[name] = totals.GetValueOrDefault(name) + value;

    void Watch(NFHarmableUnit unit)
    {
        unit.OnHPRealChanged += Count;
        unit.Life.OnEnd(() => unit.OnHPRealChanged -= Count);
        if (unit is NFArrow && unit.team == own && !IsOfEntry(unit.GetInfo())) Add("shots", 1);
    }

    void Count(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        if (lost <= 0) return;
        if (target.team == own)
        {
            if (IsOfEntry(target.GetInfo())) Add("took", harm.from?.teamType == own.type ? 0 : lost);
            else if (target is not NFArrow) Add("lost", lost);
        }
        else if (IsOfEntry(harm.from) && target is not NFStage { IsSearchable: false }) Add("harmed", lost);
    }

    void NoteOpponent(NFHarmableUnit unit, float seconds)
    {
        if (unit is NFServant { isCastle: true }) return;
        if (Array.Exists(holds, unit.GetStatusP<bool>)) Add("held", seconds);
        if (Array.Exists(slows, status => unit.GetStatusP<float>(status) < .99f)) Add("slowed", seconds);
        var x = unit.Transform.Position.X;
        if (last.TryGetValue(unit, out var before) && x - before.X is > 0 and < 3 and var back) Add("thrown back", back);
        last[unit] = (unit.hp, x);
    }

    void NoteFriend(NFHarmableUnit unit)
    {
        if (last.TryGetValue(unit, out var before) && unit.hp > before.Health) Add("healed", unit.hp - before.Health);
        last[unit] = (unit.hp, 0);
        if (IsOfEntry(unit.GetInfo())) return;
        foreach (var status in strengths)
            if (unit.GetStatusP<float>(status) - (float)StatusKind.Of(status).Default is var change && (status == GETHARM ? -change : change) > .01f) strengthened.Add($"{status}".ToLowerInvariant());
    }

    /// <summary>Where the rows of its units name it.</summary>
    static string ColumnOf(ParadeEntry entry) => entry.Kind == ParadeEntry.Kinds.Part ? "dependcastle" : "depend";

    /// <summary>What its units make counts too.</summary>
    bool IsOfEntry(NFUnitInfo? record)
    {
        for (; record is not null; record = record.creater)
            if (record.info?.GetVal(ColumnOf(entry), 0) == entry.Id) return true;
        return false;
    }
}
