/*
 * Plays the end of a guild war fight. Open writes the outcome and hides the prizes, then sends one
 * star per star taken from the castle to the score. ShowAward follows the last star, or comes at
 * once if nothing can fly, and only when its fade is over can a click close the view. The castle,
 * the score and the fight's data come from ClanWarWidget.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>After a fight in the guilds' war: its stars fly from the castle to the guild's score, then its prizes show.</summary>
public sealed class ClanWarResult : Component
{
    const float Scatter = 60, ScatterTime = .2f, Apart = .3f, FlyTime = 1, FadeTime = .5f;

    static readonly string[] won = ["这次没有夺得星星", "夺得一颗星", "夺得两颗星", "夺得三颗星"];

    public CanvasGroup group = null!;
    public Button btn_mask = null!, btn_enter = null!;
    public Label title = null!, stars = null!;
    public AwardTemp temp = null!;
    public SceneObject trans_awardP = null!;

    /// <summary>The picture of a star on its way.</summary>
    public Image flyingStar = null!;

    bool canClick;

    /// <param name="data">The fight's prizes.</param>
    /// <param name="star">The stars that it has taken.</param>
    public void Open(Hashtable data, int star)
    {
        // No star left means the castle has fallen; a missing value counts as 1, so not taken.
        var isTaken = ClanWarWidget.fightHs.GetVal("laststar", 1) == 0;
        title.Text = isTaken ? "城池已攻下" : star > 0 ? "战斗结束" : "再接再厉";
        stars.Text = won[Math.Clamp(star, 0, won.Length - 1)];
        group.Alpha = 0;
        group.BlocksRaycasts = false;
        var (from, to) = (ClanWarWidget.instance?.GetTargetWarItem(), ClanWarWidget.instance?.myUnionStar);
        // The line-up doesn't open again after the fight.
        ClanWarWidget.selectItemId = null;
        if (from is null || to is null || star <= 0)
        {
            // Without a flight the stars must still count. Otherwise ShowFlyStar adds each one as
            // it lands, so the two branches never count a star twice.
            for (var i = 0; i < star; i++) ClanWarWidget.instance?.AddMyStarNum();
            ShowAward(data);
        }
        else
        {
            // Only the last star leads on to the prizes: of three, the one with i = 2.
            for (var i = 0; i < star; i++) ShowFlyStar(i, from, to).WhenDone(i + 1 == star ? () => ShowAward(data) : static () => { });
        }
    }

    public void ClickMask()
    {
        if (!canClick) return;
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }

    protected override void OnWake() => btn_mask.Clicked += ClickMask;

    Tween ShowFlyStar(int i, Transform from, UiRect to)
    {
        var star = flyingStar.Object.Copy(Object).Rect;
        star.Object.Active = true;
        star.Position = from.Position;
        // Each star first jumps a little to a random side, then waits .3 seconds longer than the
        // one before, so they land one after another.
        return Tween.InOrder(
            star.TweenBy(Prop.Anchored, Rng.InCircle() * Scatter, ScatterTime),
            star.Tween(Prop.Position, to.Position, FlyTime).With(Ease.QuartIn).After((i + 1) * Apart)).WhenDone(() =>
            {
                ClanWarWidget.instance?.AddMyStarNum();
                star.Object.Destroy();
            });
    }

    void ShowAward(Hashtable data)
    {
        foreach (var (tile, prize) in trans_awardP.Fill(temp, Ui.GetAllPrize(data))) tile.Load(prize);
        // Clicks reach the group only once it is fully visible, and the same assignment lets
        // ClickMask close the view.
        group.Tween(Prop.GroupAlpha, 1, FadeTime).WhenDone(() => canClick = group.BlocksRaycasts = true);
    }
}
