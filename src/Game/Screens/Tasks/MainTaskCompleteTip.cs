using System.Collections;

namespace Keepfall.Game;

/// <summary>A ribbon that says that a main task is done, and fades.</summary>
public sealed class MainTaskCompleteTip : Component
{
    const float FadeTime = .5f;

    public CanvasGroup dialog = null!;

    /// <param name="keepTime">Seconds before it fades.</param>
    public void Load(float keepTime) => StartRoutine(Show(keepTime));

    IEnumerator Show(float keepTime)
    {
        dialog.Alpha = 1;
        yield return new WaitSeconds(keepTime);
        yield return dialog.Tween(Prop.GroupAlpha, 0, FadeTime);
        Object.Destroy();
    }
}
