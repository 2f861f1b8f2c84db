/*
 * Shows the daily gift with its hours, and claims it. Two questions to Player settle the state:
 * IsWaiting tells whether the gift is still there to take, GetFreeGiftRedPoint whether it can be
 * taken now. Refresh and the button ask them in the same order, so the message fits the state on
 * view.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A gift that drops from the sky once a day, and waits for some hours.</summary>
public sealed class FreeKeyPanel : FestivalPage
{
    const int TitleText = 742, ExplainText = 660, TooEarlyText = 661;

    public VStatusController statusController = null!;
    public Label title = null!, explain = null!, hours = null!;
    public AwardTemp awardTemp = null!;

    /// <summary>On the crate.</summary>
    public Image crateIcon = null!;
    public Button getBtn = null!;

    protected override Func<bool, object?> Data => Player.GetFreeGiftData;

    static bool IsWaiting => Player.GetFreeGiftData().GetVal("isCanGet", false);

    public override void Refresh()
    {
        var gift = Player.GetFreeGiftData()!;
        // The prize is the second part of the value, so the text must hold at least one semicolon.
        var prize = Prize.StrToPrize(gift.GetVal("value", "").Split(';')[1]);
        awardTemp.Load(prize, showCount: true);
        crateIcon.Sprite = ZResTool.GetToolIcon(prize.itemId);
        // Start, end and the server's present time all go through the same conversion, so that the
        // test for today compares dates of one clock.
        var (start, end) = (Device.OnTheWall(gift.GetVal<DateTime>("startTime")), Device.OnTheWall(gift.GetVal<DateTime>("endTime")));
        var day = start.Date == Device.OnTheWall(GamePara.GetServerTime()).Date ? "今天" : $"{start:M月d日}";
        hours.Text = $"{day} {start:HH:mm} 到 {end:HH:mm}";
        statusController.Apply(!IsWaiting ? "已领取" : Player.GetFreeGiftRedPoint() ? "可领取" : "不可领取");
    }

    protected override void OnWake()
    {
        title.Text = Language.Get(TitleText);
        explain.Text = Language.Get(ExplainText);
        getBtn.AddListener(_OnClickGift);
    }

    void _OnClickGift()
    {
        // The hours may have ended while the page was open.
        Refresh();
        if (!IsWaiting) Ui.ShowMessage("奖励已领取");
        else if (!Player.GetFreeGiftRedPoint()) Ui.ShowMessage(Language.Get(TooEarlyText));
        else Player.GetFreeGift(static () => AllActivityDialog.FlushActivityUI(SystemType.好礼放送活动), getBtn.Object.Rect);
    }
}
