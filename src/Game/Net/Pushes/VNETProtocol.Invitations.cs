/*
 * Turns pushed fight offers into dialogs, and accepted ones into fights. An offer goes into the
 * player's challengeData on arrival and is taken out again when the other side cancels, with or
 * without a dialog on screen. Acceptance clears the screen, translates the room type and ends in
 * EnterFight.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    public static readonly List<int> invitedPlayer = [];

    static void InviteFriendToFight(Hashtable offer)
    {
        if (ZUserData.instance is not { } player) return;
        player.challengeData.Add(offer);
        // An invitation is refused without a dialog while the user's "fight" value is 0 or
        // missing; other offers are shown.
        if (ZUITool.IsInvitation(offer) && player.GetUser().GetVal("fight", 0) == 0) InviteWarDialog.Refuse(offer, then: null);
        else ZUITool.instance?.OpenFightDialog(offer);
    }

    /// <summary>The other player no longer wants to fight.</summary>
    static void CancelInviteFriend(Hashtable offer)
    {
        ZUserData.instance?.DeleChallengeData(offer);
        if (ZUITool.instance is not { } ui || ui.OfferDialog(offer) is not { } dialog) return;
        // The dialog may show another player's offer: if it has user 9 and the cancelled offer
        // user 7, it stays open and no message appears.
        if (dialog.userId != offer.GetVal("userid", 0)) return;
        dialog.Close();
        ui.ShowMessage("对方已取消约战！");
    }

    /// <param name="answer">Its "msg" says why an invitation that nobody refused has ended.</param>
    void RefuseFriendToFight(object? answer)
    {
        StartRoutine(Withdraw());

        IEnumerator Withdraw()
        {
            yield return null;
            ZUITool.instance?.currentInviteWgt?.Cancle();
            ZUITool.instance?.ShowMessage((answer as Hashtable).GetVal("msg", "对方已拒绝约战请求！"));
        }
    }

    static void AcceptFriendToFight(object? data)
    {
        if (data is not Hashtable room) return;
        CancelFight.current?.Close();
        ZUITool.instance?.ClearSCanvas();
        // A missing or unknown room type gives null, which enters no fight.
        var type = room.GetVal("room_type", "") switch
        {
            "invite" => "FpvFp",
            "guild_apply" => "guild_apply",
            "boss" => "boss",
            _ => null,
        };
        if (type is not null) EnterFight(type, room);
    }

    /// <summary>Enters the room that the server has opened for a fight.</summary>
    static void EnterFight(string type, Hashtable room)
    {
        if (type != GamePara.FIGHT_TYPE_ARENA_WAR) ArenaMatchWidget.LeaveRoom();
        LoadingConfig.OpenDialogTask(type, static () => { }, room, 0);
    }
}
