/*
 * Drives one skeleton on separate tracks for idle, actions and death, so that starting one leaves
 * the others' tracks alone. Wake finds the skeleton and subscribes to the unit's events, which
 * lead to PlayAnim and MyHarm. Init clears the tracks and starts the entrance or idle, but stops
 * early while there is no skeleton. PlayDestroy holds for dieTime even if there is no death
 * animation to play.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays a rig's entrance, idle, requested, hit and death animations. Place it on the rig's object.</summary>
public class NFActionMount_PlayAnim : NFDestoryAnim
{
    [Authored]
    public sealed class AnimTimeScale
    {
        public string animName = "";
        public float timeScale = 1;
    }

    protected const int IdleTrack = 2, ActionTrack = 3, DeathTrack = 6;

    const string None = "empty";

    public string entranceAnim = None, idelAnim = None, getHitAnim = None, dieAnim = None;

    /// <summary>Seconds by which the death delays the unit's final stop.</summary>
    public float dieTime = .8f;

    /// <summary>Puts the rig back to its rest pose at every start.</summary>
    public bool initRewrite;

    public AnimTimeScale[] animTimeScales = [];

    protected Skeleton? skeleton { get; private set; }

    public override void Init()
    {
        base.Init();
        if (skeleton is null) return;
        if (initRewrite) skeleton.Restart();
        skeleton.ClearAll();
        if (IsSet(entranceAnim))
        {
            skeleton.Play(IdleTrack, entranceAnim);
            // Queued behind the entrance on the same track, so the idle loop follows it instead of
            // replacing it.
            if (IsSet(idelAnim)) skeleton.Queue(IdleTrack, idelAnim, loop: true);
        }
        else if (IsSet(idelAnim)) skeleton.Play(IdleTrack, idelAnim, loop: true);
        else Log.Info("入场或者待机动画为空");
    }

    protected override void Wake()
    {
        skeleton = Object.FindBelow<Skeleton>(inactiveToo: true);
        unit.OnPlayAnim += PlayAnim;
        (unit as NFHarmableUnit)?.OnHarm += MyHarm;
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        if (IsSet(dieAnim)) skeleton?.Play(DeathTrack, dieAnim);
        HoldFor(dieTime);
    }

    protected virtual void PlayAnim(string name, Vector3 angle, bool isLoop, bool isStop, float speed)
    {
        // Only the overlay path applies the speed and animTimeScales; without an idle animation
        // both are ignored.
        if (IsSet(idelAnim)) PlayOverIdle(name, isLoop, speed);
        else skeleton?.Play(ActionTrack, name, isLoop);
    }

    static bool IsSet(string animation) => animation is not (None or "");

    void MyHarm(NFHarmEvent harm)
    {
        if (!harm.IsHeavy || !IsSet(getHitAnim)) return;
        // A requested animation on this track gives way to the hit.
        skeleton?.Clear(ActionTrack);
        PlayOverIdle(getHitAnim, loop: false, speed: 1);
    }

    void PlayOverIdle(string name, bool loop, float speed)
    {
        // The last entry with the name wins: a requested speed of 2 with a timeScale of 0.5 plays
        // at 1.
        if (animTimeScales.LastOrDefault(scale => scale.animName == name) is { } scale) speed *= scale.timeScale;
        skeleton?.Overlay(ActionTrack, name, loop)?.Speed = speed;
    }
}
