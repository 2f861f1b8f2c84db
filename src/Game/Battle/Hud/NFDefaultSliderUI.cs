/*
 * Refreshes a slider and its visibility each frame from the functions given to the base class.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A plain bar.</summary>
public sealed class NFDefaultSliderUI : NFBaseSliderUI
{
    public Slider slider = null!;
    public CanvasGroup alphaGroup = null!;

    protected override IEnumerator RunTask()
    {
        while (true)
        {
            // Both functions must be set before the routine starts, since its first step calls
            // them.
            slider.Value = Math.Clamp(GetCurrentValueFunc!() / GetMaxValueFunc!(), 0, 1);
            alphaGroup.Alpha = Visable ? 1 : 0;
            yield return null;
        }
    }
}
