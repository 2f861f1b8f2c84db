using System.Numerics;

namespace Keepfall.Game;

/// <summary>Builds both castles when the fight starts, keeps their fall checks running and hands out the ids of stage units.</summary>
public sealed partial class NFMap : Component
{
    /// <summary>By how much a castle map is shrunk; in a castle-core fight it stays larger.</summary>
    public const float CastleSize = 1.56f, CastleSize_Core = 1.24f;

    /// <summary>The tag of stages that belong to a castle's base.</summary>
    public const string BaseTag = "底座";

    /// <summary>In the setup record's other data: the left castle has a battlement for beginners.</summary>
    public const string BattlementKey = "battlement";

    const string DeadBallMap = "Map_100001_3";
    const int FirstStageId = -10000;

    static NFMap? _current;

    /// <summary>The servant markers of both castles.</summary>
    public readonly List<AddPieceServant> addPieceServants = [];

    int stageId = FirstStageId;
    QelRoutine? checkFallL, checkFallR;

    [RunTime] public LoadMap loadL = null!, loadR = null!;
    [RunTime] public int leftLevel = 1, rightLevel = 1;
    [RunTime] public bool blnLoaded;

    public event QelEvent? OnLoadComplate;

    public static NFMap? current => _current.Live();

    static string FightType => NFFight.current?.fightType ?? "";

    static FightDataStruct? Setup => NFFight.current?.fightDataStruct;

    public void MyStart(FightDataStruct data, NFTeam teamL, NFTeam teamR, NFTeam? teamM)
    {
        stageId = FirstStageId;
        leftLevel = Math.Max(1, data.castleL.level);
        rightLevel = Math.Max(1, data.castleR.level);
        var offset = FightType switch
        {
            GamePara.FIGHT_TYPE_CASTLE_CORE => new Vector3(10.18f, -.6f, 0),
            GamePara.FIGHT_TYPE_DEADBALL => new Vector3(17, -6.86f, 0),
            _ => new Vector3(14.5f, -1.11f, 0),
        };
        var left = SideNode("Left", offset with { X = -offset.X }, 0);
        var right = SideNode("Right", offset, 180);
        _current = this;

        foreach (var castle in new[] { data.castleL, data.castleR })
        {
            if (GamePara.CREATE_DEADBALL) castle.mode = DeadBallMap;
            else if (castle.mode.Length == 0) castle.mode = FightDataStruct.CastleData.DefaultMap;
        }
        NewCreateFunc(teamL, teamR, data.castleL, data.castleR, leftLevel, rightLevel, left, right);

        addPieceServants.Clear();
        CollectPieceServants(loadL, isLeft: true);
        CollectPieceServants(loadR, isLeft: false);
        NFTeam[] teams = teamM is not null && Object.Child("Middle") is not null ? [teamL, teamR, teamM] : [teamL, teamR];
        foreach (var team in teams) team.StartCheckStageMove();
        foreach (var team in teams) team.StartInitFindWayStruct();
        blnLoaded = true;
        OnLoadComplate?.Invoke();
    }

    /// <summary>Builds the left castle, then the right one, and starts their fall checks.</summary>
    public void NewCreateFunc(
        NFTeam teamL, NFTeam teamR, FightDataStruct.CastleData mapLHt, FightDataStruct.CastleData mapRHt,
        int leftRoleLv, int rightRoleLv, Transform left, Transform right)
    {
        loadL = NewCreateMap(mapLHt.mode, left, teamL, leftRoleLv, PlacedPart.ParseLayout(mapLHt.test_com), mapLHt.com_tb, mapLHt.skin);
        loadR = NewCreateMap(mapRHt.mode, right, teamR, rightRoleLv, PlacedPart.ParseLayout(mapRHt.test_com), mapRHt.com_tb, mapRHt.skin);
        if (Setup?.otherData.GetVal(BattlementKey, false) == true) CreateGuidePart();
        checkFallL = this.StartQelTask(CheckMapFall.CheckNMapFall_Thread(loadL));
        checkFallR = this.StartQelTask(CheckMapFall.CheckNMapFall_Thread(loadR));
    }

    /// <summary>Whether a unit of that id was built with a castle.</summary>
    public static bool IsStageID(int id) => id < FirstStageId;

    /// <summary>Ids count down from -10001 in build order, so both clients give a stage the same one.</summary>
    public int GetStageID() => stageId > int.MinValue + 1 ? --stageId : throw new QelException("砖块太多了!");

    public void StopCheckFall()
    {
        if (!QelFixedUpdateManager.current.IsLive()) return;
        this.StopQelTask(checkFallL);
        this.StopQelTask(checkFallR);
    }

    protected override void OnWake() => _current = this;

    protected override void OnDestroy() => StopCheckFall();

    Transform SideNode(string name, Vector3 position, float yaw)
    {
        if (Object.Child(name) is { } given) return given.Transform;
        var node = new SceneObject(name, Object).Transform;
        node.LocalPosition = position;
        node.LocalAngles = new(0, yaw, 0);
        return node;
    }

    void CollectPieceServants(LoadMap map, bool isLeft)
    {
        foreach (var marker in map.Object.FindAllBelow<AddPieceServant>())
        {
            marker.leftRight = isLeft;
            marker.skin = map.skin;
            addPieceServants.Add(marker);
        }
    }

    /// <summary>The platform that the guide lets a new player jump on.</summary>
    void CreateGuidePart()
    {
        const int Battlement = 7003, Skin = 170005, Row = 10;
        var config = NFCastleItemConfig.GetConfig(Battlement)!;
        if (!loadL.CheckCanSet(0, Row, config) || loadL.CreateUnit(0, Row, config, GetStageID(), Skin, hasTemp: true) is not { } part) return;
        loadL.SetTargetLayerAction(part, LoadMap.StageLayer);
    }
}
