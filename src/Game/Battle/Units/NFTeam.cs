namespace Keepfall.Game;

/// <summary>A side of the fight and its units. They enter and leave their lists themselves.</summary>
public sealed partial class NFTeam(TeamType type)
{
    public readonly TeamType type = type;

    /// <summary>The one it fights against; the middle has none.</summary>
    public NFTeam? other;

    public NFTeam[] others = [];

    public readonly LinkedList<NFHarmableUnit> enemys = [], servants = [], roles = [], stages = [], arrows = [];
    public readonly LinkedList<NFBuff> buffs = [];
    public readonly LinkedList<NFRangeItem> rangeitems = [];

    /// <summary>Its main ground.</summary>
    public NFStage? down;

    public readonly List<NFStage> downs = [];

    /// <summary>Where its units can be.</summary>
    public Area moveRange;

    /// <summary>What its units can stand on; null before anybody has looked.</summary>
    public FindWayPlanStruct[]? FindWayPlanStructs;

    /// <summary>A unit of the side has come down on the ground or left it.</summary>
    public QelEvent<NFStandLandStateEvent>? OnStandLandState;

    public LinkedList<NFHarmableUnit> otherServants => OfOthers(static team => team.servants);

    public LinkedList<NFHarmableUnit> otherRoles => OfOthers(static team => team.roles);

    public LinkedList<NFHarmableUnit> otherEnemy => OfOthers(static team => team.enemys);

    public LinkedList<NFHarmableUnit> otherStages => OfOthers(static team => team.stages);

    public LinkedList<NFHarmableUnit> otherArrows => OfOthers(static team => team.arrows);

    LinkedList<NFHarmableUnit> OfOthers(Func<NFTeam, IEnumerable<NFHarmableUnit>> units) => new(others.SelectMany(units));
}
