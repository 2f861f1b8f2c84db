/*
 * Open picks a title and up to two blocks of text from a table by number. The same class serves as
 * a lasting part of the login screen and as a separate dialog, and the flag given to Open decides
 * what closing does.
 */
namespace Keepfall.Game;

/// <summary>Shows one of the legal texts.</summary>
public sealed class XieYiDialog : Component
{
    public const int Terms = 1, Privacy = 2, AgeNotice = 3;

    static readonly Dictionary<int, (string Title, string First, string Second)> texts = new()
    {
        [Terms] = ("用户协议", LegalTexts.Terms, LegalTexts.TermsContinued),
        [Privacy] = ("隐私政策", LegalTexts.Privacy, ""),
        [AgeNotice] = ("提示说明", LegalTexts.AgeNotice, ""),
    };

    public Label tip = null!, label = null!, label2 = null!;
    public CanvasGroup dialog = null!;
    public ScrollView scrollView = null!;

    /// <summary>The dialog is part of the login screen, so closing only hides it.</summary>
    bool myIsLoginWidge;

    public void Open(bool isLoginWidge, int Xieyi)
    {
        myIsLoginWidge = isLoginWidge;
        if (isLoginWidge) ZSoundTool.PlaySound("Panel_Open");
        Object.Active = true;
        dialog.FadeIn(.5f);
        // An unknown number leaves the labels as they were.
        if (texts.TryGetValue(Xieyi, out var text)) (tip.Text, label.Text, label2.Text) = text;
        // Back to the top, since a reused dialog would keep the place where the last text was
        // left.
        scrollView.Content.AnchoredPosition = default;
    }

    public void OnClickCloseBtn()
    {
        Object.Active = false;
        if (myIsLoginWidge) return;
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }
}
