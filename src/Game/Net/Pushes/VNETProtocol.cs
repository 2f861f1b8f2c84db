/*
 * Connects the names of server pushes to their handlers and resets what those handlers have
 * stored. A message that answers no pending call goes from QelNetManager.Dispatch through its Push
 * to the handler registered here, on the main thread. If the handler throws, the manager logs it
 * and goes on with the next message. Handlers keep unshown state in this object and in static
 * fields, so ForgetPlayer has to clear both kinds.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Handles what the game and fight servers push. The constructor lists every push; the handlers are in the other files of this class, by
/// area. A malformed push is logged and dropped.
/// </summary>
public sealed partial class VNETProtocol : QelProtocol
{
    /// <summary>Not in a fight, nor on the way into one.</summary>
    public static bool InLobby => LoadingWidget.LEVEL_NAME == LoadingWidget.HomeScene && MatchLoadingWgt.instance is null;

    /// <summary>
    /// The type argument is what the handler receives from the push. Entries without a string carry
    /// no name but the handler's own, so treat those spellings as part of the protocol.
    /// </summary>
    public VNETProtocol()
    {
        On<Hashtable>(EndFight);
        On<int>(EndFight2);
        On<int>(OtherGiveUp);
        On<bool>(ConfirmBatConn);

        On<Hashtable>(InviteFriendToFight);
        On<Hashtable>(CancelInviteFriend);
        On<object?>(RefuseFriendToFight);
        On<object?>(AcceptFriendToFight);

        On<Hashtable>(ArenaAction);
        On<Hashtable>(ArenaInvite);
        On<object?>(AcceptArenaFight);

        On<Hashtable>(InviteWorldBoss, "invite_world_boss");
        On(AgreeWorldBoss, "agree_world_boss");
        On(RefuseWorldBoss, "refuse_world_boss");
        // Three pushes share one handler, so each needs its own name here.
        On(ReopenRoom, "in_world_boss");
        On(ReopenRoom, "change_boss_room_role");
        On(ReopenRoom, "boss_room_role_uplevel");
        On(KickBossRoomUser, "kick_boss_room_user");
        On(ExitBossRoomUser, "exit_boss_room_user");
        On<Hashtable>(ChangeBossRoomData);
        On<Hashtable>(NoticeMatchSuccess, "notice_match_success");
        On<Hashtable>(NoticeUserFight, "notice_user_fight");
        On<Hashtable>(NoticeThreeFight, "notice_three_fight");

        On(RefreshNewFriendApply);
        On<Hashtable>(AgreeNewFriend);
        On<int>(DeleteFriend);
        OnRows(NoticeFriendChat);

        On<Hashtable>(InOutChatRoom);
        On<Hashtable>(NoticeAllChatUsers);
        On<Hashtable>(NoticeChatMsg);

        On<Hashtable>(GuildMessage, "send_chat_world");
        On<Hashtable>(Receive);
        On<Hashtable>(CreatFightMes);
        On<Hashtable>(CancelFightMes);
        On<int>(KickMessage);
        On<Hashtable>(SetGuildPosition);
        On<Hashtable>(FlushUnionAchieve);
        On<Hashtable>(ApplyUnionCreate);
        On(NeedFlushGuildDonation);
        On(FlushWarItemInfo);

        On<Hashtable>(PayComplate);
        On(NeedFlushShopGiftDatas);
        On(NeedFlushChuFaLiBao);
        On(NeedFlushAddPayData);
        On<string>(ClearCache);

        On<Hashtable>(TaskSendMsg);
        On<Hashtable>(NeedFlushTask);
        OnRows(NeedFlushAchieve);
        OnRows(TaskSevenDayUpdate);
        On<Hashtable>(WarmakeTaskSendMsg);
        On<object?>(FlushWarMake);
        On(GetUnlockLevel);

        On(GetLevelLibao);
        On(NewStatus);
        On<Hashtable>(MailNeedRead);
        On<int>(RefreshMailCount);
        On<int>(RefreshCoin);
        On<int>(RefreshGem);
        On<Hashtable>(RankPrizeTitle);

        On<string>(CloseCon);
        On<Hashtable>(AuthNeedRealName);
    }

    /// <summary>Drops everything that was pushed for this player and hasn't been shown yet.</summary>
    public void ForgetPlayer()
    {
        // ShowTips checks the stack, waits for a free moment and only then pops. Clearing the
        // stack while that routine stayed alive would make it pop from an empty one.
        StopRoutines();
        Tips_Str.Clear();
        // The list is static and would otherwise outlive this object and carry over to the next
        // player.
        invitedPlayer.Clear();
        fightStopHt = null;
    }
}
