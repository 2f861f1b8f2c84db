using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Runs a level of the castle challenge: monsters walk down three roads towards the castle core, and castle parts hold them off. This file has the
/// level's state, its start and its pause; the others have the roads, the waves, the core and its hero, the parts, the scene items and the end.
/// </summary>
public sealed partial class CastleCoreController : Component, IQelPauseRoutine
{
    /// <summary>The kind of level that never ends by itself.</summary>
    public const int Endless = 5;

    /// <summary>Values of the units, which the mode shares with their trees and scripts; see <see cref="ItemData"/>.</summary>
    public const string SERVANT_STATE = "servant_castle_state", SERVANT_ATK_TARGET = "servant_castle_attack_target",
        SERVANT_ATK_INTERVAL = "servant_castle_attack_interval", SERVANT_Unit_ROUND = "servant_castle_round",
        SERVANT_UNIT_YOFFSET = "servant_castle_yoffset", SERVANT_UNIT_YMOVE_LERP = "servant_castle_ymove_lerp",
        SERVANT_SCENEITEM_STATE = "servant_sceneitem_state";

    /// <summary>The heights of the roads' middles.</summary>
    public const float road1Y = -2.2f, road2Y = 1.73f, road3Y = 5.6f;

    /// <summary>The heights at which the bands of the roads begin and end.</summary>
    public const float UpLineY = 7.65f, UpCenterLineY = 3.68f, DownCenterLineY = -.4f, DownLineY = -4.43f;

    /// <summary>What a cell builds where "initcastle" names no part.</summary>
    public const int FreeBrick = 7103;

    const int FloorId = -214;

    const int AboveScreens = 101;

    static CastleCoreController? _current;

    /// <summary>What the pause has stopped.</summary>
    readonly List<NFUnitInfo> pausedUnits = [];

    static CastleCoreController() => World.OnReset(static () => _current = null);

    public event QelEvent? OnPauseRoutine;

    public enum RoadType
    {
        下路,
        中路,
        上路,
    }

    /// <summary>Null outside a castle challenge.</summary>
    public static CastleCoreController? Current => _current.Live();

    /// <summary>The level's row.</summary>
    [RunTime] public Hashtable castleCoreData { get; private set; } = [];

    [RunTime] public int castleCoreId { get; private set; }

    [RunTime] public int LevelType { get; private set; }

    [RunTime] public LevelConfigData levelConfigData { get; private set; } = new();

    /// <summary>Seconds in which the waves come.</summary>
    public float TotalTime => levelConfigData.allTime;

    /// <summary>Stops the level, but not the screen's energy. Each unit is stopped once more, so what stood still before still does afterwards.</summary>
    public bool PauseRoutine
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) OnPauseRoutine?.Invoke();
            if (NFFight.current is not { } fight) return;
            if (value)
            {
                foreach (var team in (NFTeam[])[fight.teamL, fight.teamR])
                    foreach (var unit in (NFUnit[])[.. team.arrows, .. team.servants, .. team.rangeitems, .. team.buffs, .. team.stages])
                        pausedUnits.Add(unit.GetInfo()!);
            }
            foreach (var record in pausedUnits)
                if (!NFUnitInfoTools.CheckNoneOrDes(record)) NFFight.Override(record.unit!, value, NFUnit.StatusType.STOPLOGIC);
            if (!value) pausedUnits.Clear();
        }
    }

    /// <summary>The level of a castle part in this fight; a part that nobody has ever had begins at its quality's first one.</summary>
    public int GetLevel(int castleID)
    {
        var setup = NFFight.current?.fightDataStruct?.castleL.com_tb ?? [];
        if (Array.Find(setup, part => part.comid == castleID) is { } known) return known.comlv;
        if (ZUserData.instance?.GetCastComLv(castleID) is > 0 and var own) return own;
        return GamePara.GetCastleParts(castleID, canNull: true) is { } row ? GamePara.GetShowSkillLv(0, row.GetVal("quality", 0)) : 0;
    }

    protected override void OnWake()
    {
        _current = this;
        if (NFFight.current is { isStarted: true }) OnFightStart();
        else NFFight.OnFightStart += OnFightStart;
    }

    protected override void OnDestroy()
    {
        NFFight.OnFightStart -= OnFightStart;
        if (NFFight.current is { } fight) fight.OnCreateUnit -= NFFight_OnCreateUnit;
        if (_current == this) _current = null;
    }

    void OnFightStart()
    {
        NFFight.OnFightStart -= OnFightStart;
        var fight = NFFight.current!;
        InitCastleCoreRoad();
        // The parade only wants the roads.
        if (fight.fightDataStruct?.otherData.GetVal<Hashtable>("castleCoreData") is not { } level) return;
        fight.teamR.InitMapCollider(init: true);
        fight.teamR.downBounds = Area.FromCorners(new(-7.9475f, -5.5f), new(21.6075f, -4.5f));
        ReadLevel(level);

        SetOrHiddenRole(fight);
        CreateCoreBackServant(fight);
        CheckUnitCreateAndSetRunningState(fight);
        checkFightTask = this.StartQelTask(CheckFightTask());
        this.StartQelTask(CheckSceneItemTask());
        this.StartQelTask(RoadMoveTask());
        StartRoutine(CheckFightResultTask());
        BuildFirstParts();
        LayFloor(fight);
        CreateNewCamera();
    }

    void ReadLevel(Hashtable row)
    {
        castleCoreData = row;
        castleCoreId = row.GetVal("id", 0);
        LevelType = row.GetVal("type", 0);
        if (row.GetVal("levelconfig", "") is { Length: > 0 } plan) levelConfigData = HashtableTool.JsonToObj<LevelConfigData>(plan) ?? new();
        if (LevelType != Endless || levelConfigData.keyPointDatas is not [.., var last]) return;
        var lastMonster = last.levelConfig_PushEnemyDatas.Select(static group => group.delay + group.createInterval * group.count).Append(0).Max();
        endlessOverTime = MathF.Max(0, last.timeRate * TotalTime + lastMonster - TotalTime);
    }

    void BuildFirstParts()
    {
        foreach (var cell in ZMethodTool.SplitEntries(castleCoreData.GetVal("initcastle", "")))
        {
            var part = cell.ElementAtOrDefault(2) is not 0 and var named ? named : FreeBrick;
            NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, cell[0], cell[1], part, GetLevel(part), ignoreCheck: false);
        }
    }

    /// <summary>What is left of the hero's castle, and what arrows meet, at the foot of the field.</summary>
    static void LayFloor(NFFight fight)
    {
        fight.teamM.AddTackle(
            new(-20.8f, -5.3f, 0), new(20.8f, -5.3f, 0), .3f, passDown: false, passUp: true, removeColliderCheck: false, ["servant", "role"],
            fight.mainClientId, FloorId, out var floor);
        floor.AddTag(NFFight.UnsearchableTag);
        floor.AddPConver(NFUnit.StatusType.IGNOREHARM, true);
        floor.CreateOrSetP<NFCL_CustomInt, int>("hardness", 999);
        floor.nfCollider.IgnoreFilter(stage: true, role: true, arrow: false, servant: true, range: true, onlyCheckOther: true);
    }

    /// <summary>Shows what lies on the layer "Hidden" over the fight and the screen's cells.</summary>
    static void CreateNewCamera()
    {
        if (NFCamera.current is not { } seen) return;
        var camera = new SceneObject("CastleShowCamera", seen.Object.Parent).Add<Camera>();
        camera.Transform.Position = seen.Transform.Position;
        camera.Transform.Rotation = seen.Transform.Rotation;
        camera.HalfHeight = seen.cam.HalfHeight;
        camera.Mask = LayerMask.Parse("Hidden");
        camera.Depth = AboveScreens;
    }
}
