using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Volleys of arrows that gather on a point, glance off and fall out of the picture. All lengths are in this object's own units.</summary>
public sealed class LoadingUIShot : Component
{
    /// <summary>Seconds in which an arrow grows to full size, and in which it turns at the aim.</summary>
    const float GrowTime = .1f, TurnTime = .02f;

    readonly Queue<Transform> pools = [];
    readonly List<Transform> arrows = [];
    float lastShotTime;

    /// <summary>One arrow starts from each.</summary>
    public Transform[] startRectTrans = [];

    /// <summary>The aim, and by how much a volley may miss it.</summary>
    public Transform armRectTrans = null!;
    public Vector2 armOffset;

    public float flyTime = .5f;
    public float shotInterval = 1;
    public SceneObject arrowTemp = null!;

    /// <summary>Half the size of the area that an arrow must leave.</summary>
    public Vector2 outOffset;

    /// <summary>Downward acceleration.</summary>
    public float g;

    protected override void OnFrame()
    {
        if (lastShotTime > shotInterval)
        {
            lastShotTime = 0;
            var aim = PlaceOf(armRectTrans) + new Vector3(Rng.Range(-armOffset.X, armOffset.X), Rng.Range(-armOffset.Y, armOffset.Y), 0);
            foreach (var start in startRectTrans) StartRoutine(Fly(PlaceOf(start), aim));
        }
        lastShotTime += Time.Delta;
    }

    protected override void OnDisable()
    {
        StopRoutines();
        foreach (var arrow in arrows.ToArray()) PutBack(arrow);
    }

    IEnumerator Fly(Vector3 start, Vector3 aim)
    {
        var arrow = pools.TryDequeue(out var idle) ? idle : arrowTemp.Copy(Object).Transform;
        arrows.Add(arrow);
        arrow.Object.Active = true;
        var way = aim - start;
        var heading = MathF.Atan2(way.Y, way.X);
        Point(arrow, heading);
        for (var time = 0f; time < flyTime; time += Time.Delta)
        {
            arrow.LocalScale = new(MathF.Min(1, time / GrowTime));
            arrow.LocalPosition = Vector3.Lerp(start, aim, time / flyTime);
            yield return null;
        }

        var speed = way.Length() / flyTime;
        var (from, to) = (heading, heading + float.DegreesToRadians(Rng.Range(90, 135)) * (Rng.Range(0, 2) == 0 ? 1 : -1));
        for (var time = 0f; MathF.Abs(arrow.LocalPosition.X) <= outOffset.X && MathF.Abs(arrow.LocalPosition.Y) <= outOffset.Y; time += Time.Delta)
        {
            heading = time - Time.Delta < TurnTime
                ? float.Lerp(from, to, MathF.Min(1, time / TurnTime))
                : MathF.Atan2(MathF.Sin(heading) * speed - g * Time.Delta, MathF.Cos(heading) * speed);
            Point(arrow, heading);
            arrow.LocalPosition += new Vector3(MathF.Cos(heading), MathF.Sin(heading), 0) * speed * Time.Delta;
            yield return null;
        }
        PutBack(arrow);
    }

    void PutBack(Transform arrow)
    {
        arrows.Remove(arrow);
        arrow.Object.Active = false;
        pools.Enqueue(arrow);
    }

    Vector3 PlaceOf(Transform point) => Transform.PointFromWorld(point.Position);

    static void Point(Transform arrow, float radians) => arrow.LocalAngles = new(0, 0, float.RadiansToDegrees(radians));
}
