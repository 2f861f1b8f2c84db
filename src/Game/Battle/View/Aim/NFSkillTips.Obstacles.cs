using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Finds what a preview's path runs into, and pulses the castle parts that it crosses.</summary>
public sealed partial class NFSkillTips
{
    /// <summary>Previews pass through a stage whose flags for the other sides are these.</summary>
    const string IGNOREALL = NFCollider.IgnoreAll;

    const string StrutTag = "支柱", StandingTopTag = "站立";

    static readonly Hit[] hits = Scratch.Of<Hit>(64);
    static readonly Color PulseGlow = new(1, .2f, .2f), PulseTint = new(1, .4f, .4f);

    /// <summary>The strength of a pulse over its length, both from 0 to 1.</summary>
    public KeyedCurve penetrationColorChangedCurve = new();

    /// <summary>Seconds per pulse.</summary>
    public float penetrationColorChangedTime = 1.5f;

    /// <summary>The pulsing parts, with the seconds into their pulse.</summary>
    readonly Dictionary<AddColorControl, float> penetrationStageAddColorsDic = [];

    /// <summary>Casts a ray through the other sides' units, each of which takes its "hardness" off the budget.</summary>
    /// <param name="remaining">The budget, lowered in place.</param>
    /// <param name="passed">Gains the colliders that the ray went through or stopped at; those already in it are skipped.</param>
    /// <returns>Where it stopped; null when nothing stopped it.</returns>
    public static Vector3? CalculatePenetrate(
        Vector3 start, Vector3 direction, float length, ref float remaining, HashSet<NFCollider> passed, TeamType team,
        bool ignoreStageStrut, bool ignoreStageTop, bool stopAtStageTop, bool stopAtRole, bool stopAtServant) =>
        CalculatePenetrateCircle(
            start, direction, length, ref remaining, passed, team, 0, ignoreStageStrut, ignoreStageTop, stopAtStageTop, stopAtRole, stopAtServant);

    /// <inheritdoc cref="CalculatePenetrate"/>
    public static Vector3? CalculatePenetrateCircle(
        Vector3 start, Vector3 direction, float length, ref float remaining, HashSet<NFCollider> passed, TeamType team, float radius,
        bool ignoreStageStrut, bool ignoreStageTop, bool stopAtStageTop, bool stopAtRole, bool stopAtServant)
    {
        foreach (var hit in hits.AsSpan(0, Contacts.CastCircle(start.XY(), radius, direction.XY(), length, uint.MaxValue, hits)))
        {
            if (NFCollider.CollToNFColl.GetValueOrDefault(hit.Shape) is not { Owner: { tags: { } tags } unit } collider) continue;
            if (unit.team?.type == team || unit is NFArrow or NFRangeItem or NFEnemy || tags.HasTag(NFFight.UnsearchableTag)) continue;
            var top = tags.HasTag(StandingTopTag);
            if (unit is NFStage && (ignoreStageStrut && tags.HasTag(StrutTag) || ignoreStageTop && top || collider.tempIgnoreOther == IGNOREALL)) continue;
            if (!passed.Add(collider)) continue;
            var stops = unit switch { NFRole => stopAtRole, NFServant => stopAtServant, NFStage => stopAtStageTop && top, _ => false };
            remaining = stops ? 0 : remaining - unit.GetDefP("hardness", 0);
            if (remaining <= 0) return hit.Point.WithZ();
        }
        return null;
    }

    public void AddPenetrationStage(AddColorControl? part)
    {
        if (part is not null) penetrationStageAddColorsDic.TryAdd(part, 0);
    }

    public void RemovePenetrationStage(AddColorControl? part)
    {
        if (part is null) return;
        penetrationStageAddColorsDic.Remove(part);
        part.DefaultColor = part._defaultColor;
        part.BackColor = part.DefaultBackColor;
    }

    void AdvancePulses()
    {
        foreach (var (part, time) in penetrationStageAddColorsDic)
        {
            var weight = penetrationColorChangedCurve.At(time / penetrationColorChangedTime);
            part.DefaultColor = Color.Lerp(part._defaultColor, PulseTint, weight);
            part.BackColor = Color.Lerp(part.DefaultBackColor, PulseGlow, weight);
            CollectionsMarshal.GetValueRefOrNullRef(penetrationStageAddColorsDic, part) = (time + Time.Delta) % penetrationColorChangedTime;
        }
    }
}
