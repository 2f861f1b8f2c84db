using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws a sagging chain from the hero's heart to the blade. It bursts when another unit destroys the blade.</summary>
[Needs("前进完成")]
public sealed class NFActionMount_30260CreatLianzi : UnitScript
{
    /// <summary>World units from link to link.</summary>
    const float perDis = .8f;

    /// <summary>How far the control point hangs down in a chain of <see cref="SagLength"/>: when thrown, at the turn, and at the end.</summary>
    const float ThrowSag = -1.5f, TurnSag = -1.9f, ReturnSag = -.2f, SagLength = 15;

    const int Samples = 100;

    /// <summary>One link; its first child has the sprite.</summary>
    public Template lianzi = null!;

    readonly ChainLinks links = new();

    /// <summary>The point of a quadratic curve; times beyond <paramref name="allTime"/> extrapolate.</summary>
    public static Vector3 BezierPos(float time, Vector3 start, Vector3 control, Vector3 end, float allTime)
    {
        var t = time / allTime;
        return (1 - t) * (1 - t) * start + 2 * t * (1 - t) * control + t * t * end;
    }

    protected override void Begin() => RunFrames(BezierTask());

    protected override void Die(NFDestroyEvent? e)
    {
        if (e is not null && e.from != e.target) links.Burst(shrinks: false);
    }

    protected override void End() => links.Clear();

    static float LengthOf(Vector3 start, Vector3 control, Vector3 end)
    {
        var length = 0f;
        var piece = 0f;
        var last = start;
        for (var i = 1; i < Samples; i++)
        {
            var point = BezierPos(i, start, control, end, Samples);
            length += piece = Vector3.Distance(last, point);
            last = point;
        }
        // The samples stop one piece short of the end, and the last link ends at the blade.
        return length + piece - perDis;
    }

    IEnumerator BezierTask()
    {
        var tempHigh = ThrowSag;
        while (true)
        {
            yield return null;
            var returning = Need<bool>("前进完成");
            if (returning && tempHigh >= 0) tempHigh = TurnSag;
            else if (tempHigh < (returning ? ReturnSag : 0)) tempHigh += Time.Delta;
            var end = unit.Transform.Position;
            // A blade that waits hidden for the other client's destroy record has no chain.
            var start = unit.GetInfo()!.hidden ? end : unit.createrBase?.unit.Live()?.heart!.Position ?? end;
            Lay(start, ((start + end) / 2).AddY(tempHigh * Vector3.Distance(start, end) / SagLength), end);
        }
    }

    void Lay(Vector3 start, Vector3 control, Vector3 end)
    {
        var length = LengthOf(start, control, end);
        var shown = links.Show((int)MathF.Ceiling(length / perDis), lianzi, NFFight.current?.Object);
        for (var i = 0; i < shown.Length; i++)
        {
            var at = BezierPos(perDis * i, start, control, end, length);
            var ahead = BezierPos(perDis * (i + 1), start, control, end, length) - at;
            shown[i].Transform.Position = at;
            shown[i].Transform.WorldAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(ahead.Y, ahead.X)));
        }
    }
}
