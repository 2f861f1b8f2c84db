/*
 * Shows the panel that fits the phase of the two camps. Open calls Load, which has Player fetch
 * the round, and Show then picks a panel by server time and sign-up and loads it. The panels come
 * back through the static instance: a join, a claimed prize, a bought ticket or a clock at zero
 * calls Load again, so the choice of phase stays in Show.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The two camps: a panel for signing up, one for the fights and one for the result.</summary>
public sealed class ActivityWidget : ZWidget<ActivityWidget>
{
    const int NotSignedUp = 2;

    public ApplyActivity applyPanel = null!;
    public StartActivity startActivity = null!;
    public EndActivity endActivity = null!;
    public Image bg = null!;
    public Button back = null!, help = null!, gift = null!;

    static long Now => GamePara.TimeToTimeStamp(GamePara.GetServerTime());

    protected override string OpeningSound => "Form_Open";

    public override void Open()
    {
        base.Open();
        Load();
    }

    /// <summary>Asks the server how the round stands, and shows the panel for it.</summary>
    public void Load() => Player.FlushCampGame(() => this.Live()?.Show(Player.campGame));

    public void ShowRanking() => Ui.Open<ActivityRank>()?.Load();

    public void ShowPlacePrizes() => Ui.Open<ActivityAward>()?.Load();

    public void ShowBackground(string name) => bg.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.activitybg, name);

    public override void FlushMoney() { }

    protected override void OnWake()
    {
        base.OnWake();
        back.AddListener(static () => Ui.SkipWidget(SystemType.主界面), "Form_Close");
        help.AddListener(static () => Ui.Open<ActivityRule>()?.Load(), "");
        gift.AddListener(static () => Ui.Open<PointAwardPanel>()?.Load(), UISoundType.打开面板);
    }

    void Show(Hashtable game)
    {
        // An answer without if_game counts as not signed up. Missing times count as 0, and without
        // all three the result panel shows.
        var isOut = game.GetVal("if_game", NotSignedUp) == NotSignedUp;
        var (signUpEnd, begin, end) = (game.GetVal("enroll_end", 0L), game.GetVal("act_begin", 0L), game.GetVal("act_end", 0L));
        var canJoin = isOut && Now < signUpEnd;
        // Sign-up may outlast the start. With act_begin 100, enroll_end 150 and act_end 200, an
        // outsider at 120 still gets this panel while a member gets the fights; at 160 both get
        // the fights.
        applyPanel.Object.Active = Now < begin || (canJoin && Now < end);
        startActivity.Object.Active = !applyPanel.Object.Active && Now < end;
        endActivity.Object.Active = end <= Now;
        // Goes before the panels load, because endActivity.Load puts the picture of the result
        // over this one.
        ShowBackground(startActivity.Object.Active ? "startbg" : isOut ? "bg0" : Player.camp);
        if (endActivity.Object.Active) endActivity.Load(game);
        else if (startActivity.Object.Active) startActivity.Load(game, isOut);
        else applyPanel.Load(game, canJoin ? "报名" : isOut ? "截止" : Player.camp);
    }
}
