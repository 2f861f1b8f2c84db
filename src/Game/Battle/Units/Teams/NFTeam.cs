using System.Numerics;

namespace Keepfall.Game;

/// <summary>A side of the fight. Units enter and leave its lists themselves.</summary>
public sealed partial class NFTeam(TeamType type)
{
    public readonly TeamType type = type;

    /// <summary>The opposing main side; the middle has none.</summary>
    public NFTeam? other;
    public NFTeam[] others = [];

    public readonly LinkedList<NFHarmableUnit> enemys = [], servants = [], roles = [], stages = [], arrows = [];
    public readonly LinkedList<NFBuff> buffs = [];
    public readonly LinkedList<NFRangeItem> rangeitems = [];

    /// <summary>The heroes' spawn point, and where it was when the map was built.</summary>
    public Transform? rolePos;
    public Vector3 rolePosition;

    /// <summary>Where the side's units may move.</summary>
    public Area moveRange;

    /// <summary>The number of castle parts destroyed so far, and the number placed on the map.</summary>
    public int castleDestroyCount, caslteDestoryMaxCount;

    /// <summary>The fight winds down after a hero's death; destroyed parts no longer count.</summary>
    public bool isStopping;

    /// <summary>A unit of this or the opposing side has landed on the ground or left it.</summary>
    public QelEvent<NFStandLandStateEvent>? OnStandLandState;

    NFTeam[]? otherTeams;

    /// <summary>The direction toward the opposing side; the middle has none.</summary>
    public Vector3? Forward => type switch { TeamType.Left => Vector3.UnitX, TeamType.Right => -Vector3.UnitX, _ => null };

    // Each read makes a new list, which the caller may keep.
    public LinkedList<NFHarmableUnit> otherServants => OfOthers(static team => team.servants);
    public LinkedList<NFHarmableUnit> otherRoles => OfOthers(static team => team.roles);
    public LinkedList<NFHarmableUnit> otherEnemy => OfOthers(static team => team.enemys);
    public LinkedList<NFHarmableUnit> otherStages => OfOthers(static team => team.stages);
    public LinkedList<NFHarmableUnit> otherArrows => OfOthers(static team => team.arrows);

    /// <summary>The two other sides in the order in which targets are searched: the middle looks right first.</summary>
    public NFTeam[] GetOtherTeams() => type == TeamType.Middle && others is [var left, var right] ? otherTeams ??= [right, left] : others;

    /// <summary>Empties all lists except <see cref="enemys"/>.</summary>
    public void Clear()
    {
        servants.Clear();
        roles.Clear();
        stages.Clear();
        arrows.Clear();
        buffs.Clear();
        rangeitems.Clear();
        upStages.Clear();
        downs.Clear();
        destroyStageList.Clear();
    }

    LinkedList<NFHarmableUnit> OfOthers(Func<NFTeam, IEnumerable<NFHarmableUnit>> units) => new(GetOtherTeams().SelectMany(units));
}
