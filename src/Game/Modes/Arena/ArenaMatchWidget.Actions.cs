/*
 * Sends the player's actions in an arena to the server, and applies the messages that the server
 * sends about that arena. The senders go through Send and change no arena data themselves; their
 * callback learns only whether the action succeeded. ReceiveArenaAction_Data either fetches the
 * whole arena again through Reload, or edits the present record through Change, which first keeps
 * a copy for the panels to compare with. Chat lines and the user count arrive through listeners
 * that Open attaches to the chat server.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>What the player does in an arena, and what the server tells of it.</summary>
public sealed partial class ArenaMatchWidget
{
    const int _SendArenaAction_JoinParticipation = 1, _SendArenaAction_PlaceABet = 2, _SendArenaAction_SendReward = 3, _SendArenaAction_ChangeArenaName = 5;

    const int _ReceiveArenaAction_ReloadData = 1, _ReceiveArenaAction_PlaceABet = 2, _ReceiveArenaAction_ChangeUser = 4,
        _ReceiveArenaAction_ChangeArenaName = 5, _ReceiveArenaAction_StartFight = 6, _ReceiveArenaAction_EndFight = 7;

    const int LongestTalk = 30;

    /// <summary>How one takes part in an arena.</summary>
    public const int BecomeMaster = 1, ChallengeMaster = 2;

    /// <summary>
    /// Server time of the last line sent. Its default lies far in the past, so the first line
    /// passes the one-second limit.
    /// </summary>
    DateTime lastSendTalkTextTime;

    /// <summary>A request to watch the fight hasn't been answered.</summary>
    bool watching;

    /// <summary>Raised with each line of the room's chat.</summary>
    public event QelEvent<TServer.TalkMessage>? OnTalkReceiveData;

    /// <param name="participationType"><see cref="BecomeMaster"/> or <see cref="ChallengeMaster"/>.</param>
    public static void SendArenaAction_JoinParticipation(int arenaZoneID, int arenaID, int participationType, Action<bool>? UpdateCallBack)
    {
        Log.Info($"参加比赛,arenaZoneID:{arenaZoneID},arenaID:{arenaID},action:{_SendArenaAction_JoinParticipation},type:{participationType}");
        Send(UpdateCallBack, arenaZoneID, arenaID, _SendArenaAction_JoinParticipation, participationType);
    }

    /// <param name="placeABetType">1 on the master, 2 on the challenger.</param>
    public static void SendArenaAction_PlaceABet(int arenaZoneID, int arenaID, int placeABetType, Action<bool>? UpdateCallBack) =>
        Send(UpdateCallBack, arenaZoneID, arenaID, _SendArenaAction_PlaceABet, placeABetType);

    /// <summary>Hands out the red packet.</summary>
    public static void SendArenaAction_SendReward(int arenaZoneID, int arenaID, Action<bool>? UpdateCallBack) =>
        Send(UpdateCallBack, arenaZoneID, arenaID, _SendArenaAction_SendReward);

    public static void SendArenaAction_ChangeArenaName(int arenaZoneID, int arenaID, string arenaName, Action<bool>? UpdateCallBack) =>
        Send(UpdateCallBack, arenaZoneID, arenaID, _SendArenaAction_ChangeArenaName, arenaName);

    public void ReceiveArenaAction_Data(Hashtable ht)
    {
        // Drops messages for another arena, and those that come while the list is shown and
        // arenaData is null.
        if (arenaData is not { } arena || ht.GetVal("arenaid", -1) != arena.arenaID || !ht.ContainsKey("action_id"))
        {
            Log.Info("ReceiveArenaAction_Data(Error):" + HashtableTool.ToCompactJson(ht));
            return;
        }
        switch (ht.GetVal("action_id", 0))
        {
            // Has to stand before the next case, which also takes StartFight: a spectator fails
            // this condition and gets the reload there.
            case _ReceiveArenaAction_StartFight when EnterArenaType is UserType.擂主 or UserType.攻擂者:
                // They are on their way into the fight.
                break;
            case _ReceiveArenaAction_ReloadData or _ReceiveArenaAction_StartFight or _ReceiveArenaAction_EndFight:
                Reload(arena);
                break;
            case _ReceiveArenaAction_PlaceABet:
                // A bet that the message leaves out keeps its present value.
                Change(() =>
                    (arena.masterBet, arena.challengerBet) = (ht.GetVal("masterbet", arena.masterBet), ht.GetVal("challengerbet", arena.challengerBet)));
                break;
            case _ReceiveArenaAction_ChangeUser:
                ChangeFighter(arena, ht.GetVal("type", 0), ht.GetVal("roleid", 0), ht.GetVal("skinid", 0));
                break;
            case _ReceiveArenaAction_ChangeArenaName:
                Change(() => arena.arenaName = ht.GetVal("arenaname", ""));
                break;
        }
    }

    /// <returns>False when the text isn't sent.</returns>
    public bool SendTalk(string talk)
    {
        if (string.IsNullOrEmpty(talk)) return false;
        // Exactly 30 characters still pass; the 31st makes the text too long.
        if (talk.Length > LongestTalk)
        {
            ZUITool.instance?.ShowMessage("聊天内容不能超过30");
            return false;
        }
        if (SecondsSince(lastSendTalkTextTime) < 1) return false;
        lastSendTalkTextTime = GamePara.GetServerTime();
        TServer.instance?.SendChat(talk);
        return true;
    }

    /// <summary>Shows the fight from one side: 1 the master's, 2 the challenger's.</summary>
    /// <returns>False when there is nothing to watch, or the player has just asked.</returns>
    public bool Watch(int type)
    {
        // Needs a running fight with both fighters present, since the user id of one of them names
        // the fight to watch.
        if (watching || arenaData is not { startFight: true, masterData: { } master, challengerData: { } challenger } || type is not (1 or 2)) return false;
        watching = true;
        // Any result, failure included, allows the next request; opening an arena does so too.
        ZUITool.instance!.WatchFight(type == 1 ? master.userId : challenger.userId).OnComplate += (_, _) => watching = false;
        return true;
    }

    /// <summary>
    /// Call hands over null for an answer whose code isn't 0, so a failed call reaches the callback
    /// as false.
    /// </summary>
    static void Send(Action<bool>? then, params object?[] arguments) =>
        Call<SendArenaActionData>(_SendArenaAction_, answer => then?.Invoke(answer is { result: true }), arguments);

    void ReceiveTalk(TServer.TalkMessage talkMessage) => OnTalkReceiveData?.Invoke(talkMessage);

    void TalkUserUpdate_UserCount()
    {
        if (arenaData is { } arena) Change(() => arena.userCount = TServer.instance!.UserCount);
    }

    /// <summary>
    /// Uses Ask, not Call, so no mask or message appears; when it fails, the present record stays
    /// on the screen.
    /// </summary>
    static void Reload(ArenaData arena) => Ask<ArenaData>(_GetArenaData_, reloaded =>
    {
        // The player may have gone elsewhere meanwhile.
        if (reloaded is { code: 0 } && instance?.arenaData?.arenaID == reloaded.arenaID) instance.Open(reloaded);
    }, arena.arenaZoneID, arena.arenaID);

    /// <summary>
    /// Puts a new fighter record in place of the old one, so whoever holds the old one still sees
    /// the former hero. A type whose fighter is absent changes nothing and tells nobody.
    /// </summary>
    void ChangeFighter(ArenaData arena, int type, int hero, int skin)
    {
        if (type == 1 && arena.masterData is { } master) Change(() => arena.masterData = master with { roleid = hero, skinid = skin });
        if (type == 2 && arena.challengerData is { } challenger) Change(() => arena.challengerData = challenger with { roleid = hero, skinid = skin });
    }

    /// <summary>
    /// The copy has to come first: when a bet goes from 100 to 300, lastArenaData holds 100 and
    /// arenaData 300. The user type flags aren't worked out again here; a change that affects them
    /// has to go through Reload, whose Open does that.
    /// </summary>
    void Change(Action change)
    {
        SetLastDataIsCurrent();
        change();
        ArenaDataChanged();
    }
}
