/*
 * Shows one prize of the wheel; TurntableModel places it with Show, marks past wins with SetMask,
 * and calls Blink when the pointer arrives.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A sector of the wheel. Its prize stays upright.</summary>
public sealed class TurntableModelAward : Component
{
    public Transform upright = null!;
    public Image icon = null!;
    public Label count = null!;
    public SceneObject won = null!, tick = null!, hit = null!;

    /// <param name="angle">Degrees, clockwise from the top.</param>
    public void Show(Prize prize, float angle)
    {
        // The two turns cancel out: the third of eight prizes gets 90, so the sector turns by -90
        // and its contents by 90.
        Prop.Angle.Set(Transform, -angle);
        Prop.Angle.Set(upright, angle);
        icon.Sprite = ZResTool.GetToolIcon(prize.itemId);
        count.Text = "x" + prize.count;
    }

    public void SetMask(bool show) => won.Active = tick.Active = show;

    public Routine Blink() => StartRoutine(BlinkTask());

    IEnumerator BlinkTask()
    {
        ZSoundTool.PlaySound("Item_Get");
        // An even number of flips leaves hit as it began, after about .72 seconds.
        for (var change = 0; change < 6; change++)
        {
            hit.Active = !hit.Active;
            yield return new WaitSeconds(.12f);
        }
        SetMask(true);
    }
}
