using System.Collections;

namespace Keepfall.Game;

/// <summary>Features that the server switches on and off while the game runs.</summary>
public sealed partial class ZUserData
{
    /// <summary>By activity, whether the server has switched it on or off.</summary>
    public readonly Dictionary<SystemType, bool> ActivityGmStatus = [];

    /// <summary>Sharing.</summary>
    public bool isShare = true;

    /// <summary>Watching live fights.</summary>
    public bool isShowTV = true;

    /// <summary>Live fights were switched on, and the player hasn't opened them yet.</summary>
    public bool isShowTVRedTip = true;

    /// <summary>Joining the players' group.</summary>
    public bool isAddGroup = true;

    /// <summary>Customer service.</summary>
    public bool isKeFu = true;

    /// <summary>Advertisements.</summary>
    public bool isShowAD = true;

    /// <summary>The parameter of this name: 1 if the player can watch advertisements.</summary>
    public static int guanggao_kaiguan => GamePara.gameConfig.GetVal("guanggao_kaiguan", 0);

    /// <summary>Guests may play, and the rules for minors apply. The login server sets these.</summary>
    [KeptAtLogout] public bool isVistorCanPlay = true, needNetSecProtect = true;

    // The camp activity: its prizes, and its times in Unix seconds.
    public List<Hashtable>? rank_rewards;
    public List<Hashtable>? right_camp_rewards;
    public List<Hashtable>? left_camp_rewards;
    public long act_begin;
    public long act_end;
    public long enroll_begin;
    public long enroll_end;

    /// <summary>Stores whether an activity is on. Returns true if it was switched, and false for the first state.</summary>
    public bool SetActivityStatus(SystemType activity, bool on)
    {
        var changed = ActivityGmStatus.TryGetValue(activity, out var known) && known != on;
        ActivityGmStatus[activity] = on;
        return changed;
    }

    /// <summary>Whether the server has switched an activity on.</summary>
    public bool ActivityIsOn(SystemType activity) => ActivityGmStatus.GetValueOrDefault(activity);

    /// <summary>Whether the server has switched an activity off.</summary>
    public bool ActivityIsOff(SystemType activity) => ActivityGmStatus.TryGetValue(activity, out var on) && !on;
}
