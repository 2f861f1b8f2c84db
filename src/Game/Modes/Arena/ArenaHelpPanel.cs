/*
 * Shows and hides a help text by fading its canvas group, which blocks raycasts only from Open
 * until HelpCloseClick.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A help text that fades in, as high as its words.</summary>
public sealed class ArenaHelpPanel : Component
{
    const float FadeTime = .4f;

    public Button helpCloseButton = null!;
    public Label helpText = null!;
    public UiRect helpPanel = null!;
    public CanvasGroup helpCanvasGroup = null!;

    public void Open(string message)
    {
        helpText.Text = message;
        // A shrink from an earlier close may still be waiting or running, and would zoom the
        // reopened panel down to .01.
        helpPanel.StopTweens();
        helpPanel.FlushSize();
        helpPanel.LocalScale = Vector3.One;
        helpCanvasGroup.BlocksRaycasts = true;
        helpCanvasGroup.Tween(Prop.GroupAlpha, 1, FadeTime);
    }

    public void HelpCloseClick()
    {
        ZSoundTool.PlaySound("Form_Close");
        helpCanvasGroup.BlocksRaycasts = false;
        helpCanvasGroup.Tween(Prop.GroupAlpha, 0, FadeTime);
        // Waits out the fade, so the panel shrinks once it is invisible; Open sets the scale back
        // to one.
        helpPanel.Tween(Prop.Zoom, .01f, .2f).With(Ease.QuartOut).After(FadeTime);
    }

    protected override void OnWake()
    {
        helpCloseButton.Clicked += HelpCloseClick;
        helpCanvasGroup.Alpha = 0;
        helpCanvasGroup.BlocksRaycasts = false;
    }
}
