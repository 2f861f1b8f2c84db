/*
 * Shows one day of the sign-in. Load turns the taken and ready flags into one of three looks, and
 * a click on getBut lets the player choose first, then claims through Player and redraws the
 * activity page. The ready flag is kept from one Load to the next.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A day of the sign-in, with its gift.</summary>
public sealed class SevenDayInstance : Component
{
    const float Sunk = 12;

    public VStatusController statusController = null!;
    public AwardTemp awardTemp = null!;
    public Label day = null!, itemName = null!;
    public Button getBut = null!;

    /// <summary>Sinks a little once its gift is taken.</summary>
    public UiRect balloon = null!;

    bool wasReady;

    public void Load(int index, string award, bool isTaken, bool isReady)
    {
        var prize = Prize.StrToPrize(award);
        awardTemp.Load(prize);
        awardTemp.AlreadyGet(isTaken);
        awardTemp.Get<Button>()!.Interactable = !isReady;
        itemName.Text = GamePara.GetToolName(prize.itemId);
        day.Text = $"第{ZUserData.GetUserMapId(index)}天";
        statusController.Apply(isTaken ? "已签到" : isReady ? "可签到" : "待签到");
        balloon.SetAnchoredPosY(isTaken ? -Sunk : 0);
        // Ready at the previous Load and taken at this one means just claimed. A day already taken
        // at its first Load stays still.
        if (isTaken && wasReady) Sink();
        wasReady = isReady;
    }

    protected override void OnWake() => getBut.AddListener(_ClickGetAward, UISoundType.发光一下);

    void Sink()
    {
        const float SinkTime = .5f;
        balloon.SlideFrom(new(0, Sunk), SinkTime);
        awardTemp.Transform.PopIn(SinkTime);
    }

    void _ClickGetAward() => BigMapOpenBoxDialog.Choose(awardTemp.data!.itemId, choice =>
    {
        // Off while the claim runs, so a second click can't send another.
        getBut.Interactable = false;
        Player.GetSevenDayPrize(static () => AllActivityDialog.FlushActivityUI(SystemType.七日签到活动), awardTemp.Object.Rect, choice)
            .OnComplate += (_, _) => this.Live()?.getBut.Interactable = true;
    });
}
