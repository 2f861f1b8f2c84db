using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows a servant that winds up, flies at a foe and comes back. Its trees publish the phase as flags of the unit.</summary>
[Needs(TopReadySpeed, Entered)]
public abstract class RaiderAnim : UnitScript<NFServant>
{
    const string TopReadySpeed = "预备动画加速最大值", Entered = "入场完成";

    /// <summary>What each step of the wind-up adds to the speed of the animation.</summary>
    const float SpeedUp = .1f;

    Vector3 lastPosition;
    float readySpeed, maxReadySpeed;
    bool entered;

    protected Skeleton skeletonAnimation { get; private set; } = null!;

    /// <summary>How far the servant has moved since the last step.</summary>
    protected Vector3 Motion => Transform.Position - lastPosition;

    protected sealed override void Wake() => skeletonAnimation = Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected sealed override void Begin()
    {
        skeletonAnimation.ClearAll();
        skeletonAnimation.Speed = 1;
        readySpeed = 1;
        maxReadySpeed = Need<float>(TopReadySpeed, noSec: true);
        entered = false;
        Run(CheckTask());
    }

    /// <summary>Starts the first animations, and waits for as long as the servant needs before its steps.</summary>
    protected abstract IEnumerable Appear();

    protected abstract void Step();

    protected bool Flag(string key) => Need<bool>(key, noSec: true);

    /// <summary>Whether the entrance had finished by the last step.</summary>
    protected bool HasEntered()
    {
        if (entered) return true;
        entered = Flag(Entered);
        return false;
    }

    /// <summary>Speeds the rig up while the flag is set, a step late. Returns the flag.</summary>
    protected bool WindUp(string key)
    {
        var winding = Flag(key);
        skeletonAnimation.Speed = readySpeed;
        readySpeed = winding ? MathF.Max(1, MathF.Min(readySpeed + SpeedUp, maxReadySpeed)) : 1;
        return winding;
    }

    protected void FaceByTeam() => Face(unit.team?.type == TeamType.Left);

    protected void FaceByMotion() => Face(Motion.X == 0 ? unit.team?.type == TeamType.Left : Motion.X > 0);

    void Face(bool right) => Transform.Right = right ? Vector3.UnitX : -Vector3.UnitX;

    IEnumerator CheckTask()
    {
        foreach (var wait in Appear()) yield return wait;
        while (true)
        {
            lastPosition = Transform.Position;
            yield return null;
            Step();
        }
    }
}
