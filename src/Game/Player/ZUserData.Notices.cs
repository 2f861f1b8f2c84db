using System.Collections;

namespace Keepfall.Game;

/// <summary>Picture notices and the live fight that the home screen offers.</summary>
public sealed partial class ZUserData
{
    Hashtable? m_watchTvData;

    public QelRequest FlushGameNoticeData() => Load("GetPopWindow", static data => GameNoticeListDialog.SetGameNoticeInfo(Rows(data)));

    /// <summary>The fighters and the room of a live fight. "count" is 0 if there is none.</summary>
    public Hashtable? GetWatchTvData(bool canNull = false)
    {
        if (m_watchTvData is null && !canNull) Log.Error("未获取服务端传的观战数据");
        return m_watchTvData;
    }

    public QelRequest FlushWatchTvData(Action? ac = null) => Load("GetUserWatchInfo", data =>
    {
        m_watchTvData = data as Hashtable ?? m_watchTvData ?? [];
        m_watchTvData["count"] = data is Hashtable ? -1 : 0;
    }, ac);
}
