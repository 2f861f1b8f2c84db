/*
 * Fills one synthesis slot with the fragments and count that the player chooses. Opening lists the
 * candidates as tiles and restores the slot's present choice. Tile clicks, step buttons, typed
 * numbers and the all button go through Pick, which keeps the choice and redraws from it. The slot
 * changes only on confirming, and then the caller's action runs.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Chooses the fragments for a crucible, and how many.</summary>
public sealed class SynthesisSelectDialog : DialogBase<SynthesisSelectDialog>
{
    const int PickFirstText = 1365;

    public Template synthesisSelectItem = null!;
    public SceneObject synthesisSelectParent = null!, nothingToPick = null!, counter = null!;
    public InputField countSelectInputField = null!;
    public Label pickedName = null!;
    public Button confirmBut = null!, cancelBut = null!, allBut = null!;
    public CommonLongPressButGroup commonLongPressButGroup = null!;

    SynthesisItem slot = null!;
    Action? _closeAction;
    List<SynthesisSelectItem> _recordItems = [];
    Fragments? picked;
    int currentSelectCount;

    public static void OpenSynthesisSelectDialog(SynthesisItem slot, SynthesisItem other, Action closeAction) => Next()?._Open(slot, other, closeAction);

    protected override void OnWake()
    {
        confirmBut.Clicked += _ClickConfirm;
        cancelBut.Clicked += () =>
        {
            if (picked is null) Close();
            else Pick(null);
        };
        // A step that would bring the count below 1 drops the pick: at 1, a change of -1 passes
        // null and hides the counter.
        commonLongPressButGroup.Load(change => Pick(currentSelectCount + change >= 1 ? picked : null, currentSelectCount + change),
            GamePara.synthesisSelectFristTriggerTime, GamePara.synthesisSelectActionIntervalTime, GamePara.synthesisSelectLongPressChangeCount, 1);
        allBut.Clicked += () => Pick(picked, int.MaxValue);
        countSelectInputField.Ended += text => Pick(picked, int.TryParse(text, out var count) ? count : 1);
    }

    void _Open(SynthesisItem filling, SynthesisItem other, Action closeAction)
    {
        Load();
        slot = filling;
        _closeAction = closeAction;
        // The other slot decides the candidates. While it is empty, this slot's own fragments are
        // used with a count of 0, or null if both are empty.
        var candidates = Fragments.Beside(other.synthesisData ?? (slot.synthesisData is { } own ? own with { Count = 0 } : null));
        synthesisSelectParent.ResetChildrenCount(candidates.Count, () =>
        {
            var made = synthesisSelectItem.Create(synthesisSelectParent);
            made.Get<SynthesisSelectItem>()!.OnSelect += item => Pick(item.data == picked ? null : item.data);
            return made;
        });
        _recordItems = [.. candidates.Select((_, index) => synthesisSelectParent.Child(index).Get<SynthesisSelectItem>()!)];
        foreach (var (item, candidate) in _recordItems.Zip(candidates)) item.Load(candidate);
        nothingToPick.Active = candidates.Count == 0;
        // Matched by Id, because the slot's record holds the chosen count while the candidate's
        // Count is the upper limit in Pick.
        Pick(candidates.Find(candidate => candidate.Id == slot.synthesisData?.Id), slot.synthesisData?.Count ?? 1);
    }

    void Pick(Fragments? candidate, int count = 1)
    {
        picked = candidate;
        counter.Active = picked is not null;
        foreach (var item in _recordItems) item.picked.Active = item.data == picked;
        if (picked is null) return;
        // With 7 fragments and a limit of 5, int.MaxValue becomes 5 and 0 becomes 1. Math.Clamp
        // throws if the upper bound is below 1.
        currentSelectCount = Math.Clamp(count, 1, Math.Min(picked.Count, GamePara.synthesisOnceMaxCount));
        countSelectInputField.Text = currentSelectCount.ToString();
        pickedName.Text = GamePara.GetToolName(picked.Id);
    }

    void _ClickConfirm()
    {
        // Confirming without a pick is refused only for an empty slot; a filled slot is emptied by
        // it.
        if (picked is null && slot.synthesisData is null)
        {
            Ui.ShowMessage(Language.Get(PickFirstText));
            return;
        }
        slot.Load(picked is null ? null : picked with { Count = currentSelectCount });
        _closeAction?.Invoke();
        Close();
    }
}
