/*
 * Brings a fight from its setup record to the running state. OnStart calls _MyStart when a map and
 * a record exist. That stores the record, seeds the random generators, works out the client ids
 * and teams, starts the map, and then creates heroes and special units before it opens the show
 * and tells the listeners. The order matters, since later steps read fields that earlier ones set.
 * A result that arrived early is applied near the end, and the watchers start last.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The start sequence. It runs within one frame, at fight time 0.</summary>
public sealed partial class NFFight
{
    /// <summary>Skips the entrance show of the next fight.</summary>
    public static bool stopStartShow;

    public NFMap? map;

    [RunTime] public FightDataStruct.TutorialData? tutorialHT;

    /// <summary>No fight server takes part; this client decides the result.</summary>
    public bool IsStandalone => LoadingConfig.standalone && FIGHT_SINGLE_TYPES.Contains(fightType);

    /// <summary>
    /// Throws until _MyStart has stored the record, so code that also runs without a record must
    /// read fightDataStruct itself.
    /// </summary>
    FightDataStruct Setup => fightDataStruct ?? throw new InvalidOperationException("The fight has no setup record.");

    static NFRole? OwnHero => NFController.current?.role.Live();

    /// <summary>Initialises a unit from its row. One whose definition is broken is logged, and the fight goes on without it.</summary>
    public static bool TryInit([NotNullWhen(true)] NFUnit? unit, NFAssetType type, string id)
    {
        // A null unit skips Init and returns false without a log entry. Only a QelException is
        // caught; other exceptions reach the caller.
        try
        {
            unit?.Init(GetNFConfig(type, id)!);
            return unit is not null;
        }
        catch (QelException e)
        {
            Log.Error(e.Message);
            return false;
        }
    }

    /// <summary>
    /// Needs user data, a map and a record that contains this client's fight user; a missing one
    /// ends the start with an exception.
    /// </summary>
    public void _MyStart(FightDataStruct data)
    {
        var player = ZUserData.instance!;
        var ownUser = player.GetMyFightUserId();
        fightEnd = false;
        fightDataStruct = data;
        fightType = data.type ?? "";
        roomId = player.roomId;
        // Must come before the steps below that draw random numbers, such as the choice of music.
        SeedChance();
        startShow = World.Find<NFActionMount_StartShow>();
        NFFightSync.current!.MyStart(IsStandalone);
        tr.MyStart(this);
        if (fightType == FIGHT_TYPE_TUTORIAL) tutorialHT = data.tutorial;
        ReadSkillRefs(data.skillRef);

        // The main client is the first place in the id list with a positive user id: [0, 57, 91]
        // gives 1. IdList reads fightDataStruct, so the record has to be stored already.
        var main = Array.FindIndex(IdList, static user => user > 0);
        mainClientId = main >= 0 ? (byte)main : throw new QelException("无法确定主机id:" + HashtableTool.ToCompactJson(IdList));
        clientId = GetClientId(ownUser);
        NFUnit.InitID(clientId);
        currentTeam = TeamOf(data.users[ownUser]);
        map!.MyStart(data, teamL, teamR, teamM);
        // Raises only the upper edge of the right team's range; the other edges stay as they were.
        if (IsBigMap) teamR.moveRange = Area.FromCorners(teamR.moveRange.Min, teamR.moveRange.Max.SetY(1000));

        CreateRoles(data, ownUser);
        // Users minus computer heroes leaves the people: 4 users with 3 such heroes leave 1, so
        // the flag is true in standalone mode. A user whose hero could not be created counts as a
        // person here.
        player.isAllEnemyIsAI = LoadingConfig.standalone && data.users.Count - allRoles.Count(static role => role.isAI) <= 1;
        _CreateSpecialUnit();
        // Reads allRoles, so it has to follow CreateRoles.
        _SetAutoLock();
        NFCamera.current?.MyStart(revertImage: currentTeam != teamL);
        ZSoundTool.PlayMusic(ChooseMusic(), ZSoundTool.SoundType.fight);
        StartOpening(data);
        // Cleared after the opening has been started, so that the request holds for one fight.
        stopStartShow = false;

        // The event is emptied before the call, so a handler that a listener adds meanwhile is
        // kept for the next fight instead of being wiped.
        var listeners = OnFightStart;
        OnFightStart = null;
        listeners?.Invoke();
        data.Started?.Invoke();
        NoviceES.Dispatch(NoviceES.E_Fight_Start);
        isStarted = true;
        if (fightType == FIGHT_TYPE_DEADBALL) StartRoutine(BallTask());
        // Comes after isStarted and the listeners, so an early result ends a fight that has been
        // fully set up.
        EndWithEarlyResult();
        UnionWarAddData();
        BigMapWarAddData();
        this.StartQelTask(CastleInScreen());
        this.StartQelTask(CheckMainClientChange());
    }

    /// <summary>Writes the fight log to its file.</summary>
    public static void DebugFightLog() => FightLog.ShowConsole();

    /// <summary>
    /// Logs the text of each unit record as one JSON array, then writes the log out.
    /// </summary>
    public static void DebugUnitList()
    {
        FightLog.Log("UnitList", HashtableTool.ToCompactJson(NFUnit.AllRecords.Select(static record => record.ToString()).ToArray()));
        DebugFightLog();
    }

    protected override void OnStart()
    {
        // Tests and tools put a fight without a map around single units.
        if (map is null || ZUserData.instance?.fightData is not { } data) return;
        // Drops earlier entries first, so the log holds this fight from its first step.
        FightLog.Clear();
        _MyStart(data);
    }

    /// <summary>
    /// Paired with OnDisable, so a disabled fight no longer reacts when the program quits.
    /// </summary>
    protected override void OnEnable() => App.QuitStarted += StopModeWorld;

    protected override void OnDisable() => App.QuitStarted -= StopModeWorld;

    /// <summary>Reseeds the shared generators: loading draws a varying amount of numbers, and the entrance show must not depend on that.</summary>
    void SeedChance()
    {
        // The two draws come from the rules' generator in a fixed order, so the same LocalSeed
        // gives both generators the same seeds again.
        Rng.Seed(_sRand.Next());
        QelFixedUpdateManager.current?.chance = new(_sRand.Next());
    }

    /// <summary>
    /// A team value other than LeftTeam means the right side; no user lands in teamM.
    /// </summary>
    NFTeam TeamOf(FightDataStruct.UserData user) => user.team == FightDataStruct.UserData.LeftTeam ? teamL : teamR;

    /// <summary>
    /// Turns skill -&gt; kind -&gt; ids into skillRefDic. For example, "1001" with "Servants" and a
    /// list becomes skillRefDic["1001"][NFAssetType.Servants]. Entries that are not dictionaries
    /// are skipped and a null list becomes empty, but an unknown kind name makes Enum.Parse throw.
    /// </summary>
    void ReadSkillRefs(Hashtable? skillRef)
    {
        foreach (DictionaryEntry skill in skillRef ?? [])
            if (skill.Value is IDictionary byKind)
                skillRefDic[$"{skill.Key}"] = byKind.Keys.Cast<object>()
                    .ToDictionary(static kind => Enum.Parse<NFAssetType>($"{kind}"), kind => HashtableTool.ToList<string>(byKind[kind]) ?? []);
    }

    string ChooseMusic() => fightType switch
    {
        FIGHT_TYPE_DEADBALL => ZSoundTool.S_fight_deadball,
        FIGHT_TYPE_CASTLE_CORE => ZSoundTool.S_castle_fight,
        _ => Rng.Range(0, 2) == 0 ? ZSoundTool.S_fight : ZSoundTool.S_fight2,
    };

    /// <summary>Applies a result that the server pushed before this fight existed.</summary>
    void EndWithEarlyResult()
    {
        if (VServer.current is not { } hub) return;
        // Either connection may hold the result, so both are checked.
        foreach (var connection in (QelNetManager[])[hub.fightServer, hub.manager])
        {
            if (connection.proto is not VNETProtocol { fightStopHt: { } result } pushes) continue;
            Log.Info("缓存fightStopHt=============================");
            // Cleared before End, so the next fight does not find this result again.
            pushes.fightStopHt = null;
            NFFightSync.current!.End(result);
        }
    }

    /// <summary>
    /// Only these two modes have something to stop when the program quits; for other fight types
    /// this does nothing.
    /// </summary>
    void StopModeWorld()
    {
        if (fightType == FIGHT_TYPE_SIMPLE_PVE) NewPveManager.StopFight();
        if (fightType == fightTypeCoinChallenge) CoinChallengeWorld.StopCoinChallenge();
    }
}
