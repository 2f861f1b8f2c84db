/*
 * Runs monsters through two states: in Detection, Search picks a target by priority and distance;
 * in Lock, Approach walks to a point beside it and notes whether it stands in the attack cone. A
 * target that is lost sends the monster back to Detection. Both states, and Strike for attacks,
 * find units through _GetEnemyList, which fills a list of the caller's. The lists and the collider
 * buffer are shared by all monsters, so their content holds only until the next query.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets monsters find a target, walk up to it and keep it in front of them.</summary>
public sealed class SelectEnemySystem : TSSystem<SelectEnemyComponent>
{
    /// <summary>The largest castle has fewer colliders.</summary>
    static readonly Shape[] touched = Scratch.Of<Shape>(256);

    /// <summary>
    /// Strike has a list of its own, so a search that runs during a hit doesn't change the one
    /// being walked.
    /// </summary>
    static readonly List<NFHarmableUnit> seen = [], struck = [];

    /// <summary>The living units of the other side in a cone that opens to the left.</summary>
    /// <param name="angle">The whole angle in degrees; 360 is all round.</param>
    /// <param name="radius">Half the radius of the cone.</param>
    public static void _GetEnemyList(NFUnit currentUnit, Vector2 selectPos, float angle, float radius, List<NFHarmableUnit> found)
    {
        // Stands in for a radius of 0 or less, so that the circle still has a size.
        const float Least = .02f;
        found.Clear();
        if (currentUnit.team is not { } team) return;
        // Radii are stored halved: a radius of 3 searches 6 units around.
        var count = Contacts.InCircle(selectPos, radius > 0 ? 2 * radius : Least, team.myHarmableFilter, touched);
        foreach (var shape in touched.AsSpan(0, count))
        {
            if (!NFCollider.CollToNFColl.TryGetValue(shape, out var collider) || collider is not { Active: true, Owner: NFHarmableUnit unit }) continue;
            // A unit with several colliders turns up once for each, but is listed once.
            if (unit.team?.type is null or TeamType.Middle || !IsThere(unit) || found.Contains(unit)) continue;
            // The circle goes by colliders, the cone by the unit's position. An angle of 90 allows
            // 45 degrees to either side of the left.
            if (angle < 360 && AngleToLeft(unit.Transform.Position.XY() - selectPos) > angle / 2) continue;
            found.Add(unit);
        }
    }

    /// <summary>Hits everything in a cone.</summary>
    public static void Strike(TSComponent attacker, Vector3 from, float angle, float radius, float attack, MonsterHit? hit, int buffId = -1)
    {
        if (attacker.entity?.Get<NFUnit>() is not { } unit) return;
        _GetEnemyList(unit, from.XY(), angle, radius, struck);
        foreach (var target in struck) hit?.Invoke(target, attacker, attack, buffId);
        struck.Clear();
    }

    /// <summary>Degrees between a direction and the left, which is where monsters go.</summary>
    public static float AngleToLeft(Vector2 direction) => VectorTool.UnsignedAngle(direction.WithZ(), -Vector3.UnitX);

    /// <summary>Turns a monster to the left, where it comes from the right, or to the right.</summary>
    public static void Face(Transform monster, bool right) => monster.LocalRotation = right ? Angles.About(Vector3.UnitY, 180) : Quaternion.Identity;

    protected override void Update(SelectEnemyComponent eyes)
    {
        // Each update handles one state, so a target found now is approached from the next update
        // on. Attack and Dead are left alone here.
        if (eyes.statusType == SelectEnemyStatusType.Detection) Search(eyes);
        else if (eyes.statusType == SelectEnemyStatusType.Lock) Approach(eyes);
    }

    static bool IsThere(NFUnit unit) => unit is { Object.Active: true } && unit.GetInfo() is { destroyed: false, hidden: false };

    static void Search(SelectEnemyComponent eyes)
    {
        // A target that still exists is kept without a new search.
        if (NFUnitInfoTools.CheckNoneOrDes(eyes.targetUnit?.GetInfo()))
        {
            eyes.GetEntityComponent<FlyTrackComponent>()?.Resume(SetFlyTrackType.Normal);
            _GetEnemyList(eyes.currentUnit, eyes.transform.Position.XY(), 360, eyes.detectionRadius, seen);
            eyes.targetUnit = Choose(eyes);
            if (eyes.targetUnit is null) return;
            eyes.lockTarget = false;
        }
        eyes.statusType = SelectEnemyStatusType.Lock;
    }

    /// <summary>
    /// Priority goes before distance: a far unit of the first priority beats a near one of the
    /// second. Null if no priority matches, so an empty list finds nobody.
    /// </summary>
    static NFUnit? Choose(SelectEnemyComponent eyes)
    {
        var place = eyes.transform.Position.XY();
        foreach (var priority in eyes.DetectionTargetPriorityList)
        {
            NFUnit? nearest = null;
            var least = float.MaxValue;
            foreach (var unit in seen)
            {
                if (!Matches(unit, priority) || unit.tags?.HasTag(NFFight.UnsearchableTag) == true) continue;
                // Squared distances are enough for comparing.
                var distance = Vector2.DistanceSquared(place, unit.Transform.Position.XY());
                if (distance < least) (nearest, least) = (unit, distance);
            }
            if (nearest is not null) return nearest;
        }
        return null;
    }

    /// <summary>
    /// The ids narrow down castle parts only; other priorities ignore them.
    /// </summary>
    static bool Matches(NFUnit unit, SelectEnemyComponent.DetectionTargetPriority priority) => priority.type switch
    {
        DetectionPriorityType.Role => unit is NFRole,
        DetectionPriorityType.Summon => unit is NFServant && unit.info.GetVal("depend", 0) != 0,
        _ => unit is NFServant && unit.info.GetVal("dependcastle", 0) is not 0 and var part
            && (priority.specialIdList.Length == 0 || priority.specialIdList.ConstainsSimple(part)),
    };

    static void Approach(SelectEnemyComponent eyes)
    {
        var (flight, animation) = (eyes.GetEntityComponent<FlyTrackComponent>(), eyes.GetEntityComponent<AnimationComponent>());
        var body = eyes.GetEntityComponent<BuffComponent>();
        // Being unable to move also costs the monster its target, so it must search anew
        // afterwards.
        if (eyes.targetUnit is not { } target || body?.CantMove == true || NFUnitInfoTools.CheckNoneOrDes(target.GetInfo()))
        {
            eyes.targetUnit = null;
            eyes.statusType = SelectEnemyStatusType.Detection;
            Face(eyes.transform, right: false);
            flight?.Resume(SetFlyTrackType.SelectEnemy);
            animation?.SetStandbyType(StandbyType.Forward);
            return;
        }
        flight?.Stop(SetFlyTrackType.SelectEnemy);
        // While it is beaten back it keeps its target but neither turns nor walks.
        if (eyes.GetEntityComponent<BeatBackComponent>()?.isBeatBack == true) return;

        var place = eyes.transform.Position;
        // Monsters attack to the left, so it stands to the right of its target. With a lockRadius
        // of 2 and an offset of 1.5 it stops about 3 units away, within the cone's reach of 4.
        var goal = target.Transform.Position.AddX(eyes.lockRadius * eyes.lockPosToRadiusOffset);
        var way = (goal - place).XY();
        var arrived = way.Length() <= eyes.lockRadius * eyes.lockPosToStopOffset;
        // More than 90 degrees from the left means that the goal lies to the right. On arrival it
        // turns left again, towards its target.
        var right = !arrived && AngleToLeft(way) > 90;
        Face(eyes.transform, right);
        // The cone opens only to the left, so nothing is in it while the monster walks right. It
        // is measured from where the monster stood before this step.
        eyes.lockTarget = !right && Reaches(eyes, target, place.XY());
        animation?.SetStandbyType(arrived ? StandbyType.Idle : StandbyType.Forward);
        if (!arrived) eyes.transform.Position += (way.Unit() * (body?.SpeedRate ?? 1) * TSWorld.baseUpdateTime * eyes.lockMoveSpeed).WithZ();
    }

    static bool Reaches(SelectEnemyComponent eyes, NFUnit target, Vector2 from)
    {
        _GetEnemyList(eyes.currentUnit, from, eyes.lockAngle, eyes.lockRadius, seen);
        // The cast fits targets from Search, which come from a list of harmable units.
        return seen.Contains((NFHarmableUnit)target);
    }
}
