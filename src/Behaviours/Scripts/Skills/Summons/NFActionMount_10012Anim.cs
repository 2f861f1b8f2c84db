/*
 * Routes the unit's animation events to a skeleton. Named requests go to the action track,
 * nameless ones to a separate attack track, which OnFrame clears when attackTime runs out. Begin
 * resets that countdown together with the tracks, so that the two agree.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays what the unit asks for on its rig. Requests without a name keep a short attack loop going.</summary>
public sealed class NFActionMount_10012Anim : UnitScript
{
    const int ActionTrack = 2, AttackTrack = 10;
    const float AttackSeconds = .35f;

    /// <summary>It defaults to the one on or below this object.</summary>
    [AllowNull] public Skeleton sa;

    /// <summary>
    /// Seconds left of the attack loop; at zero or below it isn't playing.
    /// </summary>
    float attackTime;

    protected override void Wake()
    {
        sa ??= Object.FindBelow<Skeleton>(inactiveToo: true)!;
        unit.OnPlayAnim += PlayAnim;
        unit.OnPlayAnimSequence += PlayAnimSequence;
        unit.OnClearAnimLayer += sa.Clear;
    }

    protected override void Begin()
    {
        attackTime = 0;
        sa.ClearAll();
        sa.Play(ActionTrack, "Standby", loop: true);
    }

    protected override void OnFrame()
    {
        if (attackTime > 0 && (attackTime -= Time.Delta) <= 0) sa.Clear(AttackTrack);
    }

    void PlayAnim(string name, Vector3 angle, bool loop, bool stop, float speed)
    {
        if (name.Length > 0)
        {
            sa.Play(ActionTrack, name, loop);
            return;
        }
        // A running loop isn't restarted, only prolonged: requests .2 seconds apart keep it
        // smooth, and it ends .35 seconds after the last.
        if (attackTime <= 0) sa.Play(AttackTrack, "Skill1_2", loop: true);
        attackTime = AttackSeconds;
    }

    void PlayAnimSequence(int layer, string[] names, float angle, bool isLoop)
    {
        foreach (var (i, name) in names.Index())
        {
            // Only the last name may loop; an endless earlier one would hold up those queued
            // behind it.
            var loop = isLoop && i == names.Length - 1;
            if (i == 0) sa.Play(layer, name, loop);
            else sa.Queue(layer, name, loop);
        }
        if (!isLoop) sa.QueueNothing(layer);
    }
}
