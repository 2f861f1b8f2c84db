/*
 * Runs the result screen of a draw from the flying prizes to the closing buttons. Open stores the
 * callbacks, sets up the buttons and cost, and hides the panel while ShowPrizeTip plays; its
 * callback then calls ShowList, which fills the grid and starts Reveal. The buttons appear when
 * Reveal ends or when Skip cuts it short. The panel is left through Repeat or Close, and both
 * destroy it before they run a callback.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Lists the prizes of a draw or purchase, with a button to repeat it.</summary>
public sealed class ShowAllAwardPanel : QelSingleton<ShowAllAwardPanel>
{
    /// <summary>The label of the repeat button makes room for it.</summary>
    const float CostHeight = 32;

    public BoxAwardTemp boxAwardTemp = null!;
    public CanvasGroup canvasGroup = null!, buttons = null!;
    public Label leftButText = null!, discountText = null!, costText = null!, texExtra = null!;
    public Image costIcon = null!, imgExtra = null!;
    public SceneObject skipBut = null!, leftBut = null!, rightBut = null!, discountParent = null!, costParent = null!, extra = null!;

    Action? _leftAction, _closeAction;
    /// <summary>
    /// Null until ShowList starts the reveal, which is how Skip knows that there is nothing to skip
    /// yet.
    /// </summary>
    Routine? aminaTask;

    public List<Prize> prizes { get; private set; } = [];

    /// <param name="prizeTrans">Where the prizes fly from.</param>
    /// <param name="leftAction">Repeats the draw or purchase.</param>
    /// <param name="costData">The cost of repeating: "costToolType", "costCount" and the factor "discount".</param>
    /// <param name="extraPrize">Shown in a line of its own instead of a tile.</param>
    public void Open(
        List<Prize> prizes, UiRect? prizeTrans, Action? leftAction, string leftButString, Action? closeAction, Hashtable? costData, Prize? extraPrize)
    {
        this.prizes = prizes;
        _leftAction = leftAction;
        _closeAction = closeAction;
        if (prizes.Count == 0)
        {
            // With no prizes the panel is never revealed, but the caller's close action still
            // runs, so a flow waiting for it goes on.
            Close(isCloseAction: true);
            return;
        }
        leftButText.Text = leftButString;
        // A repeat that has a cost is not offered while the guide shows; one without cost data is.
        // This must be set before ShowCost, which reads it for the discount badge.
        leftBut.Active = leftAction is not null && (costData is null || !GuideShows);
        rightBut.Active = closeAction is not null;
        ShowCost(costData);
        canvasGroup.Alpha = 0;
        // The callback comes later, when the panel may already be destroyed, hence the Live check.
        Ui.ShowPrizeTip(prizes, trans: prizeTrans, flushOverAction: () => this.Live()?.ShowList(extraPrize), toasts: false);
    }

    public void Skip()
    {
        if (aminaTask is null) return;
        // The outer routine has to stop as well as the grid's own, or it could go on to call
        // ShowButtons a second time.
        StopRoutine(aminaTask);
        boxAwardTemp.AnimEnd();
        ShowButtons();
    }

    public void Repeat()
    {
        Close(isCloseAction: false);
        _leftAction?.Invoke();
    }

    public void Close(bool isCloseAction)
    {
        Object.DestroyNow();
        ZSoundTool.PlaySound("Form_Close");
        if (isCloseAction) _closeAction?.Invoke();
        Player.InitShowedSkillsAndCastles();
    }

    void ShowCost(Hashtable? cost)
    {
        var discount = cost.GetVal("discount", 1m);
        costParent.Active = cost is not null;
        discountParent.Active = discount < 1 && leftBut.Active;
        if (cost is null)
        {
            // Without a cost line the label shifts by half its height, 16. The shift is relative,
            // so a second call would move it again.
            leftButText.Object.Rect.AnchoredPosition -= new Vector2(0, CostHeight / 2);
            return;
        }
        // Both casts drop the fraction: a discount of .8 on a count of 99 shows 8折 and 79.
        discountText.Text = $"{(int)(discount * 10)}折";
        costIcon.Sprite = ZResTool.GetUserFieldSmallIcon((UserDataFieldType)cost["costToolType"]!);
        costText.Text = ((int)(discount * cost.GetVal("costCount", 0))).ToString();
    }

    void ShowList(Prize? extraPrize)
    {
        List<Prize> listed = [.. prizes];
        extra.Active = extraPrize is not null;
        if (extraPrize is not null)
        {
            // Only the first tile with the same id and count goes, so an equal second prize stays
            // listed. The removal is made on a copy and leaves prizes whole.
            if (listed.FindIndex(prize => prize.id == extraPrize.id && prize.count == extraPrize.count) is >= 0 and var index) listed.RemoveAt(index);
            texExtra.Text = $"{GamePara.GetToolName(extraPrize.itemId)}x{extraPrize.count}";
            imgExtra.Sprite = ZResTool.GetToolIcon(extraPrize.itemId, useSmall: true);
        }
        boxAwardTemp.Load(listed);
        aminaTask = StartRoutine(Reveal());
    }

    IEnumerator Reveal()
    {
        boxAwardTemp.AnimInit();
        canvasGroup.Alpha = 1;
        yield return boxAwardTemp.Anim();
        yield return new WaitSeconds(.1f);
        ShowButtons();
    }

    void ShowButtons()
    {
        skipBut.Active = false;
        buttons.Object.Active = true;
        // Clicks are let through only once the fade has ended, so a tap meant for skipping can't
        // hit a button that is just appearing.
        buttons.BlocksRaycasts = false;
        buttons.FadeIn().WhenDone(() => buttons.BlocksRaycasts = true);
    }
}
