using System.Collections;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// Base of the scripts of whoever walks the roads of the castle challenge: monsters and soldiers. It places them in depth, protects them until they can
/// be seen, and takes away those that leave the field. The other file has what they attack with.
/// </summary>
public abstract partial class CastleCoreServantAttack : UnitScript<NFServant>, ICastleCoreChangeRoadType, ICastleCoreChangeTeam
{
    /// <summary>Beyond these a unit has left the field.</summary>
    const float LeftEnd = -30, RightEnd = 50;

    /// <summary>For each kind the layers taken, in the order in which they were.</summary>
    static readonly Dictionary<Type, List<Layer>> zOffsetCacheDic = [];

    Layer? currentZNode;

    static CastleCoreServantAttack() => World.OnReset(zOffsetCacheDic.Clear);

    /// <summary>Null leaves it as deep as it was made.</summary>
    protected virtual StartZAttribute? StartZ => null;

    protected static CastleCoreController Roads => Current!;

    protected RoadType? Road => Current?.GetUnitRoadType(unit);

    /// <summary>Sends the unit to the other side; one of the middle joins the left side. False when it is on no road.</summary>
    public bool ChangeTeam()
    {
        var oldTeamType = unit.team!.type;
        return ChangeTeam(oldTeamType, oldTeamType == TeamType.Left ? TeamType.Right : TeamType.Left);
    }

    public void OnChangeRoaded(RoadType oldType, RoadType newType)
    {
        RoadChanged(newType);
        currentZNode?.Road = newType;
    }

    protected sealed override void Begin()
    {
        unit.OnStopLogicChanged += StopMoving;
        IsActing = false;
        Appear();
        if (StartZ is { } depth) SetZOffset(depth);
        Run(CheckServantInCameraTask());
        Run(OverrideScreenDestroyTask());
    }

    protected override void End()
    {
        // A frozen one falls all the same.
        unit.UpdateStopAnimChange(false);
        if (currentZNode is not null && zOffsetCacheDic.TryGetValue(GetType(), out var taken)) taken.Remove(currentZNode);
        currentZNode = null;
    }

    /// <summary>Tells the road what to do with the unit.</summary>
    protected void SetState(int state) => unit.CreateOrSetP<NFCL_CustomInt, int>(SERVANT_STATE, state);

    /// <summary>Called at each start of the unit, before it is on its road.</summary>
    protected virtual void Appear() { }

    /// <summary>Called when somebody has moved the unit to another road.</summary>
    protected virtual void RoadChanged(RoadType newType) { }

    /// <inheritdoc cref="ChangeTeam()"/>
    protected virtual bool ChangeTeam(TeamType oldTeamType, TeamType newTeamType)
    {
        unit.team = NFFight.current!.GetTeam(newTeamType);
        if (Current?.ChangeUnitTeam(unit, oldTeamType, newTeamType) != true) return false;
        unit.Transform.LocalAngles = new(0, newTeamType == TeamType.Left ? 0 : 180, 0);
        return true;
    }

    void StopMoving(NFUnit _, bool stopped)
    {
        if (Life.Alive) unit.UpdateStopAnimChange(stopped);
    }

    void SetZOffset(StartZAttribute depth)
    {
        unit.Transform.SetPosZ(depth.DefaultZ + Rng.Range(-depth.OffsetZ, depth.OffsetZ));
        if (!depth.random) Run(WaitSetRoadTypeTask(depth));
    }

    /// <summary>Takes the layer after that of the last one of its kind on the same road.</summary>
    IEnumerator WaitSetRoadTypeTask(StartZAttribute depth)
    {
        yield return null;
        if (Road is not { } road) yield break;
        var taken = zOffsetCacheDic.Slot(GetType());
        var index = taken.FindLast(layer => layer.Road == road) is { } last && last.Index < depth.splitCount ? last.Index + 1 : 0;
        currentZNode = new(road, index);
        taken.Add(currentZNode);
        unit.Transform.SetPosZ(depth.LayerZ(index));
    }

    /// <summary>Nobody is hurt before the player can see him.</summary>
    IEnumerator CheckServantInCameraTask()
    {
        unit.lockHP = true;
        var seen = NFCamera.current?.cameraRange;
        while (seen is { } range && !range.Contains(unit.heart!.Position.XY())) yield return null;
        unit.lockHP = false;
    }

    IEnumerator OverrideScreenDestroyTask()
    {
        while (unit.heart!.Position.X is > LeftEnd and < RightEnd) yield return null;
        unit.MyDestroySync(NFDestroyEvent.OfItself(unit));
    }

    sealed class Layer(RoadType road, int index)
    {
        public RoadType Road = road;
        public readonly int Index = index;
    }
}
