using System.Collections;

namespace Keepfall.Game;

/// <summary>Opens what there is about other players and guilds, and spectates others' fights.</summary>
public sealed partial class ZUITool
{
    const string NothingToWatch = "当前不可观战该玩家";

    /// <summary>False while a guild request is pending; further taps are ignored.</summary>
    bool canOpenUnionInfoDialog = true;

    Routine? watchFightTask;

    /// <summary>A player's profile. One that is open gives way to it.</summary>
    public void NewUserInfoDialog(int userId, Action? closeEvent = null) => Open<NewUserInfoDialog>()?.Open(userId, closeEvent);

    /// <summary>The player's own profile.</summary>
    public void MyUserInfo(UserInfoType tab = UserInfoType.Base)
    {
        Game.NewUserInfoDialog.SELECT_USER_INFO_TYPE = tab;
        NewUserInfoDialog(ZUserData.instance!.userId);
    }

    /// <summary>What one can do about a player, beside the head that was clicked.</summary>
    /// <param name="userInfo">A record with "name", "head", "headbox" and "title".</param>
    public void OpenMessageTip(int userId, UiRect beside, Hashtable? userInfo) => Open<MessageTip>()?.Open(userId, beside, userInfo);

    public void OpenReportPanel(int userId, string playerName) => Open<ReportPanel>()?.Load(userId, playerName);

    public void CurrentUnionInfoDialog(int unionId, Action? closeEvent = null)
    {
        if (!canOpenUnionInfoDialog || ZServer.instance is not { } server) return;
        canOpenUnionInfoDialog = false;
        server.CallWithoutMask("GetCurrentUnionData", (code, data) =>
        {
            canOpenUnionInfoDialog = true;
            if (code == 0 && data is Hashtable union) Open<UnionInfoDialog>()?.Open(union, closeEvent);
            else Log.Error("工会详情调用失败");
        }, unionId);
    }

    /// <summary>Starts spectating a player's fight. The request completes only on failure; a later call abandons it.</summary>
    public QelRequest WatchFight(int userId)
    {
        watchFightTask?.Stop();
        var request = new QelRequest(nameof(WatchFight));
        watchFightTask = StartRoutine(WatchFightTask(userId, request));
        return request;
    }

    IEnumerator WatchFightTask(int userId, QelRequest request)
    {
        const int Watching = 2;
        var ready = ZServer.instance!.Invok("ReadyWatchFight", userId);
        yield return ready;
        if (ready.code != 0)
        {
            Log.Error($"{ready.code}  {ready.data}");
            request.Complate(ready.code, ready.data);
        }
        else if (ready.data is not Hashtable room)
        {
            ShowMessage(NothingToWatch);
            request.Complate(-1, NothingToWatch);
        }
        else
        {
            ZUserData.instance!.watchUserId = userId;
            FriendDialog.current?.Object.Destroy();
            LoadingConfig.StartInFight(
                room.GetVal("room_id", 0), room.GetVal("host", ""), room.GetVal("port", 0), room.GetVal("room_type", ""),
                Fail, null, Watching);
        }

        void Fail()
        {
            VLaunch.LoadLevel(LoadingWidget.HomeScene);
            request.Complate(-1, NothingToWatch);
        }
    }
}
