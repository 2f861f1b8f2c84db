/*
 * Splits one translated sentence at each '|' into the text before the price, the price and the
 * text after it, so that the icon can stand between the labels. Open fills the labels, wires both
 * buttons and fades the dialog in.
 */
namespace Keepfall.Game;

/// <summary>Asks before a hero or skin is paid for, with the currency's icon inside the sentence.</summary>
public sealed class HeroUnlockConfirmDialog : OnceDialog
{
    const int HeroText = 137, SkinText = 142;

    public Label fristText = null!, toolCountText = null!, lastText = null!;
    public Image toolIcon = null!;
    public Button confirmBut = null!, cancelBut = null!;

    public void Open(string name, int needCount, HeroStateBut.UnlockType unlockType, bool isUnlockHero, Action? action)
    {
        var parts = Language.Get(isUnlockHero ? HeroText : SkinText, needCount, name).Split('|');
        fristText.Text = parts[0];
        // A translation with fewer than three pieces leaves the later labels empty instead of
        // throwing.
        toolCountText.Text = parts.ElementAtOrDefault(1) ?? "";
        lastText.Text = parts.ElementAtOrDefault(2) ?? "";
        toolIcon.Sprite = ZResTool.GetUserFieldSmallIcon(ZUserData.HeroUnlockTypeToFieldType(unlockType));
        cancelBut.Clicked += Close;
        confirmBut.Clicked += () =>
        {
            Close();
            action?.Invoke();
        };
        FadeIn();
    }
}
