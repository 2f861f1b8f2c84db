using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.SynthesisItem;

namespace Keepfall.Game;

/// <summary>Chooses fragments to stake, and how many.</summary>
public sealed class NewPveDialogSelect : OnceDialog
{
    const int AnyNumber = 9999;

    public VStatusController statusController = null!;
    public SynthesisSelectItem synthesisSelectItem = null!;
    public SceneObject synthesisSelectParent = null!;

    /// <summary>Raised with the fragments' item and their number.</summary>
    public event QelEvent<int, int>? onSubmit;

    /// <param name="synthesisType">Null for skills and castle parts.</param>
    /// <param name="useCount">By item, the fragments that are staked already.</param>
    /// <param name="maxCount">By quality from 1 on, the most that one stake may have. A quality that isn't in it isn't offered.</param>
    public static NewPveDialogSelect? OpenDialog(SynthesisType? synthesisType, Dictionary<int, int>? useCount = null, int[]? maxCount = null)
    {
        var dialog = Ui.Open<NewPveDialogSelect>();
        dialog?.Load(Candidates(synthesisType, useCount ?? [], maxCount), maxCount);
        return dialog;
    }

    public static List<Fragments> Candidates(SynthesisType? type, Dictionary<int, int> staked, int[]? maxCount) =>
    [
        .. from held in Fragments.All
           where (type is null || held.Type == type) && MostOf(held, maxCount) > 0
           let left = held.Count - staked.GetValueOrDefault(held.AsPrize().itemId)
           where left > 0
           orderby held.Type, held.Quality descending, held.Id
           select held with { Count = left },
    ];

    static int MostOf(Fragments held, int[]? maxCount) => maxCount is null ? AnyNumber : maxCount.ElementAtOrDefault(held.Quality - 1);

    void Load(List<Fragments> candidates, int[]? maxCount)
    {
        statusController.Apply(candidates.Count > 0 ? "有可选择物品" : "无可选择物品");
        foreach (var (tile, held) in synthesisSelectParent.Fill(synthesisSelectItem, candidates))
        {
            tile.Load(held);
            tile.picked.Active = false;
            tile.OnSelect += _ => NewPveDialogCountSelect.OpenDialog(held, MostOf(held, maxCount))?.onSubmit += count =>
            {
                onSubmit?.Invoke(held.AsPrize().itemId, count);
                Close();
            };
        }
        FadeIn();
    }
}
