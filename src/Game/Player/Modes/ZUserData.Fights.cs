using System.Collections;

namespace Keepfall.Game;

/// <summary>The present or next fight, invitations to fights, and the raid boss.</summary>
public sealed partial class ZUserData
{
    /// <summary>The setup of the present fight.</summary>
    public FightDataStruct? fightData;

    /// <summary>The play type of the present fight.</summary>
    public string? fightType => fightData?.type;

    /// <summary>The play type of the next fight, such as "trophy" for the tournament.</summary>
    public string matchType = "";

    /// <summary>The player watches a fight of others.</summary>
    public bool isWatch;

    /// <summary>The player whose side is watched.</summary>
    public int watchUserId;
    public string watchedPlayerName = "";

    /// <summary>The room on the fight server.</summary>
    public int roomId;

    /// <summary>The last fight was won and brought the player's prestige to a new record.</summary>
    public bool isReJinJi;

    /// <summary>The opponent in the next duel has much higher levels than the player.</summary>
    public bool IsPeakedness;

    /// <summary>The level of the present hero challenge.</summary>
    public int challengeID;

    /// <summary>Unanswered invitations to fight, the oldest first.</summary>
    public readonly List<Hashtable> challengeData = [];

    /// <summary>Today's raid boss.</summary>
    public Hashtable? doubleBossData { get; set; }

    /// <summary>The player from whose side the fight is shown.</summary>
    public int GetMyFightUserId() => isWatch || isReplay ? watchUserId : userId;

    /// <summary>Removes the oldest invitation of the same sender.</summary>
    public void DeleChallengeData(Hashtable offer) => challengeData.RemoveData(offer.GetVal("userid", 0), "userid");

    /// <summary>Invites a player to a friendly fight.</summary>
    /// <param name="callBack">Gets the call's code and answer.</param>
    /// <returns>False if the user id is 0.</returns>
    public static bool InviteSomeBodyToFight(Action<int, object?>? callBack, int userId, int type)
    {
        if (userId == 0) ZUITool.instance?.ShowMessage("不存在的用户信息!");
        else ZServer.instance?.CallWithoutMask("InviteFriendToFight", callBack, userId, type);
        return userId != 0;
    }

    /// <summary>Withdraws the player's own invitation.</summary>
    public QelRequest CancelUnlockFight(Action? action = null) => Send("CancelFight", [], action, mask: true);

    /// <summary>The highest difficulty that the player's prestige unlocks, at least 1.</summary>
    public int GetDifficultyByPrestige()
    {
        var prestige = GetUserField(UserDataFieldType.当前威望);
        return GamePara.challengesSlotsDic?.TakeWhile(slot => slot.Value <= prestige).Select(static slot => slot.Key).LastOrDefault(1) ?? 1;
    }

    public Hashtable? GetDoubleBossData(bool canNull = false)
    {
        if (doubleBossData is null && !canNull) Log.Error("未获取服务端传的双人boss数据");
        return doubleBossData;
    }

    public QelRequest FlushDoubleBossData(Action? then = null) => Load("GetTodayBossInfo", data => doubleBossData = Record(data), then);
}
