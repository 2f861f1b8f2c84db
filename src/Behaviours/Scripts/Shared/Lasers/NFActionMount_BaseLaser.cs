using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A beam that grows from a servant's attack point step by step, stops at the first unit that blocks it, and may be reflected there.
/// Subclasses start <see cref="ShotTask"/> and decide in <see cref="CheckCollider"/> what a hit does.
/// </summary>
public class NFActionMount_BaseLaser : UnitScript
{
    /// <summary>Upper limits of the ray hits of a segment, and of one ray.</summary>
    const int MaxCacheRCH = 200, HitsPerRay = 50;

    /// <summary>Upper limit for a beam that is caught between two mirrors.</summary>
    const int MostSegments = 8;

    const float LongestSegment = 50, HitEffectDepth = 5;

    /// <summary>World units above a prism's heart from which on it reflects the beam upwards.</summary>
    protected const float PrismMargin = .1f;

    /// <summary>Line effects by segment.</summary>
    protected readonly List<Held<FightEffect>> shotFes = [];

    readonly List<Held<FightEffect>> hitFes = [];
    readonly List<float> shotDises = [];
    readonly List<Vector3> hitPosList = [];
    readonly HashSet<NFColliderUnit> nFColliderUnits = [];
    readonly Hit[] calculationRchs = new Hit[MaxCacheRCH];

    /// <summary>The length of the line effect at scale 1.</summary>
    public float lineParticleStartSizeX = 1;

    protected QelRoutine? shotTask;

    /// <summary>The start of the segment being drawn, and whether and which way the hit check has reflected it.</summary>
    (Vector3 Start, bool Reflected, bool Upward) next;

    /// <summary>The routine of one shot. Start it with <c>Run(ref shotTask, ...)</c>.</summary>
    /// <param name="speed">Speed of the beam's tip, in world units a second.</param>
    /// <param name="currentShotTimeKey">The servant's variable that gets the seconds since the shot began.</param>
    /// <param name="checkData">A count of n gives 2n-1 parallel rays over the width.</param>
    public IEnumerator ShotTask(
        string shotString, string hitString, NFServant nFServant, float speed, float shotTime, string currentShotTimeKey,
        Action? TaskOverCallBack = null, (int Count, float Width) checkData = default,
        Func<Vector2>? GetNewForward = null, Func<Vector3>? GetStartPos = null)
    {
        var life = Life;
        ClearEffect();
        shotFes.Add(CreateLineEffect(shotString, nFServant.AttPos.Position).Hold());
        shotFes[0].Value?.Transform.LocalScale *= new Vector3(0, 1, 1);
        shotDises.Clear();
        var currentShotTime = 0f;
        while (currentShotTime < shotTime)
        {
            yield return null;
            currentShotTime += QelFixedUpdateManager.deltaTime;
            nFServant.CreateOrSetP<NFCL_CustomFloat, float>(currentShotTimeKey, currentShotTime);
            var forward = GetNewForward?.Invoke() ?? (nFServant.team?.type == TeamType.Left ? Vector2.UnitX : -Vector2.UnitX);
            next.Start = GetStartPos?.Invoke() ?? nFServant.AttPos.Position;
            InitCurrentShot();
            DrawBeam(shotString, nFServant, forward, speed, checkData);
            // A hit can destroy the shooter.
            if (!life.Alive) break;
            ShowHits(hitString);
        }
        ClearEffect();
        if (life.Alive) TaskOverCallBack?.Invoke();
    }

    /// <summary>The layers that a servant's beam meets while it fights for a side. One that was reflected fights for the other side.</summary>
    public static uint FilterOf(NFServant servant, TeamType side) =>
        NFPhysic2D.GetMaskLayers(side, servant.nfCollider.tempIgnoreMy, servant.nfCollider.tempIgnoreOther, out _);

    /// <summary>Subclass hook, called once a step before the first segment.</summary>
    protected virtual void InitCurrentShot() { }

    /// <summary>Called for each unit along a segment, nearest first. True stops the beam there. Here castle parts reflect it.</summary>
    /// <param name="index">The segment: 0 before the first reflection.</param>
    /// <param name="startPos">Set to where the reflected beam begins.</param>
    /// <param name="returnStatus">Set to reflect the beam.</param>
    /// <param name="upOrDown">Set for a reflection upwards.</param>
    protected virtual bool CheckCollider(
        int index, NFUnit met, Vector2 point, ref Vector3 startPos, ref bool returnStatus, ref bool upOrDown, out bool hasHitEffect)
    {
        hasHitEffect = true;
        return met.tags?.HasTag("城堡插件") == true && Reflect(met, point, ref startPos, ref returnStatus, ref upOrDown);
    }

    /// <summary>Bounces the beam off a unit: upwards if it hits above the heart by more than the margin, else downwards. Always true.</summary>
    protected static bool Reflect(NFUnit mirror, Vector2 point, ref Vector3 startPos, ref bool returnStatus, ref bool upOrDown, float margin = 0)
    {
        upOrDown = point.Y > mirror.heart!.Position.Y + margin;
        startPos = point.WithZ(mirror.Transform.Position.Z);
        return returnStatus = true;
    }

    protected virtual FightEffect? CreateLineEffect(string effectName, Vector3 startPos) => Links.Play(effectName, startPos);

    protected virtual void ClearEffect()
    {
        Trim(shotFes, 0);
        Trim(hitFes, 0);
    }

    protected override void Begin() => While(unit, () => unit.OnStopLogicChanged += LogicStopped, () => unit.OnStopLogicChanged -= LogicStopped);

    protected override void End() => ClearEffect();

    static void Trim(List<Held<FightEffect>> effects, int count)
    {
        for (var i = effects.Count - 1; i >= count; i--)
        {
            effects[i].Value.Live()?.MyStop();
            effects.RemoveAt(i);
        }
    }

    void LogicStopped(NFUnit _, bool stopped)
    {
        if (stopped) ClearEffect();
    }

    void DrawBeam(string lineEffect, NFServant servant, Vector2 forward, float speed, (int Count, float Width) rays)
    {
        hitPosList.Clear();
        var side = servant.team?.type ?? TeamType.Middle;
        var segments = 0;
        do
        {
            var index = segments++;
            var start = next.Start;
            if (shotDises.Count == index) shotDises.Add(0);
            var length = Math.Clamp(shotDises[index] + speed * QelFixedUpdateManager.deltaTime, 0, LongestSegment);
            forward = forward == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(forward);
            shotDises[index] = Shot(index, servant, side, forward, length, rays);
            while (shotFes.Count <= index) shotFes.Add(CreateLineEffect(lineEffect, start).Hold());
            if (shotFes[index].Value?.Transform is { } line)
            {
                line.Position = start;
                line.Right = forward.WithZ();
                line.LocalScale = line.LocalScale with { X = shotDises[index] / (lineParticleStartSizeX == 0 ? 1 : lineParticleStartSizeX) };
            }

            // A reflected beam fights for the other side.
            forward = new(side == TeamType.Left ? -1 : 1, next.Upward ? 1 : -1);
            side = side == TeamType.Left ? TeamType.Right : TeamType.Left;
        }
        while (next.Reflected && segments < MostSegments);
        shotDises.RemoveRange(segments, shotDises.Count - segments);
        Trim(shotFes, segments);
    }

    /// <summary>Hands the units along one segment to the hit check, and returns how far the segment gets.</summary>
    float Shot(int index, NFServant servant, TeamType side, Vector2 forward, float length, (int Count, float Width) rays)
    {
        var start = next.Start.XY();
        var filter = FilterOf(servant, side);
        // Walls and parts ignore servants, so the beam meets what a projectile would.
        var ownLayer = NFPhysic2D.ArrowMask(side);
        next.Reflected = next.Upward = false;
        nFColliderUnits.Clear();
        foreach (var hit in Cast(start, forward, length, filter, rays))
        {
            if (!NFCollider.CollToNFColl.TryGetValue(hit.Shape, out var collider) || collider.unit.Live() is not { } met) continue;
            if ((collider.filter & ownLayer) == 0 || !nFColliderUnits.Add(met)) continue;
            var blocked = CheckCollider(index, met, hit.Point, ref next.Start, ref next.Reflected, ref next.Upward, out var hasHitEffect);
            if (hasHitEffect) hitPosList.Add(hit.Point.WithZ(ViewDepth.Towards(HitEffectDepth)));
            if (blocked) return Vector2.Distance(start, hit.Point);
        }
        return length;
    }

    /// <summary>The hits of all rays, in order along the beam.</summary>
    Span<Hit> Cast(Vector2 start, Vector2 forward, float length, uint filter, (int Count, float Width) rays)
    {
        var count = Math.Max(1, 2 * rays.Count - 1);
        var spacing = new Vector2(forward.Y, -forward.X) * (count > 1 ? rays.Width / (count - 1) : 0);
        var found = 0;
        for (var ray = 1; ray <= count && found < MaxCacheRCH; ray++)
        {
            var offset = spacing * (ray / 2 * (ray % 2 == 0 ? 1 : -1));
            found += Contacts.Ray(start + offset, forward, length, filter, calculationRchs.AsSpan(found, Math.Min(HitsPerRay, MaxCacheRCH - found)));
        }
        var hits = calculationRchs.AsSpan(0, found);
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    void ShowHits(string hitEffect)
    {
        Trim(hitFes, hitPosList.Count);
        for (var i = 0; i < hitPosList.Count; i++)
        {
            if (hitFes.Count == i) hitFes.Add(default);
            if (hitFes[i].Value is { } effect) effect.Transform.Position = hitPosList[i];
            else hitFes[i] = Links.Play(hitEffect, hitPosList[i]).Hold();
        }
    }
}
