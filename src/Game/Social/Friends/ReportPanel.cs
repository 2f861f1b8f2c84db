/*
 * Lets the player report somebody, with one or more reasons and a free text, within a daily limit.
 * Load must run first, since it sets the target and the reports left that confirming relies on.
 * Confirming checks the limit, then the reasons, then asks a question before it sends anything;
 * success or cancelling ends the draft and destroys the panel.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Reports a player to the host of the server.</summary>
public sealed class ReportPanel : Component
{
    const int FirstReason = 150, NoReason = 156, NoneLeft = 157, Reported = 158, Question = 1367;

    public Button confirm = null!, cancel = null!;
    public CanvasGroup dialog = null!;
    public InputField inputField = null!;
    public RichText leftNumText = null!;

    /// <summary>The reported player's name.</summary>
    public Label tip = null!;

    /// <summary>The reasons, numbered from 1 for the server, and their labels.</summary>
    public Toggle[] toggles = [];
    public Label[] reasons = [];

    int targetId, leftNum;

    public void Load(int id, string playerName)
    {
        var limit = GamePara.gameConfig.GetVal("report_day_num", 0);
        targetId = id;
        // The key holds the player's id, so a text begun about one player doesn't turn up in a
        // report about another.
        inputField.Draft = JRedPointTools.KeyOf($"report{id}");
        // With a limit of 5 and 2 reports made, 3 are left. A count below zero is possible if the
        // limit is lower than the reports made, which is why confirming tests for less than 1.
        leftNum = limit - Player.userInfo.GetVal("report_num", 0);
        leftNumText.Text = $"今日剩余次数为: {(leftNum == 0 ? "<color=red>0</color>" : leftNum)}/{limit}";
        tip.Text = "举报 " + playerName;
        ZSoundTool.PlaySound("Panel_Open");
        dialog.FadeIn();
    }

    public void OnClickConfirm()
    {
        // Positions count from 0 but the server's reasons from 1: the first and third toggles give
        // 1 and 3, sent as "1,3".
        var chosen = toggles.Index().Where(static entry => entry.Item.On).Select(static entry => entry.Index + 1).ToArray();
        if (leftNum < 1) Ui.ShowMessage(Language.Get(NoneLeft));
        else if (chosen.Length == 0) Ui.ShowMessage(Language.Get(NoReason));
        else Ui.OpenZGameDialog(() => ZServer.instance!.Call("SetReportAuth", (code, _) =>
        {
            // A failed call leaves the panel and its draft as they are, so the player can try
            // again.
            if (code != 0) return;
            inputField.EndDraft();
            Ui.ShowMessage(Language.Get(Reported));
            Player.FlushUserInfo();
            this.Live()?.Object.Destroy();
        }, targetId, string.Join(',', chosen), inputField.Text), Question);
    }

    public void OnClickCancel()
    {
        inputField.EndDraft();
        Object.Destroy();
    }

    protected override void OnWake()
    {
        confirm.AddListener(OnClickConfirm);
        cancel.AddListener(OnClickCancel, UISoundType.关闭按钮);
        // Labels take consecutive texts from 150, so the third shows 152. A seventh would show
        // 156, which is the message for no reason chosen.
        foreach (var (i, reason) in reasons.Index()) reason.Text = Language.Get(FirstReason + i);
    }
}
