using System.Numerics;

namespace Keepfall.Game;

/// <summary>The snail's entrance, flinch and death, the pace of its animations and the aim of its gun.</summary>
[Needs(HasTarget, Direction, "speedrate")]
public sealed class NFActionMount_50010Anim : NFDestoryAnim<NFServant>
{
    const string HasTarget = "存在目标", Direction = "方向";

    public StateAnimator anim = null!;

    /// <summary>Seconds by which the death delays the unit's final stop.</summary>
    public float desTime;

    /// <summary>Takes the world angles in "方向".</summary>
    public Transform? rotateTrans;

    float speedrate = 1;

    public override void Init()
    {
        base.Init();
        speedrate = unit.GetDefP("speedrate", 0f, noSec: true);
        rotateTrans?.LocalAngles = Vector3.Zero;
        Play("appear");
    }

    protected override void Wake() => unit.OnHarm += MyHarm;

    protected override void Begin() => EachStep(KeepPace);

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        anim.Speed = 1;
        Play("death");
        HoldFor(desTime);
    }

    protected override void OnLateFrame()
    {
        if (!Life.Alive) return;
        var angles = Need<Vector3>(Direction);
        if (angles != Vector3.Zero) rotateTrans?.WorldAngles = angles;
    }

    void KeepPace()
    {
        if (speedrate > 0 && !unit.GetStatusP<bool>(NFUnit.StatusType.STOPANIM)) anim.Speed = unit.GetDefP("speedrate", 0f) / speedrate;
    }

    void MyHarm(NFHarmEvent harm)
    {
        if (Life.Alive && !harm.IsSelfHarm && !Need<bool>(HasTarget)) Play("gethit");
    }

    /// <summary>Plays a state on the first layer that has it.</summary>
    void Play(string state)
    {
        for (var layer = 0; layer < anim.LayerCount; layer++)
            if (anim.Go(state, layer)) return;
    }
}
