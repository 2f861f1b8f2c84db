using System.Collections;
using static Keepfall.Game.ModeTally;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Counts what a card's or part's own units do in a fight of some mode, and what else happens to both sides.</summary>
public sealed class ModeLedger(ParadeEntry entry, NFRole? hero, NFTeam own)
{
    const string Ball = "YP_03000";

    /// <summary>Who moves farther between two samples was put elsewhere. In world units.</summary>
    const float Leap = 2;

    /// <summary>What keeps an opponent from acting.</summary>
    static readonly NFUnit.StatusType[] holds = [FROZEN, ISHOLD, VERTIGO, FELL, CANTATTACK, CANTSKILL, CANTCONTROL];

    /// <summary>What weakens him.</summary>
    static readonly NFUnit.StatusType[] slows = [SPEEDRATE, LEFTSPEEDRATE, RIGHTSPEEDRATE, MOVESPEED, ATTACK];

    /// <summary>What strengthens one's own hero, machines and shots.</summary>
    static readonly NFUnit.StatusType[] strengths =
    [
        ATTACK, CRITRATE, SKILLCD, ENERGYCD, MAXENERGY, NORMALATTACKCD, SKILLATTACKCD, SERVANTATTACKSPEED, ANGERRATE, MOVESPEED, JUMPSPEED, GETHARM,
        SUCKBLOODRATE,
        CONTINUOUSRELEASE, ADDITIONHARM, SPEEDRATE,
    ];

    public ModeTally Tally { get; } = new(IsArmed(entry));

    readonly HashSet<NFUnitInfo> seen = [];

    /// <summary>Castle parts that a card has thrown. Their hits may come after them.</summary>
    readonly HashSet<NFUnitInfo> hurled = [];

    /// <summary>Where each unit was at the last sample.</summary>
    readonly Dictionary<NFUnitInfo, float> last = [];

    /// <summary>The factor for hits on the hero before anything else has changed it. Some modes have one of their own.</summary>
    readonly float usualHarm = hero?.GetStatusP<float>(GETHARM) ?? 0;

    float HarmTaken => hero?.GetStatusP<float>(GETHARM) ?? 0;

    /// <summary>The entry's newest servant, which the player may steer.</summary>
    public NFUnit? Steered => own.servants.LastOrDefault(servant => IsOfEntry(servant.GetInfo()));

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
                if (WayOf(shot) is > 0 and < 3) Tally.Add(Turned, seconds);
        }
        foreach (var unit in own.roles.Concat(own.servants).Concat(own.arrows)) NoteFriend(unit);
        foreach (var child in NFFight.current!.Object.Children)
            if (child.Name == HurledParts.Carrier) NoteHurled(child);
        Tally.Add(Shielded, seconds * MathF.Max(0, usualHarm - HarmTaken));
        Tally.Set(Energy, hero?.energy ?? 0);
        Tally.Set(Coins, hero?.skillGetCoinDic.Values.Sum() ?? 0);
        Tally.EndSample();
    }

    void NoteHurled(SceneObject carrier)
    {
        foreach (var part in carrier.Children)
            if (part.Get<NFUnit>()?.GetInfo() is { } record) hurled.Add(record);
    }

    /// <summary>Where the rows of its units name it.</summary>
    static string ColumnOf(ParadeEntry entry) => entry.Kind == ParadeEntry.Kinds.Part ? "dependcastle" : "depend";

    /// <summary>One of its units has an attack, or the card's figures promise damage.</summary>
    static bool IsArmed(ParadeEntry entry) =>
        ((IEnumerable<Hashtable>)[.. GamePara.nfservant.Values, .. GamePara.nfarrow.Values, .. GamePara.nfrangeitem.Values])
            .Any(row => row.GetVal(ColumnOf(entry), 0) == entry.Id && row.GetVal("attack", 0f) > 0)
        || entry.Kind == ParadeEntry.Kinds.Skill
            && GamePara.uiinfo02.Values.Any(figure => figure.GetVal("skillid", 0) == entry.Id && figure.GetVal("uiname", "")!.EndsWith("伤害"));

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
        if (unit is NFArrow && unit.team == own && !IsOfEntry(unit.GetInfo()))
            Tally.Add(unit.info.GetVal("depend", 0) == ModeScene.Volley ? Volleys : Shots, 1);
    }

    void Watch(NFRangeItem area, WindScript wind)
    {
        wind.OnAffectArrows += Count;
        area.Life.OnEnd(() => wind.OnAffectArrows -= Count);

        void Count() => Tally.Add(Blown, 1);
    }

    /// <summary>Hits drive the ball, but don't hurt it.</summary>
    void CountBall(NFHarmEvent harm)
    {
        if (IsOfEntry(harm.from)) Tally.Add(Harmed, harm.value);
    }

    void CountStopped(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        if (lost == 0 && harm.from?.unit is NFArrow) Tally.Add(Stopped, 1);
    }

    void Count(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        if (lost <= 0)
        {
            if (target.team == own && IsOfEntry(harm.from)) Tally.Add(Healed, -lost);
        }
        else if (target.team == own)
        {
            if (IsOfEntry(target.GetInfo())) Tally.Add(Took, harm.from?.teamType == own.type ? 0 : lost);
            else if (target is not NFArrow) Tally.Add(Lost, lost);
        }
        else if (IsOfEntry(harm.from) && target.IsSearchable) Tally.Add(Harmed, lost);
        else if (harm.from is { unit: NFArrow, creater: { } shooter } && shooter.teamType != own.type) Tally.Add(Returned, lost);
    }

    void NoteOpponent(NFHarmableUnit unit, float seconds)
    {
        if (unit is NFServant { isCastle: true }) return;
        // The ball holds and slows whom it hits, too.
        if (!GamePara.CREATE_DEADBALL || unit.GetStatusP<bool>(FROZEN) || unit.GetInfo()!.nowBuffs.Exists(IsOfEntry))
        {
            if (Array.Exists(holds, unit.GetStatusP<bool>)) Tally.Add(Kept, seconds);
            if (Array.Exists(slows, status => unit.GetStatusP<float>(status) < .99f)) Tally.Add(Slowed, seconds);
        }
        if (unit.GetStatusP<float>(GETHARM) > 1.01f) Tally.Add(Weakened, seconds);
        if (WayOf(unit) is > 0 and < 3 and var back && unit is not NFRole) Tally.Add(ThrownBack, back);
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
        if (way > Leap) Tally.Add(Moved, way);
        if (IsOfEntry(unit.GetInfo()))
        {
            // It takes the hits of what it covers.
            if (unit.lockHP) Tally.Set(Took, unit.maxHp - unit.hp);
            return;
        }
        foreach (var status in strengths)
        {
            var change = unit.GetStatusP<float>(status) - (float)StatusKind.Of(status).Default;
            if (status == GETHARM) change = -change;
            if (change <= 0) continue;
            Tally.Strengthen($"{(unit is NFArrow ? "shots' " : "")}{status}".ToLowerInvariant(), change);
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
