using System.Collections;

namespace Keepfall.Game;

/// <summary>The boss raid of two players. Most pushes only say that the room has changed.</summary>
public sealed partial class VNETProtocol
{
    /// <summary>Seconds for which the server keeps an invitation.</summary>
    const int InvitationLife = 60;

    /// <summary>From an invitation's arrival until it is answered or dropped.</summary>
    Routine? bossInvitation;

    /// <summary>The latest invitation to a raid.</summary>
    public Hashtable? doublePveData;

    /// <summary>The number of invitations that wait or are on the screen, 0 or 1.</summary>
    public int hasPanel => bossInvitation is { Running: true } ? 1 : 0;

    static bool IsFighting =>
        LoadingConfig.IsRunning || MatchWidget.instance is not null || GameWidget.instance is not null || CastleCoreWidget.instance is not null;

    void InviteWorldBoss(Hashtable invitation)
    {
        if (IsFighting || hasPanel != 0)
        {
            Refuse();
            return;
        }
        doublePveData = invitation;
        bossInvitation = StartRoutine(Ask());

        IEnumerator Ask()
        {
            var (moment, end) = (new FreeMoment(ByItself.RaidInvitation), Time.UnscaledNow + InvitationLife);
            while (moment.KeepWaiting)
            {
                if (IsFighting) Refuse();
                if (IsFighting || Time.UnscaledNow > end) yield break;
                yield return null;
            }
            var text = $"<color=#3EC9FF>{invitation.GetVal("name", "")}</color>邀请您\n参加双人boss挑战";
            var hasAgreed = false;
            var dialog = ZUITool.instance?.OpenSecondRightDialog("双人boss邀请", text, () =>
            {
                hasAgreed = true;
                ClickYes();
            });
            dialog?.Object.Tag = FreeMoment.Show;
            while (dialog.IsLive() && Time.UnscaledNow <= end) yield return null;
            if (!dialog.IsLive())
            {
                if (!hasAgreed) Refuse();
                yield break;
            }
            dialog.ClickClose();
            ZUITool.instance?.ShowMessage("邀请已经失效");
        }

        // Nobody waits for him any longer.
        void Refuse() => ZServer.instance?.CallWithoutMask("RefuseBossRoom", null, invitation.GetVal("userid", 0));
    }

    void ClickYes() => ZServer.instance?.Call("AgreeBossRoom", (code, _) =>
    {
        if (code != 0) return;
        ZUITool.instance?.SkipWidget(SystemType.世界Boss);
        ReopenRoom();
    }, doublePveData.GetVal("userid", 0));

    static void ReopenRoom() => DBWidget.instance?.OpenRoomPanel();

    static void AgreeWorldBoss() => DBWidget.instance?.OpenRoomPanel(static () => DBWidget.instance!.panel_room!.FlushDataWithInRoom());

    /// <summary>Nothing to do: the room shows no refusals, and others can still accept.</summary>
    static void RefuseWorldBoss() { }

    static void KickBossRoomUser()
    {
        ZUserData.instance?.FlushDoubleBossData(LoseRoom);
        ZUITool.instance?.ShowMessage("您已被踢出房间");
    }

    static void ExitBossRoomUser()
    {
        ZUserData.instance?.FlushDoubleBossData();
        if (DBWidget.instance is not { } raid) return;
        var isClosing = DBWidget.IsClosing();
        var news = isClosing ? "活动已结束，房间关闭了" : "房间已被解散";
        if (isClosing || RoomData.isMatch || !RoomData.isMaster)
            FreeMoment.Await(raid, ByItself.RaidRoomClosed, () => ZUITool.instance?.OpenSecondRightDialog("提示", news, showBtn: false));
        LoseRoom();
    }

    static void LoseRoom()
    {
        DBWidget.instance?.panel_room?.panel_ready.SetReadyStatus(false);
        ReopenRoom();
    }

    static void ChangeBossRoomData(Hashtable change)
    {
        var value = change.GetVal("action_data", "");
        var room = DBWidget.instance?.panel_room?.panel_ready;
        switch (change.GetVal("action_id", 0))
        {
            case 1 or 2: ReopenRoom(); break;
            case 4: room?.SetRoomName(value); break;
            case 5: room?.SetLevelLimit(value); break;
            case 6: room?.SetRoomPassWord(value); break;
        }
    }

    /// <summary>The raid begins.</summary>
    static void NoticeUserFight(Hashtable room)
    {
        var lastResult = ZUITool.instance?.SCanvas.Object.FindBelow<DBResultPanel>();
        // Only this client knows of fights that need no room.
        if (IsFighting && lastResult is null)
        {
            ZServer.instance?.CallWithoutMask("GiveUp", null, room.GetVal("room_id", 0));
            return;
        }
        lastResult?.Object.Destroy();
        EnterFight("boss", room);
    }

    static void NoticeThreeFight(Hashtable room) => EnterFight("three", room);

    /// <summary>A partner was found, and the room is there.</summary>
    static void NoticeMatchSuccess(Hashtable match)
    {
        if (DBWidget.instance is not { } boss) return;
        boss.panel_pipei?.Cancle();
        boss.OpenRoomPanel(() => boss.panel_room!.ShowTimer(match.GetVal("wait_time", 0f)));
    }
}
