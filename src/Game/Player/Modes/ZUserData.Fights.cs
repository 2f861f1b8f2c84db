using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's fights, and what the modes with fights of their own keep.</summary>
public sealed partial class ZUserData
{
    /// <summary>How the fight under way was set up.</summary>
    public FightDataStruct? fightData;

    /// <summary>The play type of the fight under way.</summary>
    public string? fightType => fightData?.type;

    /// <summary>The kind of the fight that is coming: "trophy" is the tournament.</summary>
    public string matchType = "";

    /// <summary>The player looks on at the fight of others.</summary>
    public bool isWatch;

    /// <summary>Whose fight that is.</summary>
    public int watchUserId;
    public string watchedPlayerName = "";

    /// <summary>The room on the fight server.</summary>
    public int roomId;

    /// <summary>The last fight was won at the highest prestige that the player ever had.</summary>
    public bool isReJinJi;

    /// <summary>Both players of the coming duel are at the top rank.</summary>
    public bool IsPeakedness;

    /// <summary>The level of the hero challenge under way.</summary>
    public int challengeID;

    /// <summary>Offers to fight that wait for an answer, the oldest first.</summary>
    public readonly List<Hashtable> challengeData = [];

    /// <summary>Today's raid boss.</summary>
    public Hashtable? doubleBossData { get; private set; }

    /// <summary>The player whose side the client shows.</summary>
    public int GetMyFightUserId() => isWatch || isReplay ? watchUserId : userId;

    /// <summary>Forgets the oldest offer of that sender.</summary>
    public void DeleChallengeData(Hashtable offer) => challengeData.RemoveData(offer.GetVal("userid", 0), "userid");

    /// <summary>Invites a player to a friendly fight.</summary>
    /// <param name="callBack">Gets the call's code and answer.</param>
    /// <returns>False when there is no such player to ask.</returns>
    public static bool InviteSomeBodyToFight(Action<int, object?>? callBack, int userId, int type)
    {
        if (userId == 0) ZUITool.instance?.ShowMessage("不存在的用户信息!");
        else ZServer.instance?.CallWithoutMask("InviteFriendToFight", callBack, userId, type);
        return userId != 0;
    }

    /// <summary>Takes back the player's own invitation.</summary>
    public QelRequest CancelUnlockFight(Action? action = null) => Send("CancelFight", [], action, mask: true);

    /// <summary>The highest difficulty that the player's prestige reaches, at least 1.</summary>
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
