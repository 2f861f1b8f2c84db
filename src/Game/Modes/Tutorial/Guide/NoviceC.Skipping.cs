namespace Keepfall.Game;

/// <summary>The button that skips the guide, and its question.</summary>
public sealed partial class NoviceC
{
    /// <summary>The button and the shade behind it.</summary>
    public SceneObject pass = null!;

    public UiRect passBtn = null!;

    public SceneObject skipQuestion = null!;
    public Button stayBtn = null!, stayAside = null!, skipBtn = null!;

    Action? ownSkip;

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

    /// <summary>Moves it below the buttons that a screen has in the same corner, and leaves those their full light.</summary>
    public void LowerPassButton(float by)
    {
        passBtn.AnchoredPosition = passBtn.AnchoredPosition.AddY(-by);
        pass.Get<Image>()!.Enabled = false;
    }

    /// <summary>The fight waits for the answer.</summary>
    public void AskToSkip(Action skip)
    {
        var wasRunning = QelFixedUpdateManager.current is { newGuiderTimeScale: > 0 };
        Novice.PauseGame();
        skipQuestion.Active = true;
        Answer(stayBtn, Stay);
        Answer(stayAside, Stay);
        Answer(skipBtn, skip);

        void Stay()
        {
            skipQuestion.Active = false;
            if (wasRunning) Novice.ContinueGame();
        }

        static void Answer(Button button, Action with)
        {
            button.ForgetClicked();
            button.Clicked += with;
        }
    }
}
