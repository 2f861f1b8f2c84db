using System.Collections;

namespace Keepfall.Game;

/// <summary>What the server switches on and off while the game runs.</summary>
public sealed partial class ZUserData
{
    /// <summary>The activities that the server has switched on or off.</summary>
    public readonly Dictionary<SystemType, bool> ActivityGmStatus = [];

    /// <summary>Sharing.</summary>
    public bool isShare = true;

    /// <summary>Watching live fights.</summary>
    public bool isShowTV = true;

    /// <summary>Live fights were switched on and the player hasn't seen them yet.</summary>
    public bool isShowTVRedTip = true;

    /// <summary>Joining the players' group.</summary>
    public bool isAddGroup = true;

    /// <summary>Customer service.</summary>
    public bool isKeFu = true;

    /// <summary>Advertisements.</summary>
    public bool isShowAD = true;

    /// <summary>The parameter of this name: whether there are advertisements to watch.</summary>
    public static int guanggao_kaiguan => GamePara.gameConfig.GetVal("guanggao_kaiguan", 0);

    /// <summary>From the login server: guests may play, and the protection of minors applies.</summary>
    [KeptAtLogout] public bool isVistorCanPlay = true, needNetSecProtect = true;

    // The activity of the two camps.
    public List<Hashtable>? rank_rewards;
    public List<Hashtable>? right_camp_rewards;
    public List<Hashtable>? left_camp_rewards;
    public long act_begin;
    public long act_end;
    public long enroll_end;

    /// <summary>Notes whether an activity is on; true only when that changed something already known.</summary>
    public bool SetActivityStatus(SystemType activity, bool on)
    {
        var changed = ActivityGmStatus.TryGetValue(activity, out var known) && known != on;
        ActivityGmStatus[activity] = on;
        return changed;
    }

    /// <summary>Whether an activity is on; false until the server has said so.</summary>
    public bool ActivityIsOn(SystemType activity) => ActivityGmStatus.GetValueOrDefault(activity);

    /// <summary>Whether the server has said that an activity is off.</summary>
    public bool ActivityIsOff(SystemType activity) => ActivityGmStatus.TryGetValue(activity, out var on) && !on;
}
