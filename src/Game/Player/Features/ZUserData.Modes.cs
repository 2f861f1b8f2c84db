using System.Collections;

namespace Keepfall.Game;

// PENDING(features): each of these belongs in the file of its feature.
public sealed partial class ZUserData
{
    /// <summary>The last day of the seven-day tasks that is unlocked; 8 when they are over.</summary>
    public int currentUnlockSevenDayTaskDay;
    public int currentUnlockSevenDayTaskRound;
    public bool sevenDayTaskIsOpen;

    /// <summary>When the championship is held and by what rules.</summary>
    public Hashtable? TrophyConfig;

    /// <summary>The tournament was unlocked and not looked at yet.</summary>
    public bool isFirstUnlockJbs;

    /// <summary>Exploration: stamina, and the furthest place. Null while it is fetched.</summary>
    public Hashtable? exploreTiLi;

    /// <summary>The big map: the marks with which castles are attacked.</summary>
    public int bigMap_gcl;

    /// <summary>Points for today's tasks.</summary>
    public int dailyActivation;

    /// <summary>The chests for rank points that were claimed.</summary>
    public HashSet<int>? awardStatus;

    /// <summary>The treasure hunts by their number, from the configuration.</summary>
    [KeptAtLogout] public readonly Dictionary<int, CollectPrizeData> collectPrizeDatas = [];

    public DateTime missionTaskLocalUpdateTime { get; set; }

    public void SetSevenDayTaskDayProgress(int round, int day) => (currentUnlockSevenDayTaskRound, currentUnlockSevenDayTaskDay) = (round, day);

    public Hashtable GetExploreTiLiData() =>
        exploreTiLi ?? throw new InvalidOperationException("不可以在数据刷新前或数据刷新的时候调用,需要调用的话可以用协程等GetExploreTiLi方法走完再调用该方法");

    public QelRequest GetUserAllExploreMapData() => Load("GetUserAllExploreMapData", null, mask: true);
}
