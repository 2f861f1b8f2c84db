namespace Keepfall.Game;

/// <summary>A node that lists the units in an area around a unit.</summary>
public abstract class NFAreaSearchAction : NFInstantAction
{
    /// <summary>Monsters count as heroes.</summary>
    public enum UnitType { 召唤物, 英雄, 箭矢, 城堡 }

    /// <summary>Relative to the unit at the centre of the search. The middle side counts as an opponent.</summary>
    public enum UnitTeam { 敌方, 我方 }

    [NFParam] public List<UnitTeam> teams = [];
    [NFParam] public List<UnitType> types = [];

    /// <summary>A unit needs one of the first, if any are listed, and none of the second.</summary>
    [NFParam] public List<string> containsTags = [], ignoreTags = [];

    [NFWrites<List<NFUnitInfo>>(Needed = true)] public string? resultList;

    protected bool PassesTags(NFUnitInfo record) =>
        (containsTags.Count == 0 || record.tags?.HasTags(containsTags) == true) && record.tags?.HasTags(ignoreTags) != true;
}
