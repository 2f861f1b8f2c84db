namespace Keepfall.Game;

/// <summary>Tells for a moment at how many rank points a building unlocks.</summary>
public sealed class MWUnlockTip : Component
{
    const float ShowTime = 1.5f;

    public Label text_cup = null!;

    public void Launch(int cup)
    {
        text_cup.Text = cup.ToString();
        ZSoundTool.PlaySound("Panel_Close");
        Object.Active = true;
        var group = Object.GetOrAdd<CanvasGroup>();
        group.FadeIn().WhenDone(() => group.FadeOut().After(ShowTime).WhenDone(() => Object.Active = false));
    }
}
