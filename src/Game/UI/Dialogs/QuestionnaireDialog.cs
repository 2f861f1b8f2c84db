namespace Keepfall.Game;

/// <summary>The frame of a questionnaire. Closing only deactivates it.</summary>
public sealed class QuestionnaireDialog : Component
{
    public Button closeBtn = null!;

    public void OnClickCloseBtn()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Active = false;
    }

    protected override void OnStart() => closeBtn.Clicked += OnClickCloseBtn;
}
