using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Lays out several prizes, of which the player takes one.</summary>
public sealed class BigMapOpenBoxDialog : Component
{
    const float FadeTime = .3f, GlideTime = .2f;

    public BigMapOpenBoxDialogItem itemTemp = null!;
    public SceneObject itemParent = null!;

    /// <summary>Glides to the chosen prize.</summary>
    public UiRect selectPs = null!;
    public Button confirmBt = null!, bgBt = null!;

    List<BigMapOpenBoxDialogItem> items = [];
    int selectIndex;
    bool canClick = true;

    /// <summary>
    /// Raised with the position of the prize that was taken, from 0. The dialog then waits for <see cref="Close"/> or <see cref="ResetClick"/>.
    /// </summary>
    public event QelEvent<int>? SuccessFunc;

    /// <summary>Lets the player choose first if the item is a choice card.</summary>
    /// <param name="claim">Gets what was chosen, counted from 1, or 0 for other items.</param>
    public static void Choose(int item, Action<int> claim)
    {
        if (!GamePara.IsChooseCard(item))
        {
            claim(0);
            return;
        }
        if (Ui.Open<BigMapOpenBoxDialog>() is not { } dialog) return;
        dialog.Open(GamePara.GetChooseCardItems(item));
        dialog.SuccessFunc += index =>
        {
            dialog.Close();
            claim(index + 1);
        };
    }

    /// <param name="awardInfo">Items and their counts, joined by |.</param>
    public void Open(string awardInfo)
    {
        ZSoundTool.PlayUISound(UISoundType.打开面板);
        var prizes = Prize.StrToPrizeList(awardInfo);
        items = itemParent.Fill(itemTemp, prizes.Count);
        foreach (var (index, item) in items.Index()) item.Load(prizes[index], () => SetSelectIndex(index));
        itemParent.Rect.FlushSize();
        SetSelectIndex(0);
        Object.GetOrAdd<CanvasGroup>().FadeIn(FadeTime);
    }

    public void SetSelectIndex(int index)
    {
        if (!canClick) return;
        selectIndex = index;
        foreach (var (i, item) in items.Index()) item.SetAnim(i == index);
        selectPs.StopTweens();
        selectPs.Tween(Prop.LocalX, items[index].Transform.LocalPosition.X, GlideTime).With(Ease.CubicOut);
    }

    /// <summary>Takes clicks again, after a claim that failed.</summary>
    public void ResetClick() => canClick = true;

    public void Close()
    {
        SuccessFunc = null;
        Object.Destroy();
    }

    protected override void OnWake()
    {
        confirmBt.Clicked += ConfirmFunc;
        bgBt.Clicked += () =>
        {
            if (canClick) Close();
        };
    }

    void ConfirmFunc()
    {
        if (!canClick) return;
        canClick = false;
        ZSoundTool.PlaySound("Panel_Close");
        SuccessFunc?.Invoke(selectIndex);
    }
}
