namespace Keepfall.Game;

/// <summary>The button that skips the guide, and its question.</summary>
public sealed partial class NoviceC
{
    /// <summary>Canvas units that the buttons of a fight and the counters of a screen take.</summary>
    const float TopButtons = 88;

    /// <summary>Where the button hangs.</summary>
    public SceneObject pass = null!;

    public UiRect passBtn = null!;

    public SceneObject skipQuestion = null!;
    public Button stayBtn = null!, stayAside = null!, skipBtn = null!;

    Action? ownSkip;
    GuideTarget? passArea;

    /// <summary>Canvas units from the screen's top.</summary>
    float lowered;

    public void Skip()
    {
        if (ownSkip is null) Novice.instance?.Skip();
        else ownSkip();
    }

    /// <param name="skip">What it does in a scene that isn't a guide.</param>
    public void ShowPassButton(Action? skip = null)
    {
        ownSkip = skip;
        pass.Active = true;
    }

    public void HidePassButton() => pass.Active = false;

    /// <summary>
    /// Lies below what most fights and screens have in the same corner, and below what the guide shows there. It goes while the player answers a dialog:
    /// Esc closes that.
    /// </summary>
    void MakeWay()
    {
        passBtn.Object.SetActiveWithCheck(Blocks || ZUITool.instance is not { } ui || ui.IsAllSCanvasHidden());
        var isCornerTaken = NFFight.current is null || CastleCoreWidget.instance is not null
            || GameWidget.instance is { gameTopUI.LocalScale.X: > 0, topTimeController.Object.ActiveInScene: true };
        var now = AreaOn(passArea ??= passBtn);
        var next = isCornerTaken ? TopButtons : 0;
        if (lit is { Shows: true } && litArea.Overlaps(now with { Y = now.Y + lowered - next })) next += TopButtons;
        if (next == lowered) return;
        passBtn.AnchoredPosition = passBtn.AnchoredPosition.AddY(lowered - next);
        lowered = next;
    }

    /// <summary>The fight waits for the answer, and so does the guide.</summary>
    public void AskToSkip(Action skip)
    {
        Time.Scale = 0;
        var goOn = Novice.instance!.Changes.Add(static () => Time.Scale = 1, outlivesFight: true);
        skipQuestion.Active = true;
        Answer(stayBtn, Stay);
        Answer(stayAside, Stay);
        Answer(skipBtn, skip);

        void Stay()
        {
            skipQuestion.Active = false;
            goOn();
        }

        static void Answer(Button button, Action with)
        {
            button.ForgetClicked();
            button.Clicked += with;
        }
    }
}
