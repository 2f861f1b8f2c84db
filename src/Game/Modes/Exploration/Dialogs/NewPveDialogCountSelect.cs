/*
 * OpenDialog sets the card and the bounds, the buttons change the number, and confirming passes it
 * to onSubmit before the dialog closes.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Asks how many fragments of one card to stake.</summary>
public sealed class NewPveDialogCountSelect : OnceDialog
{
    public AwardTemp selectSynthesisAwardTemp = null!;
    public ChangeNumPanel countInput = null!;

    public event QelEvent<int>? onSubmit;

    /// <param name="maxCount">The most that one stake may have.</param>
    public static NewPveDialogCountSelect? OpenDialog(Fragments held, int maxCount)
    {
        var dialog = Ui.Open<NewPveDialogCountSelect>();
        dialog?.Load(held, maxCount);
        return dialog;
    }

    public void ClickMinCount() => countInput.Set(1);

    /// <summary>
    /// Relies on countInput to cut this down to the upper bound from Load.
    /// </summary>
    public void ClickMaxCount() => countInput.Set(int.MaxValue);

    public void ClickConfirm()
    {
        onSubmit?.Invoke(countInput.currentNum);
        Close();
    }

    void Load(Fragments held, int maxCount)
    {
        selectSynthesisAwardTemp.Load(held.AsPrize(), showCount: true);
        // With 7 fragments held and a maxCount of 5, the upper bound is 5.
        countInput.Load(Math.Min(maxCount, held.Count), 1, setCurrent: true);
        FadeIn();
    }
}
