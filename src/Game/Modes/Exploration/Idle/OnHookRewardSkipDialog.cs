/*
 * Fills its labels from a single language text when it wakes, and leads to the idle chest on
 * confirmation, while the other buttons only close it.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Tells at home that the idle chest is full, and leads to it.</summary>
public sealed class OnHookRewardSkipDialog : DialogBase<OnHookRewardSkipDialog>
{
    const int Texts = 977;

    public Label title = null!, content = null!, confirmButText = null!, cancelButText = null!;
    public Button confirmBut = null!, maskBut = null!, closeBut = null!, cancelBut = null!;

    public static void OpenOnHookRewardSkipDialog() => Next()?.Load();

    protected override void OnWake()
    {
        // The text must have exactly four parts between bars; with any other number the labels
        // keep what they had.
        if (Language.Get(Texts).Split('|') is [var name, var text, var yes, var no])
            (title.Text, content.Text, confirmButText.Text, cancelButText.Text) = (name, text, yes, no);
        confirmBut.AddListener(GoToChest, UISoundType.点击按钮);
        foreach (var button in (ReadOnlySpan<Button>)[maskBut, closeBut, cancelBut]) button.AddListener(Close, UISoundType.点击按钮);
    }

    void GoToChest()
    {
        Close();
        // The goal travels as its number in text form, not as its name.
        Ui.SkipWidget(SystemType.关卡, $"{(int)PveGoal.IdleChest}");
    }
}
