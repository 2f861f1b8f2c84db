using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Keeps health equal on all clients. Each applies the same hits, but its own before the other's, and the order matters: a heal stops at the maximum,
/// a shield begins or ends in between. So a unit's owning client reports the health it arrived at, and the others adopt it.
/// </summary>
public sealed partial class NFFightSync
{
    const byte EVENT_TYPE_HEALTH = 15;

    /// <summary>How often a report has changed a hero's health here by a point or more.</summary>
    public int Corrections { get; private set; }

    void HealthSync()
    {
        if (NFFight.current is not { } fight || OnlyLooksOn || IsAlone && fightSave is null) return;
        foreach (var hero in fight.allRoles) Report(hero);
        foreach (var team in (ReadOnlySpan<NFTeam>)[fight.teamL, fight.teamR, fight.teamM])
        {
            foreach (var stage in team.stages) Report(stage);
            foreach (var servant in team.servants) Report(servant);
        }
    }

    /// <param name="always">Also when nothing has changed since the last report.</param>
    void Report(NFHarmableUnit unit, bool always = false)
    {
        if (unit.GetInfo() is not { syncClose: false } record || !unit.IsMyClient()) return;
        unit.DieIfOverdue();
        var report = HealthReport.Of(unit, record);
        // All clients begin a unit with the same health.
        var isKnown = record.reportedHealth is { } last ? last == report : report.Hits == 0;
        record.reportedHealth = report;
        if (always || !isKnown)
            SendData(new() { [K_EventType] = EVENT_TYPE_HEALTH, [K_UnitId] = unit.id, [K_ClientId] = unit.clientId, [K_Data] = report.ToPayload() });
    }

    bool Health(Hashtable ht)
    {
        var fight = NFFight.current!;
        if (!OnlyLooksOn && ht.GetVal<byte>(K_Client_Send) == fight.clientId) return true;
        if (NFUnit.GetUnit(ht.GetVal<byte>(K_ClientId), ht.GetVal<int>(K_UnitId)) is not { } record) return true;
        if (HealthReport.Read(ht[K_Data]) is not { } report) throw new InvalidDataException("It is no health report.");
        if (!OnlyLooksOn && record.clientId == fight.clientId)
        {
            // The other client took the unit over while this one was cut off. The owner's health wins, so force a new report.
            record.reportedHealth = default(HealthReport);
            return true;
        }
        (HarmableOf(record) as NFRole)?.HpStarChange(report.Stars, trriggerEffect: true);
        record.heardHealth = report;
        AdoptHealth(record);
        return true;
    }

    /// <summary>Called after each report and each hit, because a replay applies a report before the hits in it where the clients' clocks differed.</summary>
    void AdoptHealth(NFUnitInfo record)
    {
        // Hits of this client may still be on their way to the owner; the report that includes them will follow.
        if (record.heardHealth is not { } report || record.relayedHits > report.Hits || HarmableOf(record) is not { } unit) return;
        if ((unit.hp, unit.maxHp) == (report.Hp, report.MaxHp)) return;
        if (unit is NFRole && MathF.Abs(unit.hp - report.Hp) >= 1) Corrections++;
        (unit.hp, unit.maxHp) = (report.Hp, report.MaxHp);
        if (unit.Active) unit.TriggerHPChanged(0);
    }

    /// <summary>A dead hero's record no longer references its unit.</summary>
    static NFHarmableUnit? HarmableOf(NFUnitInfo record) =>
        record.unit.Live() as NFHarmableUnit ?? NFFight.current!.allRoles.Find(hero => hero.id == record.id);
}
