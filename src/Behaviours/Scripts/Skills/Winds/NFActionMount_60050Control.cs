using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A whirl that travels along its facing. It lifts light units and throws them out at its top, and pushes heavy ones aside.</summary>
[Needs("飞行速度", "force", "最大作用时间")]
public sealed class NFActionMount_60050Control : WindScript
{
    const float Depth = 5, ControlForce = 100;

    /// <summary>How a lifted unit spins round the whirl and tilts upright, in degrees a second.</summary>
    const float SpinSpeed = 600, TiltSpeed = 90;

    /// <summary>How it rises and nears the centre, in world units a second.</summary>
    const float RiseSpeed = 3, CentringSpeed = 1;

    /// <summary>World units from the centre, where it starts, comes to rest and is thrown out.</summary>
    const float StartRadius = 2, CoreRadius = .3f, ReleaseHeight = 2;

    const float ThrowSpeed = 8, ThrowTime = .35f, ThrowEndShare = .3f, PressDown = 3;

    record struct Pushed(NFUnitInfo Record, float Direction, float Seconds = 0);

    /// <summary>Units already lifted; each is lifted only once per whirl.</summary>
    readonly HashSet<NFUnitInfo> allMassUnits = [];

    readonly List<Pushed> highMassUnits = [];

    /// <summary>The sign of rotations, which are mirrored on the right side.</summary>
    int Mirror => unit.team?.type == TeamType.Right ? -1 : 1;

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += Enter;
        unit.OnCollideTriggerLeave += contact => highMassUnits.RemoveAll(pushed => pushed.Record.unit == contact.target);
    }

    protected override void Begin()
    {
        base.Begin();
        unit.Transform.SetPosZ(ViewDepth.Towards(Depth));
        Run(MainTask());
    }

    protected override void End()
    {
        allMassUnits.Clear();
        highMassUnits.Clear();
    }

    void Enter(NFCollideEvent contact)
    {
        var target = contact.target!;
        if (!Life.Alive || target.tags!.HasTag(Windproof) || !allMassUnits.Add(target.GetInfo()!) || target.trans is not { } motion) return;
        motion.AddImpulse(0, 0);
        var mass = target.GetDefP("mass", -1f);
        if (mass > limitMass) highMassUnits.Add(new(target.GetInfo()!, SideOf(target)));
        else if (mass >= 0) target.Life.Run(target, LowMassUnitTask(target, motion, unit.GetInfo()!));
    }

    IEnumerator MainTask()
    {
        // The motion component starts after the scripts.
        yield return null;
        var velocity = unit.Transform.Right.XY() * Need<float>("飞行速度");
        unit.trans?.SetControlForceX(ControlForce);
        unit.trans?.SetControlForceY(ControlForce);
        unit.trans?.SetTargetSpeed(velocity.X, velocity.Y);
        var step = QelFixedUpdateManager.deltaTime;
        var push = Need<float>("force") * step;
        var longest = Need<float>("最大作用时间");
        for (var time = unit.GetDefP("time", 0f); time > 0; time -= step)
        {
            for (var i = 0; i < highMassUnits.Count; i++)
            {
                var pushed = highMassUnits[i];
                if (pushed.Seconds >= longest || pushed.Record is not { destroyed: false, unit: { } target }) continue;
                highMassUnits[i] = pushed with { Seconds = pushed.Seconds + step };
                target.trans!.AddImpulse(push * pushed.Direction, 0, openG: true);
                target.trans.AddImpulse(0, push * MathF.Abs(Flatness(target)), openG: true);
            }
            yield return null;
        }
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }

    /// <summary>Runs on the lifted unit. It isn't made a child of the whirl, which may go back to its pool first.</summary>
    IEnumerator LowMassUnitTask(NFUnit target, NFTransform motion, NFUnitInfo whirl)
    {
        var thaw = Override(target, NFUnit.StatusType.FROZEN, true);
        motion.useGravity = false;
        // Being frozen doesn't stop a projectile.
        motion.SetSpeed(0, 0);
        var upright = target.Transform.Rotation;
        var offset = (target.Transform.Position - whirl.heartPosition).SetZ(-StartRadius);
        var tilt = target is NFArrow ? -VectorTool.GetAngle(target.Transform.Right) : 0;
        if (tilt < -90) tilt += 360;
        var step = QelFixedUpdateManager.deltaTime;
        var turn = Mirror * SpinSpeed * step;
        for (var spin = SpinSpeed * step; offset.Y <= ReleaseHeight; spin += SpinSpeed * step)
        {
            yield return null;
            offset = offset.Rotate(turn, Vector3.UnitY);
            offset = new(Centred(offset.X), offset.Y + RiseSpeed * step, Centred(offset.Z));
            tilt += MathF.Sign(90 - tilt) * TiltSpeed * step;
            target.PlaceAt((whirl.heartPosition + offset).SetZ(0));
            target.Transform.WorldAngles = new(0, spin, tilt);
        }
        thaw();
        var direction = target.Transform.Right.XY();
        // Only a projectile turns itself back into the plane.
        if (target is not NFArrow) target.Transform.Rotation = upright;
        if (target.info.GetVal("speedrate", 0f) > 1) target.SetP("speedrate", 1f);
        target.Life.Run(target, ThrowTask(motion, direction));

        float Centred(float distance) => MathF.Abs(distance) > CoreRadius ? distance - MathF.Sign(distance) * CentringSpeed * step : distance;
    }

    static IEnumerator ThrowTask(NFTransform motion, Vector2 direction)
    {
        for (var time = 0f; time < ThrowTime; time += QelFixedUpdateManager.deltaTime)
        {
            var velocity = direction * ThrowSpeed * float.Lerp(1, ThrowEndShare, time / ThrowTime);
            motion.SetSpeed(velocity.X, velocity.Y);
            yield return null;
        }
        motion.useGravity = true;
        while (motion.unit.GetInfo() is { destroyed: false })
        {
            motion.AddImpulse(0, -PressDown);
            yield return null;
        }
    }
}
