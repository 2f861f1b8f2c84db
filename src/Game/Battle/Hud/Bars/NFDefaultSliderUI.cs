/*
 * Polls the value callbacks each frame and hides the bar by alpha, which leaves its routine
 * running.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A plain bar. It ignores replacements.</summary>
public class NFDefaultSliderUI : NFBaseSliderUI
{
    public Slider slider = null!;
    public CanvasGroup alphaGroup = null!;

    /// <summary>
    /// Stays invisible until the routine's first pass.
    /// </summary>
    protected override void OnWake() => alphaGroup.Alpha = 0;

    protected override IEnumerator RunTask()
    {
        while (true)
        {
            slider.Value = Share(GetCurrentValueFunc!(), GetMaxValueFunc!());
            alphaGroup.Alpha = Visable ? 1 : 0;
            yield return null;
        }
    }
}
