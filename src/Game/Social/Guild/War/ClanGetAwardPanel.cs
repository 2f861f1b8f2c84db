/*
 * Claims the chest of the last war. Open picks the box by the result, and GetAward opens it,
 * refreshes the war's data and only then closes the panel and shows the prizes. While that runs,
 * canClick is false and blocks both a second claim and closing.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chest that the last war between guilds has brought.</summary>
public sealed class ClanGetAwardPanel : OnceDialog
{
    public ClanAwardInfo awardInfo = null!;
    public Label title = null!;

    int boxid;
    bool canClick = true;

    public void Open()
    {
        var win = Player.GetUnionWarInfo().GetVal("isWin", 0) == 1;
        boxid = ClanAwardInfo.BoxOf(win);
        title.Text = win ? "公国获胜" : "下次再战";
        awardInfo.Load(win);
        FadeIn();
    }

    public override void Close()
    {
        if (canClick) base.Close();
    }

    public void GetAward()
    {
        if (!canClick) return;
        canClick = false;
        Player.OpenBox(ZUserData.OpenboxMathod.ClanWarBox, boxid, prizes => Player.FlushUnionWarInfo(mask: false).OnComplate += (_, _) =>
        {
            // Must set canClick again before closing, because Close ignores the call while it is
            // false.
            Finish();
            ClanWarWidget.instance?.NeedFlushData();
            Ui.OpenBox(prizes, boxid);
        }, () =>
        {
            Log.Error("领取失败");
            // Lets the player try again or leave after a failure.
            canClick = true;
        });

        void Finish()
        {
            canClick = true;
            this.Live()?.Close();
        }
    }
}
