using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The screen on which the player waits for an opponent.</summary>
public sealed class MatchWidget : ZWidget<MatchWidget>
{
    public MatchDialog? matchingDialog;

    /// <summary>The status line.</summary>
    public Text? piPeiZhong;

    static MatchDialog? ShownPanel => instance?.matchingDialog is { Object.Active: true } panel ? panel : null;

    /// <summary>Shows the search's status on this screen and, unless a match panel is shown, on the status mask.</summary>
    public static void ShowMsg(string msg)
    {
        instance?.piPeiZhong?.Text = msg;
        if (ShownPanel is { } panel)
        {
            if (msg == "进入战斗区域") panel.concelMatchBtn?.Object.Active = false;
            if (msg == "准备匹配") panel.OfferCancel();
            return;
        }
        // The overlay shows these already, and a mask would block the other screens, which the player may use while the search runs.
        var isQuiet = msg is "匹配中" or "准备匹配" or "开始匹配"
            && ZUserData.instance?.matchType is FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TROPHY or FIGHT_TYPE_1V1;
        if (!isQuiet) ZUITool.instance?.ShowStatusMask(msg);
    }

    /// <summary>Shows the expected wait.</summary>
    public static void SetYJTime(int seconds)
    {
        ShownPanel?.tx_yjTime.Text = $"预计匹配时间:{seconds}秒";
        MatchSuperDialog.current?.Need_Match_Time = seconds;
    }

    /// <summary>Goes home, where the search goes on, if the player may do that.</summary>
    public void LeaveSearching()
    {
        if (MatchSuperDialog.current is { MatchDisplay.Active: true } search) search.BackToMain();
    }

    public override bool IsBusy => true;

    public override void Open()
    {
        base.Open();
        matchingDialog?.OpenDialog(ZUserData.instance!.matchType, null);
        ZSoundTool.PlaySound("Panel_Open");
    }

    public override void Close()
    {
        base.Close();
        ZSoundTool.PlaySound("Form_Close");
    }
}
