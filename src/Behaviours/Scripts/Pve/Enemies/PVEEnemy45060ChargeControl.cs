using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Carries out how a beetle guard's charge ended: it comes round again, is thrown back and digs itself home, or sinks into the ground.</summary>
[Needs(Result, Home, SharedCooldown)]
public sealed class PVEEnemy45060ChargeControl : UnitScript<NFEnemy>
{
    /// <summary>How the charge ended, as the trees tell: 0 when there is nothing to do, 1 it went through, -1 it was thrown back, -2 it sinks.</summary>
    const string Result = "冲锋结果";

    /// <summary>Where it was before, and the seconds until it may charge again.</summary>
    const string Home = "冲锋前位置", SharedCooldown = "公共CD";

    const int Track = 10;
    const float Rest = 3, ReturnFrom = 25, ReturnHeight = 5, ReturnSpeed = 3, FallAcceleration = 10, Lowest = -2, RiseSpeed = 5;

    /// <summary>Control forces in a charge's aftermath and otherwise.</summary>
    const float Rigid = 9999, Usual = 99;

    Skeleton rig = null!;

    protected override void Wake() => rig = Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected override void Begin()
    {
        Depth = 0;
        Run(Nested.Steps(Follow()));
    }

    /// <summary>The height of the body over its place.</summary>
    float Depth
    {
        get => rig.Transform.LocalPosition.Y;
        set => rig.Transform.SetLocalPosY(value);
    }

    IEnumerator Follow()
    {
        while (true)
        {
            yield return null;
            switch (Need<int>(Result))
            {
                case 1:
                    yield return ComeBack(Need<Vector3>(Home));
                    Reset();
                    break;
                case -1:
                    yield return BeThrown(Need<Vector3>(Home));
                    Reset();
                    break;
                case -2:
                    Depth = Lowest;
                    break;
            }
        }
    }

    IEnumerator ComeBack(Vector3 home)
    {
        SetForces(Rigid, Rigid);
        unit.trans!.UseLimitBounds = false;
        rig.Play(Track, "Skill1_2", loop: true);
        unit.trans.SetSpeed(0, 0);
        unit.PlaceAt(new(ReturnFrom, home.Y + ReturnHeight, 0));
        while (unit.Transform.Position.X > home.X)
        {
            var way = ReturnSpeed * (home - unit.Transform.Position).Unit();
            unit.trans.SetTargetSpeed(way.X, way.Y);
            yield return null;
            Rise();
        }
        unit.trans.SetTargetSpeed(0, 0);
        yield return Land();
    }

    IEnumerator BeThrown(Vector3 home)
    {
        SetForces(Rigid, Rigid);
        Halt();
        rig.Play(Track, "Gethit1");
        rig.Queue(Track, "jump", loop: true);
        unit.team!.CheckStage(unit.Transform.Position, .3f, out var ground);
        var speed = 0f;
        while (ground.Max.Y < unit.Transform.Position.Y)
        {
            speed -= FallAcceleration * QelFixedUpdateManager.deltaTime;
            unit.PlaceAt(unit.Transform.Position.AddY(speed * QelFixedUpdateManager.deltaTime));
            Halt();
            Rise();
            yield return null;
        }
        yield return Land();
        yield return Play("ground_in");
        unit.PlaceAt(home);
        yield return Play("ground_out");
    }

    IEnumerator Land()
    {
        Depth = 0;
        yield return Play("To ground");
    }

    IEnumerator Play(string animation)
    {
        var playback = rig.Play(Track, animation);
        for (var left = playback?.Animation?.Duration ?? 0; left > 0; left -= QelFixedUpdateManager.deltaTime) yield return null;
        rig.Clear(Track);
    }

    void Halt()
    {
        unit.trans!.SetTargetSpeed(0, 0);
        unit.trans.SetSpeed(0, 0);
    }

    void Rise() => Depth = MathF.Min(Depth + RiseSpeed * QelFixedUpdateManager.deltaTime, 0);

    void Reset()
    {
        SetForces(Usual, 0);
        unit.SetP(Result, 0);
        unit.SetP(SharedCooldown, Rest);
        unit.trans!.UseLimitBounds = true;
    }

    void SetForces(float x, float y)
    {
        unit.trans!.SetControlForceX(x);
        unit.trans.SetControlForceY(y);
    }
}
