using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The running fight: its setup record, its teams and heroes. The other files of the class take it from start to end. Shows are frame routines
/// and wait in scaled real time; rules and watchers run on the fight clock.
/// </summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1001", Justification = "A component ends by its hooks, which stop the task runner.")]
public sealed partial class NFFight : QelSingleton<NFFight>
{
    /// <summary>Tag that hides a unit from every target search.</summary>
    public const string UnsearchableTag = "不被所有查找";

    /// <summary>Raised at the end of the next fight's start, then cleared.</summary>
    public static QelEvent? OnFightStart;

    public readonly QelTaskRunner tr = new();

    public readonly NFTeam teamL = new(TeamType.Left), teamR = new(TeamType.Right), teamM = new(TeamType.Middle);

    /// <summary>In the order of their creation; dead heroes stay in the list.</summary>
    public readonly List<NFRole> allRoles = [];

    /// <summary>A hero's unit id to the id of its user.</summary>
    public readonly Dictionary<int, int> allRoleUserID = [];

    /// <summary>A user's id to the fight time at which that user's hero died.</summary>
    public readonly Dictionary<int, float> userIDToDeathTimeDic = [];

    /// <summary>A hero's record to the head picture of its user.</summary>
    public readonly Dictionary<NFUnitInfo, string> playerHeadDic = [];

    /// <summary>The assets that each skill needs, by kind.</summary>
    public readonly Dictionary<string, Dictionary<NFAssetType, List<string>>> skillRefDic = [];

    /// <summary>Boss raid only: the heroes whose clients have reported in.</summary>
    public readonly HashSet<int> doublePlayersEntryMessage = [];

    /// <summary>The servants made from the castles' markers.</summary>
    public readonly List<NFServant> stageServants = [];

    /// <summary>One of the FIGHT_TYPE constants of <see cref="GamePara"/>.</summary>
    [RunTime] public string fightType = "";

    /// <summary>Null where units are tried out without a setup record.</summary>
    [RunTime] public FightDataStruct? fightDataStruct;

    /// <summary>This client's index in the record's id list.</summary>
    [RunTime] public byte clientId;

    /// <summary>The client that owns the computer players and the map's units.</summary>
    [RunTime] public byte mainClientId = byte.MaxValue;

    [RunTime] public int roomId;

    /// <summary>The side that this client shows as its own.</summary>
    [RunTime] public NFTeam? currentTeam;

    /// <summary>Crit chance of a hit before statuses, 0 to 1.</summary>
    [RunTime] public float baseCritChance = NFHarmEvent.UsualCritChance;

    [RunTime] public bool isStarted;

    /// <summary>Set by the loading routine when it closes its mask; the entrance shows wait for it.</summary>
    [RunTime] public bool startCloseMask;

    /// <summary>This client's entrance show has finished.</summary>
    [RunTime] public bool showFinish;

    /// <summary>The entrance shows of all clients have finished.</summary>
    [RunTime] public bool isStartShowOver;

    /// <summary>In fight time.</summary>
    [RunTime] public float startShowOverTime;

    /// <summary>Shared by the training levels and the top bar.</summary>
    [RunTime] public bool isMissionUIEffectEnd;

    [RunTime] public bool isTeamRoleAllDead;

    /// <summary>The end has begun; trees no longer advance.</summary>
    [RunTime] public bool fightEnd;

    /// <summary>A user's id to the damage that user's hero has dealt.</summary>
    readonly Dictionary<int, float> roleIDToHarmDic = [];

    /// <summary>Local to this client. Only the rules draw from it, so that one seed repeats a whole fight whatever is shown.</summary>
    Random _sRand => field ??= new(ZUserData.instance?.fightData?.LocalSeed ?? Rng.NextSeed());

    /// <summary>A random number in [0, 1) from the rules' generator.</summary>
    public static float Chance => current?._sRand.NextSingle() ?? Rng.Unit;

    /// <summary>Raised when this client takes over as the main client (true) or hands back (false).</summary>
    public event QelEvent<bool>? OnMainControlChanged;

    /// <summary>The argument is the setup table with the end table merged over it.</summary>
    public event QelEvent<Hashtable>? OnFightEnd;

    /// <summary>Raised when the fight scene is destroyed, whether the fight has ended or not.</summary>
    public event QelEvent? OnClosed;

    /// <summary>Arguments: the dead hero and the hero who killed it.</summary>
    public event QelEvent<NFUnitInfo, NFUnitInfo>? OnRoleDie;

    /// <summary>Arguments: the hero and the stars it has lost so far.</summary>
    public event QelEvent<NFRole, int>? OnStarChanged;

    public event QelEvent<NFUnitInfo>? OnCreateUnit;

    /// <summary>The fight is against monsters, with level rules of its own.</summary>
    public static bool IsPve => current is { fightType: GamePara.FIGHT_TYPE_SIMPLE_PVE or GamePara.fightTypeCoinChallenge };

    public bool IsBigMap => fightType is GamePara.FIGHT_TYPE_BIGMAP_CASTLE or GamePara.FIGHT_TYPE_BIGMAP_MONSTER;

    /// <summary>The end table; null while the fight goes on.</summary>
    public Hashtable? Result { get; private set; }

    /// <summary>The player has dealt the most damage.</summary>
    public bool IsMVP => roleIDToHarmDic.Count > 0 && roleIDToHarmDic.MaxBy(static total => total.Value).Key == ZUserData.instance?.userId;

    public NFTeam GetTeam(TeamType type) => type switch { TeamType.Left => teamL, TeamType.Right => teamR, _ => teamM };

    /// <summary>The client that owns a user's hero.</summary>
    public byte GetClientId(int userId, IEnumerable<int>? npcIds = null)
    {
        if (npcIds?.Contains(userId) == true) return mainClientId;
        var index = Array.IndexOf(IdList, userId);
        return index >= 0 ? (byte)index : throw new QelException($"错误的userid:{userId}  {HashtableTool.ToCompactJson(IdList)}");
    }

    /// <summary>-1 for a client that isn't in the fight.</summary>
    public int GetUserID(byte clientID)
    {
        if (clientID < IdList.Length) return IdList[clientID];
        Log.Error($"错误的客户端ID{clientID},from:{HashtableTool.ToCompactJson(IdList)}");
        return -1;
    }

    /// <summary>In steps of 0.001, <paramref name="max"/> excluded. The other client draws different values.</summary>
    public float GetRandom(float min, float max) => _sRand.Next((int)MathF.Round(min * 1000), (int)MathF.Round(max * 1000)) / 1000f;

    public NFRole? GetRole(byte clientId, int roleId) => NFUnit.GetUnit(clientId, roleId)?.unit.Live() as NFRole;

    /// <summary>Counts damage towards the MVP.</summary>
    public void AddRoleHit(int roleID, float harm)
    {
        if (harm > 0 && allRoleUserID.TryGetValue(roleID, out var user)) roleIDToHarmDic[user] = roleIDToHarmDic.GetValueOrDefault(user) + harm;
    }

    /// <summary>Pauses or resumes every unit.</summary>
    public void _SetAllRoutineStopState(bool state)
    {
        foreach (var team in Teams)
            foreach (var unit in (NFUnit[])[.. team.servants, .. team.stages, .. team.roles, .. team.arrows, .. team.rangeitems, .. team.buffs])
                Override(unit, state, NFUnit.StatusType.STOPLOGIC);
    }

    public void RaiseCreateUnit(NFUnitInfo unit) => OnCreateUnit?.Invoke(unit);

    public void RaiseStarChanged(NFRole role, int hpStar) => OnStarChanged?.Invoke(role, hpStar);

    protected override void OnWake()
    {
        base.OnWake();
        NFUnit.InitID();
        (teamL.other, teamR.other) = (teamR, teamL);
        teamL.others = [teamR, teamM];
        teamR.others = [teamL, teamM];
        teamM.others = [teamL, teamR];
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        tr.MyStop();
        OnClosed?.Invoke();
    }

    NFTeam[] Teams => [teamL, teamR, teamM];

    int[] IdList => fightDataStruct?.idList ?? [];

    /// <summary>Adds or removes one override of each of the statuses.</summary>
    internal static void Override(NFUnit unit, bool on, params ReadOnlySpan<NFUnit.StatusType> statuses)
    {
        foreach (var status in statuses)
        {
            if (on) unit.AddPConver(status, true);
            else unit.RemovePConver(status, true);
        }
    }
}
