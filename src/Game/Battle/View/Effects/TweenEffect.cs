using System.Numerics;

namespace Keepfall.Game;

/// <summary>Scales and moves its own object, and ends when both are done. With both times 0 it lasts until it is stopped.</summary>
public sealed class TweenEffect : FightEffect
{
    Vector3 moved;
    float time;

    public float sizeChangeTime;

    /// <summary>The scale at the start (x) and at the end (y).</summary>
    public Vector2 changeSizeValue = Vector2.One;

    public KeyedCurve? sizeChangeCurve;
    public float offsetChangeTime;

    /// <summary>World units.</summary>
    public Vector2 changeOffsetValue;

    public KeyedCurve? offsetChangeCurve;

    public override void MyStart()
    {
        base.MyStart();
        Object.Active = true;
        time = 0;
        moved = Vector3.Zero;
        Pose();
    }

    /// <summary>For a button in the studio.</summary>
    public void Test() => MyStart();

    public override void MyStop()
    {
        End();
        Object.Active = false;
    }

    protected override void OnFrame()
    {
        var duration = MathF.Max(sizeChangeTime, offsetChangeTime);
        if (!effectActive || duration <= 0) return;
        time += Time.Delta;
        Pose();
        if (time >= duration) MyStop();
    }

    void Pose()
    {
        if (sizeChangeTime > 0) Transform.LocalScale = new(float.Lerp(changeSizeValue.X, changeSizeValue.Y, Progress(sizeChangeCurve, sizeChangeTime)));
        if (offsetChangeTime <= 0) return;
        var offset = changeOffsetValue.WithZ() * Progress(offsetChangeCurve, offsetChangeTime);
        Transform.Position += offset - moved;
        moved = offset;
    }

    float Progress(KeyedCurve? curve, float seconds)
    {
        var share = MathF.Min(1, time / seconds);
        return curve?.At(share) ?? share;
    }
}
