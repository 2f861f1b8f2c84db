using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The requests for fragments, the oldest first. They load again every few seconds.</summary>
public sealed partial class UnionInfoPanel
{
    const int WaitHours = 214, WaitMinutes = 215;

    const float JumpSeconds = .3f;

    static readonly WaitSeconds second = new(1);

    public ScrollView donateMessageList = null!;
    public NewDonateMessage donateMessage = null!;
    public SceneObject noDonateTip = null!, donateRedTip = null!;
    public Label flushDonateTime = null!, leftDonateCount = null!;
    public Button donateBtn = null!;

    /// <summary>Counts the requests that came while one looks at older ones.</summary>
    public UnionChatTip tip = null!;

    Routine? MyFlushDonateTask;

    /// <summary>The newest request that was in view.</summary>
    int lastSeen;

    static int GiftsLeft => Math.Max(0, GamePara.gameConfig.GetVal("juanzengcishu_limit", 0) - Player.GetUser().GetVal("donation_day_num", 0));

    SceneObject DonateRows => donateMessageList.Content.Object;

    /// <summary>Reloads the requests. The list keeps its place, and begins at the newest.</summary>
    public void DonateTask()
    {
        if (!Object.Active) return;
        ZServer.instance?.CallWithoutMask("GetGuildDonationList", (code, data) =>
        {
            // Whoever has left the hall meanwhile loads them again when he comes back.
            if (this.Live() is not { Running: true }) return;
            if (code == 0) CreatDonateTask([.. (HashtableTool.ToList<Hashtable>(data) ?? []).OrderBy(static row => row.GetVal("created_at", 0L))]);
            MyFlushDonateTask?.Stop();
            MyFlushDonateTask = StartRoutine(FlushDonateTask());
        });
    }

    public void LoadDonateLeftCount() =>
        leftDonateCount.Text = "本日可捐赠次数: " + GiftsLeft;

    protected override void OnFrame()
    {
        if (tip.Object.Active && donatePage.Active && donateMessageList.IsAtEnd()) MarkSeen();
    }

    void CreatDonateTask(List<Hashtable> requests)
    {
        requests.RemoveAll(static request => Player.isInBlackFriendList(request.GetVal("userid", 0)));
        var follow = lastSeen == 0 || donateMessageList.IsAtEnd();
        foreach (var (row, request) in DonateRows.Fill(donateMessage, requests)) row.Load(request);
        noDonateTip.Active = requests.Count == 0;
        donateRedTip.Active = GiftsLeft > 0 && DonateRows.Children.ToArray().Any(static row => row.Get<NewDonateMessage>()!.canGive);
        if (follow)
        {
            donateMessageList.Content.FlushSize();
            donateMessageList.VerticalPosition = 0;
            MarkSeen();
        }
        else tip.Set(requests.Count(request => request.GetVal("id", 0) > lastSeen));
    }

    void MarkSeen()
    {
        lastSeen = DonateRows.FindAllBelow<NewDonateMessage>().Select(static row => row.donateId).DefaultIfEmpty(1).Max();
        tip.Set(0);
    }

    void SkipHideMes() => donateMessageList.GlideToEnd(JumpSeconds);

    IEnumerator FlushDonateTask()
    {
        for (var timer = GamePara.gameConfig.GetVal("wait_donate_flush_time", 0); timer > 0; timer--)
        {
            flushDonateTime.Text = timer + "秒后，捐卡列表刷新";
            yield return second;
        }
        DonateTask();
        // Members come and go meanwhile.
        Player.FlushMyUnionFriendStatus(() => this.Live()?.ShowMembers());
    }

    /// <summary>The player record has the requests made today, and when the next one is allowed.</summary>
    void OpenDonateDialog()
    {
        if (Player.GetUser().GetVal("donation_num", "0,0").Split(',') is not [var made, var next]) return;
        var wait = GamePara.TimeStampToTime(long.Parse(next)) - GamePara.GetServerTime();
        if (int.Parse(made) >= GamePara.gameConfig.GetVal("uniondonationnum", 0)) Ui.ShowMessage("今日请求捐赠次数已达上限");
        else if (wait <= TimeSpan.Zero) NewDonateDialog.OpenNewDonateDialog();
        else if (wait.Hours < 1) Ui.ShowMessage(Language.Get(WaitMinutes, wait.Minutes));
        else Ui.ShowMessage(Language.Get(WaitHours, wait.Hours, wait.Minutes));
    }
}
