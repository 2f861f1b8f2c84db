using System.Collections;

namespace Keepfall.Game;

/// <summary>After the account's login: checks whether the servers are open, and chooses one.</summary>
public sealed partial class VLaunch
{
    /// <summary>Players on a server that is full.</summary>
    const int Full = 1000;

    /// <summary>Handles the state of the servers and requests their list. If they are closed, asks the player to retry.</summary>
    public void GetServerInfo(Hashtable data)
    {
        var code = data.GetVal("code", -1);
        if (code != 0)
        {
            Log.Error("网络异常:" + data.GetVal("msg", "未知错误:" + code));
            StartRoutine(Retry());
            return;
        }
        var login = MainServer.instance!;
        var info = data.GetVal<Hashtable>("data");
        login.serverId = info.GetVal("serverid", "");
        login.serverName = info.GetVal("servername", "");
        MainServer.GM_CONFIG_URL = info.GetVal("oss_url", "") + "/";
        ZUITool.instance?.OpenWaitingMask(name: nameof(GetServerInfo));
        LoginWidget.ShowMsg("获取服务器列表");
        login.GetServerList(TakeServers);

        IEnumerator Retry()
        {
            yield return Ask("服务器暂未开启\n请稍后再试", "重试");
            MainServer.instance!.GetServerInfo(GetServerInfo);
        }
    }

    /// <summary>The server on which the player was last, else the oldest open one with room, else the newest open one.</summary>
    public static Hashtable? ChooseServer(IEnumerable<Hashtable> servers)
    {
        var now = Device.Now;
        var open = servers.Where(row => Opened(row) < now).ToList();
        return servers.Where(row => row.GetVal("roleid", 0) > 0).MaxBy(row => row.GetVal("lasttime", 0L))
            ?? open.Where(row => row.GetVal("role_count", Full) < Full).MinBy(Opened)
            ?? open.MaxBy(Opened);

        static DateTime Opened(Hashtable row) => ServerItem.TimeOf(row, "open_time");
    }

    void TakeServers(Hashtable answer)
    {
        ZUITool.instance?.CloseWaitingMask(nameof(GetServerInfo));
        var hub = VServer.current!;
        var last = Settings.Int("SERVER_ID_" + hub.uid, 1);
        if (answer.GetVal("code", 0) == 0)
        {
            var servers = MainServer.instance!.serverList = answer.GetValList<Hashtable>("data") ?? [];
            hub.serverId = ChooseServer(servers)?.GetVal("id", last) ?? last;
            LoginWidget.ROLE_COUNT = servers.Count(row => row.GetVal("roleid", 0) != 0);
            if (isDebug) Log.Info($"上次登录的服务器id:{hub.serverId}\n拥有角色数量:{LoginWidget.ROLE_COUNT}");
            LoginWidget.instance?.ShowServerBtn(LoginWidget.ROLE_COUNT >= 2 || MainServer.instance.server == ServerType.预发布服);
        }
        else
        {
            hub.serverId = last;
            Log.Error("recommonServer调用失败,使用默认的serverid:" + last);
        }
        StartRoutine(IsCanUpData());
    }
}
