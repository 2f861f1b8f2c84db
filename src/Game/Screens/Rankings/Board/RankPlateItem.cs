using System.Collections;

namespace Keepfall.Game;

/// <summary>A group of rankings in the menu of the ranking dialog. It unfolds to choose one of them, if there are several.</summary>
public sealed class RankPlateItem : Component
{
    const float FoldTime = .2f;

    public ButCommonItem plate = null!, RankItem = null!;
    public SceneObject RankItemGroup = null!;

    readonly Dictionary<int, ButCommonItem> buttons = [];
    float folded, unfolded;
    bool isChosen, isOpen;

    /// <param name="choose">Chooses a ranking.</param>
    public void Init(Hashtable row, List<RankingData> rankings, Action<RankingData> choose)
    {
        plate.Init(row.GetVal("name", ""), () => Click(() => choose(rankings[0])));
        foreach (var (button, ranking) in RankItemGroup.Fill(RankItem, rankings))
        {
            button.Init(ranking.RankingName, () => choose(ranking));
            buttons[ranking.RankingId] = button;
        }
        folded = Object.Rect.Size.Y;
        RankItemGroup.Rect.FlushSize();
        unfolded = folded + RankItemGroup.Rect.Size.Y;
    }

    /// <param name="chosen">The ranking that is shown, of this group or another.</param>
    public void Show(int chosen, bool animated)
    {
        var wasChosen = isChosen;
        isChosen = buttons.ContainsKey(chosen);
        if (isChosen != wasChosen) isOpen = isChosen;
        plate.Load(isChosen);
        foreach (var (id, button) in buttons) button.Load(id == chosen);
        Fold(animated);
    }

    public void SetRedPoint(bool shown) => plate.SetRedPoint(shown);

    /// <summary>Folds or unfolds the group that is shown; another one is chosen.</summary>
    void Click(Action choose)
    {
        if (!isChosen)
        {
            choose();
            return;
        }
        isOpen = !isOpen;
        Fold(animated: true);
    }

    void Fold(bool animated)
    {
        var size = Object.Rect.SizeDelta with { Y = isOpen && buttons.Count > 1 ? unfolded : folded };
        Object.Rect.StopTweens();
        if (animated) Object.Rect.Tween(Prop.Size, size, FoldTime).With(Ease.Linear);
        else Object.Rect.SizeDelta = size;
    }
}
