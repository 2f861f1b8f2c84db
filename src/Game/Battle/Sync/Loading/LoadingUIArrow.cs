using System.Numerics;

namespace Keepfall.Game;

/// <summary>Two arrows that fly at each other as a slider fills, meet, and tumble to the ground.</summary>
public sealed class LoadingUIArrow : Component
{
    public Slider slider = null!;
    public Transform arrow1 = null!, arrow2 = null!;
    public Transform arrow1StartTrans = null!, arrow2StartTrans = null!;
    public Transform centerTrans1 = null!, centerTrans2 = null!;
    public Transform arrow1BaseTrans = null!, arrow2BaseTrans = null!;

    /// <summary>The slider values at which they meet and at which they land.</summary>
    public float changeTypeTime1 = .6f, changeTypeTime2 = .9f;

    /// <summary>Degrees that they turn while they fall.</summary>
    public float rotateAngle = 100;

    protected override void OnEnable()
    {
        foreach (var (arrow, start) in (ReadOnlySpan<(Transform, Transform)>)[(arrow1, arrow1StartTrans), (arrow2, arrow2StartTrans)])
        {
            arrow.Position = start.Position;
            arrow.LocalRotation = start.LocalRotation;
        }
    }

    protected override void OnFrame()
    {
        Move(arrow1, arrow1StartTrans.Position, centerTrans1.Position, arrow1BaseTrans.Position, 180);
        Move(arrow2, arrow2StartTrans.Position, centerTrans2.Position, arrow2BaseTrans.Position, 0);
    }

    void Move(Transform arrow, Vector3 start, Vector3 centre, Vector3 ground, float angle)
    {
        // A fast load skips values; the arrows still end on the ground.
        var value = MathF.Min(slider.Part, changeTypeTime2);
        if (value < changeTypeTime1) arrow.Position = Vector3.Lerp(start, centre, value / changeTypeTime1);
        else
        {
            var share = (value - changeTypeTime1) / (changeTypeTime2 - changeTypeTime1);
            var fallen = MathF.Pow(share, .8f);
            arrow.Position = new(float.Lerp(ground.X, centre.X, 1 - share * share), float.Lerp(centre.Y, ground.Y, fallen), arrow.Position.Z);
            angle -= fallen * rotateAngle;
        }
        arrow.LocalAngles = new(0, 0, angle);
    }
}
