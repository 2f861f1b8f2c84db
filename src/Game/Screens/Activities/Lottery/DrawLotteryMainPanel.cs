/*
 * Runs the draw stage: prizes drift across it in an endless loop while two buttons spend tickets.
 * OnWake builds the strings, loads the buttons and subscribes to the red dots; Open must follow
 * it, because the animation uses those strings. A click goes through ClickLotteryButton to the
 * server, then the lottery data is refreshed, and Present shuts the curtains and shows the prizes.
 * The prize panel can call ClickLotteryButton again, which closes the circle.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Draws for tickets. The prizes pass over the stage on strings, and the grand one sits on the throne.</summary>
public sealed class DrawLotteryMainPanel : Component
{
    const int AgainText = 678, TenAgainText = 679, TitleText = 794, WishText = 798;

    /// <summary>More prizes than fit on the stage pass over it. All lengths are canvas units.</summary>
    const int Strings = 7;
    /// <summary>
    /// Entrance is 26 - 133 = -107, one pitch left of the first resting place, so a moving row
    /// starts off the left edge.
    /// </summary>
    const float Pitch = 133, FirstPlace = 26, Entrance = FirstPlace - Pitch;

    const float CurtainSeconds = .25f;
    const string Drawing = "抽奖";

    /// <summary>How fast prizes pass, a second.</summary>
    public float moveSpeed;
    public DrawLotteryMainAwardItem lotteryItem = null!;
    public UiRect normalAwardParent = null!;
    public DrawLotterySpecialBT normalGetButton = null!, specialGetButton = null!;
    public Slider lotteryNumberSlider = null!;
    public Label lotteryNumberTip = null!, timeTip = null!, titleTip = null!, lotteryNumber = null!, grandName = null!;
    public Button lotteryIconButton = null!, grandButton = null!;
    public HeroDisplayItem grandHero = null!;

    /// <summary>On the throne when the grand prize isn't a skin.</summary>
    public AwardTemp grandPrize = null!;

    public SceneObject taskRedPoint = null!, progressAwardRedPoint = null!;

    /// <summary>The two halves that shut before the prizes of a draw.</summary>
    public SceneObject leftCurtain = null!, rightCurtain = null!;

    List<DrawLotteryMainAwardItem> normalLotteryItems = [];

    static int Tickets => Player.GetDrawLotteryServerData().GetVal("left_choose_num", 0);

    public void Open()
    {
        // Open can run again on the same panel; without this a second loop would move the strings
        // too and double their speed.
        StopRoutines();
        StartRoutine(_AwardShowAnim());
        _SetLotteryNumberShow();
    }

    /// <summary>The grand prize, then the others, each once.</summary>
    public void ShowPrizes() => Ui.OpenCommonPrizeDialog(
        [.. GamePara.drawLotteryNormalAwards.Prepend(GamePara.drawLotterySpecialAward!).Select(static prize => prize.itemId).Distinct()], "奖励详情");

    public void ClickLotteryButton(int type, int expendNumber)
    {
        // With 3 tickets and a cost of 10, the dialog asks for the missing 7 and nothing is sent.
        if (Tickets < expendNumber) Ui.OpenNeedItemDialog(ItemId.LotteryTicket, expendNumber - Tickets, static () => AllActivityDialog.current?.Close());
        else Player.GetLotteryAward(type, prizes => Player.FlushLotteryServerData(() => Ui.StartRoutine(Present(prizes, expendNumber))));
    }

    protected override void OnWake()
    {
        var round = GamePara.GetActivityDataBySystemType(SystemType.抽奖活动);
        timeTip.Text = $"活动时间：{round.showTime:yyyy.MM.dd}-{round.endTime:MM.dd}";
        titleTip.Text = Language.Get(TitleText);
        normalLotteryItems = normalAwardParent.Object.Fill(lotteryItem, Strings);
        // Zip pairs by position: the first info belongs to the normal button, the second to the
        // special one.
        foreach (var (button, info) in new[] { normalGetButton, specialGetButton }.Zip(GamePara.drawLotteryButtonInfos))
        {
            button.Load(info);
            button.clickEvent = ClickLotteryButton;
        }
        lotteryIconButton.AddListener(() => Ui.OpenToolDialog(ItemId.LotteryTicket, lotteryIconButton.Object.Rect.GetCenterPos()));
        ShowGrandPrize(GamePara.drawLotterySpecialAward!);
        JRedPointTools.AddListenter(ShowDots);
        ShowDots();
    }

    /// <summary>
    /// Pairs with the listener added in OnWake; left registered, it would keep calling ShowDots on
    /// a destroyed panel.
    /// </summary>
    protected override void OnDestroy() => JRedPointTools.RemoveListenter(ShowDots);

    void ShowDots()
    {
        taskRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.抽奖活动任务红点);
        progressAwardRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.抽奖活动进度奖励红点);
    }

    void ShowGrandPrize(Prize grand)
    {
        var isSkin = grand.type == PrizeType.skin;
        grandPrize.Object.Active = !isSkin;
        if (isSkin) grandHero.Init(grand.itemId);
        else grandPrize.Load(grand);
        grandName.Text = GamePara.GetToolName(grand.itemId);
        grandButton.AddListener(() => Ui.OpenToolDialog(grand.itemId, grandButton.Object.Rect.GetCenterPos()));
    }

    void _SetLotteryNumberShow()
    {
        var (wish, most) = (Player.GetDrawLotteryServerData().GetVal("choose_num", 0), GamePara.drawLotteryOneTimesMaxNumber);
        // The cast keeps the fraction: 30 of 120 gives 0.25, where integer division would give 0.
        lotteryNumberSlider.Value = (float)wish / most;
        lotteryNumberTip.Text = $"{Language.Get(WishText)}  <color=#ffffff><size=20>({wish}/{most})</size></color>";
        lotteryNumber.Text = "x" + Tickets;
    }

    /// <summary>
    /// Places the strings, then moves them for as long as the routine runs. With fewer prizes than
    /// strings the spare strings are hidden, the rest stand still from FirstPlace on, and the
    /// routine ends.
    /// </summary>
    IEnumerator _AwardShowAnim()
    {
        var prizes = GamePara.drawLotteryNormalAwards;
        var passes = prizes.Count >= Strings;
        foreach (var (index, item) in normalLotteryItems.Index())
        {
            item.Object.Active = index < prizes.Count;
            if (index < prizes.Count) item.Load(prizes[index], (passes ? Entrance : FirstPlace) + Pitch * index);
        }
        // The strings already hold prizes 0 to 6, so 7 is the next to enter. With 9 prizes the
        // order goes on 7, 8, 0, 1.
        var next = Strings;
        while (passes)
        {
            yield return null;
            // Scaled by the frame's time, so the speed doesn't depend on the frame rate.
            var step = moveSpeed * Time.Delta;
            foreach (var item in normalLotteryItems)
            {
                var place = item.Object.Rect.AnchoredPosition.X + step;
                // A string past the right edge goes back by the whole row, 7 * 133 = 931, and
                // takes the next prize. Subtracting from its place, rather than setting a fixed
                // start, keeps the overshoot and so the even spacing: 700 becomes -231.
                if (place < normalAwardParent.Size.X) Prop.AnchoredX.Set(item.Object.Rect, place);
                else item.Load(prizes[next++ % prizes.Count], place - Strings * Pitch);
            }
        }
    }

    /// <summary>Runs on the manager, so that the prizes also show when the page was left.</summary>
    IEnumerator Present(List<Hashtable> prizes, int cost)
    {
        // The stage part is skipped if the panel is gone or hidden; the prizes below still open,
        // as they have been granted by then.
        if (!Destroyed && Object.ActiveInScene)
        {
            _SetLotteryNumberShow();
            Ui.OpenWaitingMask(hiddenCycle: true, Drawing);
            ZSoundTool.PlaySound("drum-roll");
            MoveCurtains(1);
            // Half a second: the curtains take .25 to shut and stay shut for another .25.
            yield return new WaitSeconds(CurtainSeconds * 2);
            MoveCurtains(0);
            Ui.CloseWaitingMask(Drawing);
        }
        // The cost tells which button was used, so the offer to draw again repeats the same kind.
        var again = cost == normalGetButton.needNumber ? normalGetButton : specialGetButton;
        Ui.OpenShowAllAwardPanel(prizes, null, () => ClickLotteryButton(again.type, again.needNumber),
            Language.Get(again == normalGetButton ? AgainText : TenAgainText), static () => { }, null, null);
    }

    void MoveCurtains(float width)
    {
        leftCurtain.Transform.Tween(Prop.ScaleX, width, CurtainSeconds);
        // The negative scale mirrors the right half, so that the two grow from opposite sides.
        rightCurtain.Transform.Tween(Prop.ScaleX, -width, CurtainSeconds);
    }
}
