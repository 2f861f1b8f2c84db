using System.Collections;

namespace Keepfall.Game;

public sealed partial class ZUITool
{
    const string SeenNoticesKey = "seenNotices";

    /// <summary>Shows the notices that are meant for this version and channel now.</summary>
    /// <param name="onlyIfNew">Not when they are the ones that were shown last.</param>
    public void OpenNoticeDialog(bool onlyIfNew = false) => MainServer.instance?.GetNotice(text =>
    {
        if (text.Length == 0 || HashtableTool.JsonToListHt(text) is not { } notices) return;
        if (onlyIfNew && Settings.Text(SeenNoticesKey) == text.GetMD5()) return;
        Settings.Set(SeenNoticesKey, text.GetMD5());
        Settings.Save();
        var now = GamePara.TimeToTimeStamp(DateTime.Now);
        OpenNoticeDialog([.. notices.Where(notice => IsForUs(notice, now)).OrderBy(notice => notice.GetVal("priority", 0))]);
    });

    public void OpenNoticeDialog(List<Hashtable> notices) => Open<NoticeDialog>()?.Open(notices);

    /// <summary>What a notice doesn't say limits nothing.</summary>
    static bool IsForUs(Hashtable notice, long now) =>
        notice.GetVal("startTime", now) <= now && now <= notice.GetVal("endTime", now)
        && (notice["channel_ids"] is not { } channels || HashtableTool.ToList<string>(channels)?.Contains(VServer.GetAppChannelId()) == true)
        && (notice.GetVal<string>("version") is not { } versions || versions.Split('|').Contains(Device.Version));
}
