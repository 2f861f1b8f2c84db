using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lists the units whose positions, not colliders, lie within a radius of a unit. The unit itself is one of them.</summary>
public sealed class NFA_GetUnitListWithDis : NFAreaSearchAction
{
    public enum SortType { 不排序, 从近到远, 从远到近 }

    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;

    /// <summary>Moves the centre of the search away from the unit.</summary>
    [NFReads<Vector3>] public string? offset;

    /// <summary>The radius; defaults to the property "attackrange".</summary>
    [NFFormula] public string? distanc;

    /// <summary>A list to search instead of the sides. <c>teams</c> and <c>types</c> don't filter it.</summary>
    [NFReads<List<NFUnitInfo>>] public string? checkSource;
    [NFParam] public SortType sortType;

    readonly List<NFUnitInfo> found = [];
    Vector3 centre;
    float radius;

    protected override void Run(object? arg)
    {
        var target = UnitAt(targetUnit) ?? throw NoUnit(targetUnit);
        radius = distanc.IsNullOrEmpty() ? tree.GetP<float>("attackrange") : Evaluate(distanc);
        centre = target.GetInfo()!.position.SetZ(0) + Read<Vector3>(offset);
        found.Clear();
        if (!checkSource.IsNullOrEmpty())
        {
            foreach (var record in Read<List<NFUnitInfo>>(checkSource) ?? []) Consider(record);
        }
        else if (target.team is { } side)
        {
            if (teams.Contains(UnitTeam.我方)) Search([side]);
            if (teams.Contains(UnitTeam.敌方)) Search(side.GetOtherTeams());
        }
        // A new list each time: another name may hold the last one.
        Write(resultList, found.ToList());
    }

    void Search(ReadOnlySpan<NFTeam> sides)
    {
        Search(sides, UnitType.召唤物, static side => side.servants);
        Search(sides, UnitType.城堡, static side => side.stages);
        Search(sides, UnitType.箭矢, static side => side.arrows);
        Search(sides, UnitType.英雄, static side => side.roles);
        Search(sides, UnitType.英雄, static side => side.enemys);
    }

    void Search(ReadOnlySpan<NFTeam> sides, UnitType kind, Func<NFTeam, LinkedList<NFHarmableUnit>> membersOf)
    {
        if (!types.Contains(kind)) return;
        foreach (var side in sides)
            foreach (var member in membersOf(side))
                if (member.IsSearchable) Consider(member.GetInfo());
    }

    void Consider(NFUnitInfo? record)
    {
        if (record is not null && Distance(record) <= radius && PassesTags(record)) found.Insert(PlaceOf(record), record);
    }

    int PlaceOf(NFUnitInfo record)
    {
        var place = found.Count;
        while (place > 0 && GoesBefore(record, found[place - 1])) place--;
        return place;
    }

    bool GoesBefore(NFUnitInfo a, NFUnitInfo b) => sortType switch
    {
        SortType.从近到远 => Distance(a) < Distance(b),
        SortType.从远到近 => Distance(a) > Distance(b),
        _ => false,
    };

    float Distance(NFUnitInfo record) => Vector3.Distance(record.position.SetZ(0), centre);
}
