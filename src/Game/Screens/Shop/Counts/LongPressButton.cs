namespace Keepfall.Game;

/// <summary>The plus or minus of the <see cref="CommonLongPressButGroup"/> above it.</summary>
public sealed class LongPressButton : Button
{
    public bool isAdd;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Object.FindAbove<CommonLongPressButGroup>()?.PointDown(isAdd);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        Object.FindAbove<CommonLongPressButGroup>()?.PointUp(isAdd);
    }
}
