/*
 * Triggers messages, dialogs, tips and waiting masks of the UI manager, one button method for
 * each. Actions that would follow an answer are replaced by toasts, and masks that would wait for
 * real work are ended by timers. OnDestroy clears the manager's canvas, so that nothing opened
 * here outlives the page.
 */
namespace Keepfall.Game;

/// <summary>Shows in the studio what the UI manager can open.</summary>
public sealed class UiSamples : Component
{
    int toasts;

    static ZUITool Ui => ZUITool.instance!;

    /// <summary>
    /// Counts before formatting, so the first toast shows 1 and successive toasts can be told
    /// apart.
    /// </summary>
    public void Toast() => Ui.ShowMessage($"已领取第 {++toasts} 份奖励");

    public void SingleToast() => Ui.ShowMessageTask("金币不足", Object.Child("single")!.Transform.Position);

    public void Invite() => Ui.Open<ZInviteWarDialog>()?.Open();

    public void Questionnaire() => Ui.OpenComponentDialog<QuestionnaireDialog>(nameof(QuestionnaireDialog))?.Object.Active = true;

    public void Refresh()
    {
        var dialog = Ui.Open<FlushTipDialog>()!;
        dialog.Load();
        dialog.Yes += () => Ui.ShowMessage("已刷新");
        // Destruction is subscribed separately for both answers; Yes shows its message first, No
        // only closes.
        dialog.Yes += dialog.Object.Destroy;
        dialog.No += dialog.Object.Destroy;
    }

    /// <summary>
    /// One string carries four parts divided by "|": title, body, and the labels for confirming and
    /// declining.
    /// </summary>
    public void Confirm() => Ui.OpenZGameDialog(() => Ui.ShowMessage("组件已拆除"), "拆除组件|拆除后返还 <color=#c0432f>80%</color> 的材料，\n是否拆除攻城锤？|拆除|再想想");

    public void Tell() => Ui.DialogOpen("网络连接失败，请重新登陆", canCancel: false);

    public void Ask() => Ui.OpenSecondRightDialog("双人boss邀请", "<color=#2f7fd6>云朵将军</color>邀请您\n参加双人boss挑战", () => Ui.ShowMessage("正在进入房间"), rightText: "参加");

    /// <summary>
    /// "|" divides the sections and "$" parts a section's heading from its text, so neither sign
    /// may occur in the wording itself.
    /// </summary>
    public void Explain() => Ui.OpenTextPopWindow(
        "公国战|报名$每周五 20:00 前，由公国首领报名参战，至少需要 10 名成员。|战斗$每位成员有 3 次进攻机会。攻破对方战塔的部件越多，得到的星数越高；同一座战塔只计最好的一次。"
        + "|奖励$星数高的公国获胜。奖励通过邮件发放，请在 7 天内领取。|提示$离开公国的成员不会得到奖励。战斗中掉线时，可以在 1 分钟内回到战场继续。");

    /// <summary>
    /// The request is simulated by a function that yields null for three seconds and a result
    /// afterwards.
    /// </summary>
    public void Wait() => Ui.WaitRequestMask("studio", () => Ui.ShowMessage("数据已到"), null, After(3));

    public void Status()
    {
        Ui.ShowStatusMask("正在进入游戏...");
        Tween.Wait(3).WhenDone(Ui.HiddenStatusMask);
    }

    public void Build() => Ui.OpenBuildingMask(3);

    public void Clouds()
    {
        Ui.OpenCloudMask();
        Tween.Wait(2).WhenDone(() => Ui.CloseCloudMask());
    }

    /// <summary>Shows a tool-tip at the button.</summary>
    public void Tip(string button)
    {
        // The button's name must match a child of this object.
        var place = Object.Child(button)!.Rect.GetCenterPos();
        Ui.ToolDialog("攻城锤", "从战塔里冲出，撞向对方的城墙。等级越高，撞得越重。", place);
    }

    public void Missing() => Ui.ShowDialog("MailDialog");

    /// <summary>
    /// The manager may already be gone when the page is destroyed, hence the null check that Ui
    /// lacks.
    /// </summary>
    protected override void OnDestroy() => ZUITool.instance?.ClearSCanvas();

    /// <summary>
    /// The deadline is fixed when After is called, not at the first poll. Called at time 10 with 3
    /// seconds, it returns null before 13 and a non-null value from 13 on; the argument is ignored.
    /// </summary>
    static Func<bool, object?> After(float seconds)
    {
        var until = Time.Now + seconds;
        return _ => Time.Now < until ? null : "";
    }
}
