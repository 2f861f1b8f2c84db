using System.Numerics;

namespace Keepfall.Game;

/// <summary>Finds a road over the stages of one side: across level neighbours, down over edges, and up by jumping.</summary>
/// <remarks><c>deltaLength</c> is the tolerance of all heights; <c>ignoreDown</c> keeps the road off the side's ground.</remarks>
public static partial class NFFindWay
{
    /// <summary>The distance between two probes, in seconds of walking.</summary>
    const float SweepTime = .04f;

    /// <summary>The road with the fewest stage changes; null when there is none.</summary>
    /// <param name="jumpDelta">How high a jump reaches.</param>
    /// <param name="moveDelta">The distance between two probes along a stage.</param>
    public static FindRoadData? FindRoad(Vector3 start, Vector3 target, float jumpDelta, float moveDelta, float deltaLength, NFTeam team, bool ignoreDown)
    {
        if (team.CheckStage(start, deltaLength, out _) is not { standColls.Count: > 0 } first) return null;
        var search = new RoadSearch(jumpDelta, moveDelta, deltaLength, team, ignoreDown);
        search.TopologyRoad(first);
        if ((Reached(team) ?? Reached(team.other)) is not { } last || search.ShortestRoad(first, last) is not { } road) return null;
        return new(road, search.Relations, target.XY());

        NFStage? Reached(NFTeam? side) =>
            side?.CheckStage(target, deltaLength, out _) is { } stage && search.Relations.ContainsKey(stage)
            && MathF.Abs(TopOf(stage) - target.Y) < 2 * deltaLength
                ? stage
                : null;
    }

    public static bool CheckCanMoveToPos(
        Vector3 start, Vector3 target, float deltaLength, NFTeam team, float jumpSpeed, float jumpGravity, float moveSpeed, bool ignoreDown) =>
        FindRoad(start, target, JumpReach(jumpSpeed, jumpGravity), SweepTime * moveSpeed, deltaLength, team, ignoreDown) is not null;

    /// <summary>Finds a road and walks it. Null, without a callback, when there is none.</summary>
    /// <param name="callback">Called at the end with whether the unit has arrived.</param>
    public static QelRoutine? MoveToPos(
        Vector3 start, Vector3 target, float deltaLength, NFColliderUnit? unit, NFTeam team, float jumpSpeed, float jumpGravity, float moveSpeed,
        QelEvent<bool>? callback, bool ignoreDown)
    {
        var road = FindRoad(start, target, JumpReach(jumpSpeed, jumpGravity), SweepTime * moveSpeed, deltaLength, team, ignoreDown);
        return MoveUnitByFindRoad(road, unit, deltaLength, callback, ignoreDown, moveSpeed, jumpSpeed);
    }

    /// <summary>As <see cref="MoveToPos"/>, with the unit's own speeds where none are given.</summary>
    /// <param name="useTargetTeam">Walks on the opponent's stages instead.</param>
    public static QelRoutine? MoveUnitToPos(
        Vector3 start, Vector3 target, float deltaLength, NFColliderUnit? unit, QelEvent<bool>? callback, bool ignoreDown,
        float? jumpSpeed = null, float? jumpGravity = null, float? moveSpeed = null, bool useTargetTeam = false)
    {
        if (!unit.IsLive() || (useTargetTeam ? unit.team?.other : unit.team) is not { } team) return null;
        return MoveToPos(
            start, target, deltaLength, unit, team,
            jumpSpeed ?? unit.GetDefP("jumpspeed", 0f), jumpGravity ?? unit.info.GetVal("gravity", 1.6f), moveSpeed ?? unit.GetDefP("movespeed", 2.2f),
            callback, ignoreDown);
    }

    public static QelRoutine? MoveUnitByFindRoad(
        FindRoadData? road, NFColliderUnit? unit, float deltaLength, QelEvent<bool>? callback, bool ignoreDown, float moveSpeed, float jumpSpeed) =>
        road is { roadList.Count: > 0 } && unit.Live() is { trans: { } motion } walker
            ? walker.StartQelTask(new RoadWalk(road, motion, deltaLength, ignoreDown, moveSpeed, jumpSpeed).MoveByFindRoadTask(callback))
            : null;

    static float JumpReach(float speed, float gravity)
    {
        if (gravity == 0) return 0;
        var rising = speed / gravity;
        return speed * rising - .5f * MathF.Abs(gravity) * rising * rising;
    }

    static Area BoxOf(NFStage stage) => stage.standColls[0].Bounds;

    static float TopOf(NFStage stage) => BoxOf(stage).Max.Y;

    /// <param name="roadList">From the start's stage to the target's.</param>
    public sealed record FindRoadData(List<NFStage> roadList, Dictionary<NFStage, StageRelation> relationDic, Vector2 targetPos);

    /// <summary>The neighbours of a stage.</summary>
    public sealed class StageRelation
    {
        /// <summary>Level neighbours, and lower ones to drop to. A side has one or the other.</summary>
        public NFStage? left, right, leftDown, rightDown;

        /// <summary>The stages within jump reach, each with the point to take off from.</summary>
        public readonly OrderedDictionary<NFStage, Vector3> ups = [];

        /// <summary>In the order in which roads of equal length are preferred.</summary>
        public IEnumerable<NFStage> Neighbours => new[] { left, right, leftDown, rightDown }.OfType<NFStage>().Concat(ups.Keys);
    }
}
