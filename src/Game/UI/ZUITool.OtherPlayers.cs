using System.Collections;

namespace Keepfall.Game;

/// <summary>Looking at other guilds and at the fights of others.</summary>
public sealed partial class ZUITool
{
    const string NothingToWatch = "当前不可观战该玩家";

    /// <summary>Off while a guild's record is on its way; further taps are dropped.</summary>
    bool canOpenUnionInfoDialog = true;

    Routine? watchFightTask;

    /// <summary>Shows a guild.</summary>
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

    /// <summary>Takes the player to another one's fight. The request completes only when that isn't possible; a later one takes its place.</summary>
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
            LoadingConfig.StartInFight(room.GetVal("room_id", 0), room.GetVal("host", ""), room.GetVal("port", 0), room.GetVal("room_type", ""), () => VLaunch.LoadLevel("mainScene"), null, Watching);
        }
    }
}
