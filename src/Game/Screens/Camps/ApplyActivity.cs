/*
 * Shows the time before the fights, and the sign-up for as long as it is open. ActivityWidget
 * passes the round's data and a status: 报名 while the player can choose, 截止 after the deadline, or
 * else the player's camp. The status picks the look, the clock's target and whether the entrance
 * plays. A join goes through Player and then reloads ActivityWidget, which chooses the panel and
 * its status anew.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Before the fights: both camps with what joining them brings, or the camp that the player has joined.</summary>
public sealed class ApplyActivity : Component
{
    const int Left = 1, Right = 2;

    /// <summary>Looks by camp, and 报名 and 截止 for somebody without one.</summary>
    public VStatusController statusController = null!;
    public CampClock clock = null!;
    public AwardTemp joinAward = null!;
    public SceneObject leftAwardPos = null!, rightAwardPos = null!;
    public Label leftRate = null!, rightRate = null!;
    public Image leftSlider = null!;
    public Button applyLeftBtn = null!, applyRightBtn = null!;

    /// <summary>The title and the emblems, which come in when somebody can still choose.</summary>
    public Label topTitleImg = null!;
    public Image leftIcon = null!, rightIcon = null!;

    public void Load(Hashtable data, string status)
    {
        statusController.Apply(status);
        var isOpen = status == "报名";
        // While sign-up is open the clock runs to its end, otherwise to the start of the fights.
        // At zero CampClock reloads the screen.
        clock.Load(isOpen ? "报名截止:" : "活动开始:", data.GetVal(isOpen ? "enroll_end" : "act_begin", 0L));
        ShowShares(data.GetVal("left", 0f), data.GetVal("right", 0f));
        foreach (var camp in HashtableTool.GetValList<Hashtable>(data, "join_prize") ?? [])
        {
            var parent = camp.GetVal("camp", "") == "left" ? leftAwardPos : rightAwardPos;
            foreach (var (tile, prize) in parent.Fill(joinAward, Prize.StrToPrizeList(camp.GetVal("join_rewards", "")))) tile.Load(prize, showCount: true);
        }
        if (isOpen) StartAnim();
    }

    protected override void OnWake()
    {
        applyLeftBtn.AddListener(() => Apply(Left, applyLeftBtn), "Btn_SetOn");
        applyRightBtn.AddListener(() => Apply(Right, applyRightBtn), "Btn_SetOn");
    }

    static void Apply(int camp, Button button) => Player.JoinCamp(camp, button.Object.Rect, () => ActivityWidget.instance?.Load());

    /// <summary>Two camps without members stand even, but have 0%.</summary>
    void ShowShares(float left, float right)
    {
        var all = left + right;
        leftSlider.FillAmount = all > 0 ? left / all : .5f;
        // The left percentage is cut to a whole number and the right one gets the rest, so that
        // both add up to 100: 2 against 1 gives 66% and 34%, while the slider stands at two
        // thirds.
        var percent = all > 0 ? (int)(left * 100 / all) : 0;
        leftRate.Text = $"{percent}%";
        rightRate.Text = $"{(all > 0 ? 100 - percent : 0)}%";
    }

    void StartAnim()
    {
        topTitleImg.Rect.SlideFrom(new(0, 120), .4f).With(Ease.QuintIn).WhenDone(static () => ZSoundTool.PlaySound("Btn_Login"));
        Appear(topTitleImg, 0, .4f).With(Ease.QuintIn);
        // The emblems wait .4 seconds, as long as the title takes to slide in.
        foreach (var icon in (Image[])[leftIcon, rightIcon]) Appear(icon, .2f, .5f).After(.4f);

        static Tween Appear(Visual picture, float from, float seconds)
        {
            // Set at once, since the tween names just its end; a delayed picture keeps this start
            // value while it waits.
            Prop.Alpha.Set(picture, from);
            return picture.Tween(Prop.Alpha, 1, seconds);
        }
    }
}
