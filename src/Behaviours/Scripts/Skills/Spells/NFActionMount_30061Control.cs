using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>
/// A stream of water: a chain of points, one emitted in each step at the creator, that fly straight on. Opposing winds bend it upwards. It ends at
/// the first unit or fire wall in its way, and hurts that unit.
/// </summary>
[Needs("水流速度", "伤害间隔", "attack", "目标位置")]
public sealed class NFActionMount_30061Control : UnitScript<NFRangeItem>
{
    const int MostFound = 10, SamplesPerSegment = 3;
    const float FirstSetback = .2f, ViewScale = 1.2f, WindFactor = 5;

    static readonly Vector3 outOfSight = new(1000);

    /// <param name="forward">Of length 1 until a wind bends it.</param>
    record struct PointStruct(Vector2 currentPos, Vector2 forward);

    public Line lr = null!;

    /// <summary>Rides on the far end, turned along the stream.</summary>
    public Transform? head;

    /// <summary>The newest point comes first.</summary>
    readonly List<PointStruct> points = [];

    readonly List<Vector3> curve = [];
    readonly Shape[] shapes = new Shape[MostFound];
    readonly Hit[] hits = new Hit[MostFound];

    Held<FightEffect> startFE, endFE, hitFE;

    protected override void Begin()
    {
        points.Clear();
        Draw();
        hitFE = ShowEffect(EffectNamed("hit"), outOfSight);
        startFE = ShowEffect(EffectNamed("start"), outOfSight);
        endFE = ShowEffect(EffectNamed("start"), outOfSight);
        if (unit.creater is { } creator) Run(MainTask(creator));
    }

    IEnumerator MainTask(NFUnitInfo creatorInfo)
    {
        var start = creatorInfo.attPos.XY().AddX(creatorInfo.teamType == TeamType.Left ? -FirstSetback : FirstSetback);
        var stride = Need<float>("水流速度") * QelFixedUpdateManager.deltaTime;
        var interval = Need<float>("伤害间隔");
        var attack = Need<float>("attack");
        var lastHarmTime = 0f;
        var view = NFCamera.current!.cameraRange;
        view = view with { Width = view.Width * ViewScale, Height = view.Height * ViewScale };
        while (true)
        {
            yield return null;
            var direction = (Need<Vector3>("目标位置").XY() - start).Unit();
            foreach (ref var point in CollectionsMarshal.AsSpan(points)) point.currentPos += point.forward * stride;
            start = creatorInfo.attPos.XY();
            points.Insert(0, new(start, direction));
            var obstacle = Trace(view);
            if (obstacle is NFHarmableUnit target && QelFixedUpdateManager.time - lastHarmTime > interval)
            {
                lastHarmTime = QelFixedUpdateManager.time;
                Harm(target, attack);
            }
            Place(startFE, 0);
            Place(endFE, points.Count - 1);
            Place(hitFE, obstacle is null ? -1 : points.Count - 1);
            if (obstacle is not null) hitFE.Value?.MyStart();
            Draw();
        }
    }

    /// <summary>Bends the points, and drops those beyond the view or the first obstacle, which it returns.</summary>
    NFUnit? Trace(Area view)
    {
        for (var i = 0; i < points.Count; i++)
        {
            if (!view.Contains(points[i].currentPos))
            {
                CollectionsMarshal.SetCount(points, i);
                break;
            }
            points[i] = Bent(points[i]);
            if (i + 1 == points.Count) break;
            var way = points[i + 1].currentPos - points[i].currentPos;
            if (way == default) continue;
            foreach (var hit in hits.AsSpan(0, Contacts.Ray(points[i].currentPos, way.Unit(), way.Length(), unit.nfCollider.filter, hits)))
            {
                if (OwnerOf(hit.Shape) is not { tags: { } tags } met) continue;
                if (met is NFHarmableUnit ? tags.HasTag("虚无") : met is not NFRangeItem || !tags.HasTag("火墙")) continue;
                points[i + 1] = points[i + 1] with { currentPos = hit.Point };
                CollectionsMarshal.SetCount(points, i + 2);
                return met;
            }
        }
        return null;
    }

    PointStruct Bent(PointStruct point)
    {
        foreach (var shape in shapes.AsSpan(0, Contacts.AtPoint(point.currentPos, uint.MaxValue, shapes)))
        {
            if (OwnerOf(shape) is not NFRangeItem wind || wind.team == unit.team || !wind.tags!.HasTag("风")) continue;
            var angle = VectorTool.UnsignedAngle(point.forward.WithZ(), Vector3.UnitY);
            var degrees = wind.GetDefP("force", 0f, noSec: true) * QelFixedUpdateManager.deltaTime * WindFactor;
            // Beyond straight up the point would speed up without limit.
            return point with { forward = degrees >= angle ? Vector2.UnitY : Vector2.Lerp(point.forward, Vector2.UnitY, degrees / angle) };
        }
        return point;
    }

    static NFColliderUnit? OwnerOf(Shape shape) => NFCollider.CollToNFColl.GetValueOrDefault(shape) is { Active: true } body ? body.unit : null;

    /// <param name="index">Index of a point; the effect is hidden when it is out of range.</param>
    void Place(Held<FightEffect> held, int index)
    {
        if (held.Value.Live() is not { } effect) return;
        effect.Object.Active = index >= 0 && index < points.Count;
        if (!effect.Object.Active) return;
        effect.Transform.Position = points[index].currentPos.WithZ();
        FaceAlong(effect.Transform, points[index].forward);
    }

    void Draw()
    {
        curve.Clear();
        var samples = (points.Count - 1) * SamplesPerSegment;
        for (var i = 0; i <= samples; i++) curve.Add(CurveAt(samples == 0 ? 0 : (double)i / samples).WithZ());
        lr.SetPoints(CollectionsMarshal.AsSpan(curve));
        if (head is null) return;
        head.Object.Active = curve.Count > 1;
        if (curve is not [.., var neck, var tip]) return;
        head.Position = tip;
        FaceAlong(head, (tip - neck).XY());
    }

    /// <summary>The Bézier curve that has all the points as control points. Each weight comes from the one before: factorials would overflow.</summary>
    Vector2 CurveAt(double t)
    {
        if (t >= 1) return points[^1].currentPos;
        var degree = points.Count - 1;
        var weight = Math.Pow(1 - t, degree);
        var sum = Vector2.Zero;
        for (var i = 0; i <= degree; i++)
        {
            sum += points[i].currentPos * (float)weight;
            weight *= t / (1 - t) * (degree - i) / (i + 1);
        }
        return sum;
    }

    /// <summary>Mirrors a picture that points left, so that it isn't upside down.</summary>
    static void FaceAlong(Transform picture, Vector2 direction) =>
        picture.WorldAngles = new(0, direction.X < 0 ? 180 : 0, float.RadiansToDegrees(MathF.Atan2(direction.Y, MathF.Abs(direction.X))));
}
