using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Opens a chest and reveals its prizes one by one, a click each.</summary>
public sealed class BoxOpenWidget : AwardPanel
{
    /// <summary>A chest with a look of its own.</summary>
    const int SpecialChest = 999;
    const string SpecialLook = "22";

    const float CardSeconds = .6f, CardRises = .25f, CardHeight = 230, GlowSeconds = .5f;

    /// <summary>Set to false before a chest is opened: the player's data is fetched once all prizes have been seen, not when they arrive.</summary>
    [OfPlayer] public static bool isFlushData = true;

    public BoxSkeletonAnim chest = null!;
    public ShowAwardTemp showAwardTemp = null!;
    public Label awardCount = null!;
    public SceneObject skipBut = null!, text_baoji = null!, goOn = null!, card = null!, pos = null!, specialEff = null!;

    bool _blnSkip, clicked;

    public List<Prize> prizes { get; private set; } = [];

    public int boxId { get; private set; }

    /// <summary>The chest held more than usual.</summary>
    public bool isUp { get; private set; }

    /// <summary>Cards by rising quality, then other items, coins and gems.</summary>
    public static List<Prize> RevealOrder(IEnumerable<Prize> prizes) => [.. prizes.Reverse().OrderBy(static prize => prize.type switch
    {
        PrizeType.gem => 100,
        PrizeType.coin => 99,
        PrizeType.skill or PrizeType.plugin => GamePara.GetToolQuality(prize.itemId),
        _ => 98,
    })];

    public void Open(List<Prize> prizes, int isUp, int boxId, UiRect? start)
    {
        this.prizes = prizes;
        this.boxId = boxId;
        this.isUp = isUp == 1;
        text_baoji.Active = this.isUp;
        awardCount.Text = prizes.Count.ToString();
        StartRoutine(MainTask());
    }

    public void Next() => clicked = true;

    public void Skip() => _blnSkip = true;

    IEnumerator MainTask()
    {
        ZSoundTool.PlaySound("Effect_Box_Dong");

        // The prizes are the player's already, so a chest without a row still opens, in the plainest look.
        yield return chest.Open02(boxId == SpecialChest ? SpecialLook : GamePara.pvpprize_config.GetValueOrDefault(boxId).GetVal("modelid", "1"));
        ZSoundTool.PlaySound("Effect_Boxopen2-boom");
        goOn.Active = true;
        foreach (var (index, prize) in RevealOrder(prizes).Index())
        {
            awardCount.Text = (prizes.Count - index - 1).ToString();
            var show = StartRoutine(ShowOnce(prize, isFirst: index == 0));
            if (ZUITool.IsSpecialAward(prize)) yield return show;
            clicked = false;
            while (!clicked && !_blnSkip) yield return null;
            StopRoutine(show);
            if (_blnSkip) break;
            showAwardTemp.Load(prize, showEffect: false);
            skipBut.Active = true;
        }
        Ui.ShowPrizeTip(prizes, showSpecial: false);
        NoviceES.Dispatch(NoviceES.E_Open_Box_Complate);
        yield return null;
        Close();
    }

    IEnumerator ShowOnce(Prize prize, bool isFirst)
    {
        card.Transform.StopTweens();
        card.Active = false;
        if (!isFirst)
        {
            chest.PlayShockAnim();
            ZSoundTool.PlaySound("Effect_BoxItemGet");
            yield return new WaitSeconds(.2f);
        }
        FlyCard();
        yield return new WaitSeconds(CardSeconds);
        card.Active = false;
        if (ZUITool.IsSpecialAward(prize))
        {
            specialEff.Active = true;
            yield return new WaitSeconds(GlowSeconds);
            specialEff.Active = false;
            yield return Ui.OpenShowSpecialAwardWidget(prize);
        }
        showAwardTemp.Load(prize, showEffect: true);
        yield return showAwardTemp.PlayAnima();
    }

    void FlyCard()
    {
        var flying = card.Transform;
        var goal = pos.Transform.LocalPosition;
        card.Active = true;
        flying.Position = chest.trans_light.Position;
        flying.Tween(Prop.LocalX, goal.X, CardSeconds).With(Ease.Linear);
        flying.Tween(Prop.LocalY, CardHeight, CardRises).With(Ease.CubicOut);
        flying.Tween(Prop.LocalY, goal.Y, CardSeconds - CardRises).With(Ease.CubicIn).After(CardRises);
    }
}
