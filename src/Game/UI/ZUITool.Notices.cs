using System.Collections;

namespace Keepfall.Game;

public sealed partial class ZUITool
{
    const string SeenNoticesKey = "seenNotices";

    /// <summary>Shows the notices that are meant for this version and channel now.</summary>
    /// <param name="onlyIfNew">Shows nothing if the notices are the same as last time.</param>
    public void OpenNoticeDialog(bool onlyIfNew = false) => MainServer.instance?.GetNotice(text =>
    {
        if (text.Length == 0 || HashtableTool.JsonToListHt(text) is not { } notices) return;
        var now = GamePara.TimeToTimeStamp(Device.Now);
        var due = notices.Where(notice => IsForUs(notice, now)).OrderBy(notice => notice.GetVal("priority", 0)).ToList();
        var digest = string.Concat(due.Select(notice => $"{notice["title"]}{notice["content"]}")).GetMD5();
        if (onlyIfNew && Settings.Text(SeenNoticesKey) == digest) return;
        Settings.Set(SeenNoticesKey, digest);
        Settings.Save();
        OpenNoticeDialog(due);
    });

    public void OpenNoticeDialog(List<Hashtable> notices) => Open<NoticeDialog>()?.Open(notices);

    /// <summary>Shows the picture notices once per run, except to beginners or if the player has turned them off for today.</summary>
    public void OpenActivityNoticeDialog() => StartRoutine(ActivityNoticeTask());

    IEnumerator ActivityNoticeTask()
    {
        var guide = Novice.GetGuiderID(false);
        yield return guide;
        if (guide.data is not Novice.NO_GUIDE) yield break;
        yield return new FreeMoment(ByItself.Notices);
        if (GameNoticeListDialog.ONCE_SHOW_ACTIVE || ZUserData.instance is not { userInfo: not null } player) yield break;
        if (player.ActivityLocalTipTime != Device.Now.DayOfYear && player.GetMaxWeiWang() >= GameNoticeListDialog.LeastPoints)
            Open<GameNoticeListDialog>()?.Load();
    }

    /// <summary>Whether the notice's time, channel and version match; a missing field matches everything.</summary>
    static bool IsForUs(Hashtable notice, long now) =>
        notice.GetVal("startTime", now) <= now && now <= notice.GetVal("endTime", now)
        && (notice["channel_ids"] is not { } channels || HashtableTool.ToList<string>(channels)?.Contains(VServer.GetAppChannelId()) == true)
        && (notice.GetVal<string>("version") is not { } versions || versions.Split('|').Contains(Device.Version));
}
