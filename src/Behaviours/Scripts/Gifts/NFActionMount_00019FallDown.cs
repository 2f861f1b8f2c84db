using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Throws the unit along an arc to "目标位置", and lets it fall until it lies on a castle. Both clients move it alike.</summary>
[Needs("目标位置")]
public sealed class NFActionMount_00019FallDown : UnitScript
{
    const int WaitSteps = 5;
    const float ArcSeconds = 1.3f, ArcLift = 3, MinReach = .3f;

    /// <summary>Half the width of the gap between the castles, where nothing catches it.</summary>
    const float Gap = 5.55f;

    /// <summary>Direction in degrees and size of the speed that is added to the arc. Speeds are world units in a tenth of a second.</summary>
    public int minAngle = 20;

    public float minLength = 3;

    /// <summary>Loss of upward speed in a tenth of a second.</summary>
    public float G = .8f;

    /// <summary>Lands on the opposing side's castle.</summary>
    public bool otherTeam;

    Vector3 nowSpeed;

    protected override string WithoutUnit => "servant==null";

    protected override void Begin()
    {
        nowSpeed = new Vector3(minLength, 0, 0).Rotate(minAngle, Vector3.UnitZ);
        Run(MyFixedTask());
    }

    IEnumerator MyFixedTask()
    {
        for (var step = 0; step < WaitSteps; step++) yield return null;
        if ((otherTeam ? unit.team?.other : unit.team) is not { } side) yield break;
        var (start, end) = (Transform.Position, Need<Vector3>("目标位置"));
        var control = ((start + end) / 2).AddY(ArcLift);
        var flightTime = 0f;
        for (var landed = false; ; landed = MovedownUpdate(side))
        {
            yield return null;
            if (landed) continue;
            var last = Curve(flightTime);
            flightTime += QelFixedUpdateManager.deltaTime;
            Transform.Position += Curve(flightTime) - last;
        }

        Vector3 Curve(float time) =>
            Vector3.Lerp(Vector3.Lerp(start, control, time / ArcSeconds), Vector3.Lerp(control, end, time / ArcSeconds), time / ArcSeconds);
    }

    /// <summary>True while it lies on a platform.</summary>
    bool MovedownUpdate(NFTeam side)
    {
        var tenths = QelFixedUpdateManager.deltaTime * 10;
        var reach = MathF.Max(-nowSpeed.Y * tenths, MinReach);
        var at = Transform.Position;
        side.CheckStage(at, reach, out var floor);
        if (nowSpeed.Y <= 0 && MathF.Abs(at.Y - floor.Max.Y) < 2 * reach && MathF.Abs(at.X) > Gap)
        {
            nowSpeed = default;
            Transform.Position = at.SetY(floor.Max.Y);
            return true;
        }
        nowSpeed.Y -= G * tenths;
        Transform.Position = at + nowSpeed * tenths;
        return false;
    }
}
