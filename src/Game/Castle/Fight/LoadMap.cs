using System.Numerics;

namespace Keepfall.Game;

/// <summary>One side's castle in a fight: the root of a map template, with a grid of pages that hold the parts. This file sets the grid up.</summary>
public sealed partial class LoadMap : Component
{
    /// <summary>Castle levels from which the pedestal has its second and third look.</summary>
    const int LEVEL2 = 10, LEVEL3 = 20;

    const int LeftSortLayer = 1000;
    const float SupportDrop = 1.12f;
    const float CastleCoreDrop = 1.5f;

    /// <summary>The size of a cell and the centre of cell 0,0, in the space of <see cref="offsetTrans"/>.</summary>
    static readonly Vector2 pageSize = new(2.6785715f, 1.0204082f), localStartPos = new(-3.9540815f, 1.3010204f);

    /// <summary>Columns and rows of the grid in the coming fight.</summary>
    public static int NCWidth = CastleRules.StandardColumns, NCHeight = 30;

    /// <summary>Added to the drawing order of every <see cref="LoadStage"/>.</summary>
    public int sortlayer;

    // What stages show and play when they are hit or destroyed, unless they have their own.
    public string hitEffect = "BDXS_fx", destroyEffect = "BDXC_fx";
    public string hitSound = "", destroySound = "";

    /// <summary>The post under a column, and the tall one that carries the base.</summary>
    public Template? newCitySupport, tallSupport;

    /// <summary>What castles without a pedestal stand on.</summary>
    public Template? bank;

    /// <summary>Hidden and shown together with the posts.</summary>
    public Visual[] followHideSrs = [];

    /// <summary>The ground that never breaks.</summary>
    public LoadStageCell? downCell;

    public List<LoadStageCell> downCells = [];
    public Transform? pedestal_parent;

    public readonly List<LoadStage> stages = [];
    public readonly List<Transform> supports = [];
    public readonly Dictionary<NFResType, Dictionary<string, string>> effects = [], sounds = [];

    readonly HashSet<int> supportDic = [];
    SceneObject? diZuo;

    [RunTime] public int mapLevel = 1;

    /// <summary>The pedestal's skin.</summary>
    [RunTime] public int skin;

    [RunTime] public NFTeam team = null!;
    [RunTime] public RoleCreatePos? roleCreatePos;

    /// <summary>The base: the node of the <see cref="LoadStage.mutual"/> group.</summary>
    [RunTime] public Transform? downStage;

    /// <summary>The origin of the grid; null for a map without a castle.</summary>
    [RunTime] public Transform? offsetTrans;

    /// <summary>By column and row; null where a destroyed or fallen part has left a gap.</summary>
    [RunTime] public NStagePage?[,] nStagePages = new NStagePage[0, 0];

    [RunTime] public NMapOffsetPosStruct? nMapOffsetPosStruct;

    /// <summary>Raised as soon as the grid exists, before any part does.</summary>
    public event QelEvent<LoadMap>? OnLoadMapStarted;

    /// <param name="roleLv">The castle's level.</param>
    /// <param name="castleItems">The levels of its parts.</param>
    public void MyStart(int roleLv, NFTeam team, FightDataStruct.CastleItem[]? castleItems, int skin_id)
    {
        this.team = team;
        mapLevel = roleLv;
        skin = skin_id;
        offsetTrans = Object.Child("OffsetPos")?.Transform;
        roleCreatePos = Object.FindBelow<RoleCreatePos>();
        if (offsetTrans is null)
        {
            StartStageGroups();
            return;
        }
        if (roleCreatePos is null) throw new QelException("地图没有初始位置!!");

        nStagePages = new NStagePage[NCWidth, NCHeight];
        for (var x = 0; x < NCWidth; x++)
            for (var y = 0; y < NCHeight; y++)
                nStagePages[x, y] = new(this, x, y);
        diZuo = GetPedestal(skin_id, roleLv).Create(pedestal_parent?.Object ?? Object);
        StartStageGroups();
        this.StartQelTask(FallTask());
        OnLoadMapStarted?.Invoke(this);

        SetEffectOrSound(NFResType.Harm, hitEffect, effects);
        SetEffectOrSound(NFResType.Stop, destroyEffect, effects);
        SetEffectOrSound(NFResType.Harm, hitSound, sounds);
        SetEffectOrSound(NFResType.Stop, destroySound, sounds);
        if (NFFight.current?.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE) offsetTrans.Position -= new Vector3(0, CastleCoreDrop, 0);
        var (origin, side) = (offsetTrans.Position, offsetTrans.Right.X > 0 ? 1 : -1);
        nMapOffsetPosStruct = new(
            pageSize.X * side, pageSize.Y, origin.X + localStartPos.X * side, origin.Y + localStartPos.Y, Transform.Position.XY(), localStartPos, offsetTrans);
        foreach (var item in castleItems ?? []) SetLevel(item);
    }

    /// <summary>The pedestal in its look for a castle level, or in its only one.</summary>
    public static Template GetPedestal(int skin, int level) =>
        Assets.Load<Template>("fnmodles", "pedestals", $"MainStage_{skin}_Level{(level < LEVEL2 ? 1 : level < LEVEL3 ? 2 : 3)}", canNull: true)
        ?? Assets.Load<Template>("fnmodles", "pedestals", $"MainStage_{skin}");

    public bool ContainsStagePages(int x, int y) => x >= 0 && x < nStagePages.GetLength(0) && y >= 0 && y < nStagePages.GetLength(1);

    /// <summary>The page in a cell; null in a gap and outside the grid.</summary>
    public NStagePage? PageAt(int x, int y) => ContainsStagePages(x, y) ? nStagePages[x, y] : null;

    /// <summary>All pages by column, then by row.</summary>
    public IEnumerable<NStagePage> Pages => nStagePages.OfType<NStagePage>();

    /// <summary>The centre of a cell in the space of <see cref="offsetTrans"/>.</summary>
    public Vector3 LocalCentreOf(int x, int y) => (localStartPos + pageSize * new Vector2(x, y)).WithZ();

    /// <summary>The cell at a world position, rounded up, on the grid as it was before the map was scaled down.</summary>
    public (int X, int Y) GetStagePageIndexByWorldPos(Vector3 worldPos)
    {
        var grid = nMapOffsetPosStruct!;
        return ((int)MathF.Ceiling((worldPos.X - grid.startPosX) / grid.pageSizeX), (int)MathF.Ceiling((worldPos.Y - grid.startPosY) / grid.pageSizeY));
    }

    /// <summary>Makes the scene object of a cell's page.</summary>
    /// <param name="hasTmp">For building during the fight: the cell first gets a fresh page.</param>
    public void InitNStagePages(int x, int y, bool hasTmp)
    {
        if (!ContainsStagePages(x, y))
        {
            Log.Error($"不存在的地图块位置x:{x}  y:{y}");
            return;
        }
        if (hasTmp) nStagePages[x, y] = new(this, x, y) { nullStep = true };
        var page = nStagePages[x, y] ??= new(this, x, y);
        if (page.parentTrans is not null) return;
        var node = new SceneObject($"{x}_{y}", offsetTrans!.Object);
        node.Transform.LocalPosition = LocalCentreOf(x, y);
        page.parentTrans = node.Transform;
        page.shakeTrans = new SceneObject("shake", node).Transform;
    }

    /// <summary>Makes the post under a column, once.</summary>
    /// <param name="setScale">The columns of the base get tall posts.</param>
    public void InitSupportAction(int _x, bool setScale)
    {
        if (offsetTrans is null || !supportDic.Add(_x)) return;
        var post = new SceneObject($"Support_{_x}", Object);
        post.Transform.Position = offsetTrans.PointToWorld(LocalCentreOf(_x, 0) - new Vector3(0, SupportDrop, 0));
        post.Add<SupportFlag>().index = _x;
        if ((setScale && _x < CastleRules.BaseColumns ? tallSupport : newCitySupport) is { } look) supports.Add(look.Create(post).Transform);
    }

    /// <summary>Hides the pedestal and the decoration around it.</summary>
    public void HiddenDiZuo()
    {
        diZuo?.Active = false;
        foreach (var child in Object.Children)
            if (child.Name == "Other") child.Active = false;
    }

    /// <summary>Stops the logic of every unit of the castle but the heroes.</summary>
    public void Pause()
    {
        foreach (var unit in PartsBelow()) unit.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
    }

    public void Play()
    {
        foreach (var unit in PartsBelow()) unit.RemovePConver(NFUnit.StatusType.STOPLOGIC, true);
    }

    IEnumerable<NFUnit> PartsBelow() => Object.FindAllBelow<NFUnit>().Where(unit => unit is not NFRole);

    void StartStageGroups()
    {
        Object.CollectBelow(stages);
        foreach (var group in stages)
        {
            if (group.mutual) downStage = group.Transform;
            group.sortlayer += sortlayer + (team.type == TeamType.Left ? LeftSortLayer : 0);
            group.MyStart();
        }
    }

    static void SetEffectOrSound(NFResType type, string name, Dictionary<NFResType, Dictionary<string, string>> table)
    {
        if (name.Length > 0) table.Slot(type)["default"] = name;
    }
}
