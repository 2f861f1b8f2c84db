using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A preview whose paths stop at obstacles. It pulses the parts that they cross and marks where they end.</summary>
public abstract class NFSkillTipBase : SkillTipShape
{
    /// <summary>Length of a straight line or ray in world units: more than the whole field.</summary>
    protected const float Reach = 45;

    /// <summary>Shorter stretches of a path are joined into one cast. In world units.</summary>
    const float MinCastLength = .5f;

    readonly PenetrationPulse pulse = new();
    readonly HashSet<NFCollider> passed = [];
    readonly List<Vector3?> stopPoses = [];
    readonly List<SceneObject> boomPSObjs = [];
    readonly bool ignoreStrut, ignoreTop, stopAtTop, stopAtRole, stopAtServant;
    readonly float boomRange;
    float remaining;

    protected NFSkillTipBase(AssistData data, NFRole hero, bool stopAtRole, bool stopAtServant) : base(data, hero)
    {
        (this.stopAtRole, this.stopAtServant) = (stopAtRole, stopAtServant);
        ignoreStrut = data.Flag(IGNORESTAGESTRUT);
        ignoreTop = data.Flag(IGNORESTAGETOP);
        stopAtTop = data.Flag(STOPATSTAGETOP);
        boomRange = data.Tag(BOOMRANGE);
        Penetration = (int)data.Tag(PENETRATION);
        Steps = Math.Max(0, (int)data.Tag(AVERAGESEPARATION, 1));
    }

    /// <summary>Where each path or ray of the last redraw stopped; null where nothing stopped it.</summary>
    public IReadOnlyList<Vector3?> StopPoses => stopPoses;

    protected int Penetration { get; }

    /// <summary>A fan casts one ray more than this.</summary>
    protected int Steps { get; }

    protected virtual bool Pulses => true;

    public override void ClearLineAction()
    {
        base.ClearLineAction();
        foreach (var marker in boomPSObjs) Tips.boomPSPool.MyDestory(marker, "");
        boomPSObjs.Clear();
        pulse.UpdatePenetrationState(Tips);
    }

    protected sealed override void Redraw()
    {
        stopPoses.Clear();
        Draw();
        while (boomRange > 0 && boomPSObjs.Count < stopPoses.Count) boomPSObjs.Add(Tips.boomPSPool.Get("")!);
        if (boomRange > 0) ShowBoom(boomPSObjs, stopPoses, boomRange);
        pulse.UpdatePenetrationState(Tips);
    }

    /// <summary>Draws the paths, and looks for obstacles on each with one of the <c>Follow</c> methods.</summary>
    protected abstract void Draw();

    /// <summary>Returns where the ray stops.</summary>
    /// <param name="length">Where it stops at the latest; null for a ray across the whole field.</param>
    protected Vector3? FollowRay(Vector2 start, Vector2 direction, float radius = 0, float? length = null)
    {
        BeginPath();
        return EndPath(Cast(start.WithZ(), direction.WithZ() * (length ?? Reach), radius) ?? (start + direction * length)?.WithZ());
    }

    /// <summary>Cuts a path off just before the obstacle that stops it.</summary>
    protected void FollowPath(List<Vector3> path)
    {
        BeginPath();
        Vector3? stop = null;
        var previous = path[0];
        for (var i = 1; i < path.Count; i++)
        {
            var stretch = path[i] - previous;
            if (stretch.Length() <= MinCastLength && i < path.Count - 1) continue;
            previous = path[i];
            // Casts ahead of the point reached, so that the path ends before the obstacle.
            stop = Cast(previous, stretch);
            if (remaining <= 0) path.RemoveRange(i + 1, path.Count - i - 1);
        }
        EndPath(stop ?? path[^1]);
    }

    /// <summary>Follows evenly spaced blends of the two scratch paths.</summary>
    protected void FollowFan()
    {
        var count = Math.Min(Path0.Count, Path1.Count);
        for (var ray = 0; ray <= Steps; ray++)
        {
            BeginPath();
            Vector3? stop = null;
            var share = Share(ray);
            for (var i = 1; i < count && stop is null; i++)
            {
                var from = Vector3.Lerp(Path0[i - 1], Path1[i - 1], share);
                stop = Cast(from, Vector3.Lerp(Path0[i], Path1[i], share) - from);
            }
            EndPath(stop);
        }
    }

    /// <summary>How far a fan's ray lies from the first edge towards the second, 0 to 1.</summary>
    protected float Share(int ray) => Steps == 0 ? 0 : (float)ray / Steps;

    void BeginPath()
    {
        passed.Clear();
        remaining = Penetration;
    }

    Vector3? Cast(Vector3 from, Vector3 stretch, float radius = 0) => CalculatePenetrateCircle(
        from, stretch, stretch.Length(), ref remaining, passed, TeamType, radius, ignoreStrut, ignoreTop, stopAtTop, stopAtRole, stopAtServant);

    Vector3? EndPath(Vector3? stop)
    {
        stopPoses.Add(stop);
        if (Pulses) pulse.Cross(passed);
        return stop;
    }
}
