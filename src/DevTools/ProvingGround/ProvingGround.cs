using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A test ground for units from the tables. They run as in a fight, and the inspector shows their state. See the scene of that name.</summary>
public sealed class ProvingGround : Component
{
    /// <summary>The height of shots above the floor, and the distance between the rows that units are placed in.</summary>
    const float HighUp = 3, RowPitch = 3.6f;

    /// <summary>The floor's width to each side, and the step in which a free place is searched on it.</summary>
    const float HalfWidth = 9.5f, Pace = .3f;

    const int Rows = 4;

    /// <summary>The width of a hero with his health bar. All other units are as wide as their colliders.</summary>
    const float HeroWidth = 4.2f;

    readonly List<TestUnit> units = [];
    readonly Shape[] found = new Shape[1];

    /// <summary>The middle of the floor.</summary>
    public SceneObject floor = null!;

    public IReadOnlyList<TestUnit> Units => units;

    /// <summary>The selected unit, which the inspector shows.</summary>
    [RunTime]
    public TestUnit? Chosen
    {
        get;
        set
        {
            field = value;
            ChosenChanged?.Invoke();
        }
    }

    /// <summary>The team of new units.</summary>
    [RunTime] public TeamType Side { get; set; }

    public event Action? ChosenChanged;

    public void ForLeft() => Side = TeamType.Left;

    public void ForRight() => Side = TeamType.Right;

    public void ForMiddle() => Side = TeamType.Middle;

    /// <summary>Starts a unit in a free place. A buff is put on the selected unit.</summary>
    public TestUnit? Place(NFAssetType kind, Hashtable row)
    {
        var target = Chosen?.Unit is NFBuff other ? other.addToUnitInfo : Chosen?.Unit.GetInfo();
        if (kind == NFAssetType.Buffs && target?.unit.Live() is not { Active: true })
        {
            Say("A buff needs a unit to be on: click one first");
            return null;
        }
        var unit = new TestUnit(kind, row, Side, target);
        units.Add(unit);
        if (unit.Body is { } body) FindRoom(body, kind);
        Start(unit);
        Chosen = unit;
        return unit;
    }

    public void Start(TestUnit unit)
    {
        try
        {
            unit.Start();
        }
        catch (Exception e)
        {
            Log.Error(unit.Unit, e);
        }
    }

    public void Remove(TestUnit unit)
    {
        foreach (var buff in units.FindAll(other => other.Unit is NFBuff on && on.addToUnitInfo == unit.Unit.GetInfo())) Remove(buff);
        unit.Stop();
        unit.Unit.Object.Destroy();
        units.Remove(unit);
        if (Chosen == unit) Chosen = null;
    }

    public void Clear()
    {
        while (units is [.., var last]) Remove(last);
    }

    protected override void OnWake() => OwnTables.Load();

    protected override void OnStart()
    {
        NFCamera.current!.MyStart(revertImage: false);
        NFPhysic2D.current!.MyStart();
        Log.Written += Note;
        foreach (var side in Enum.GetValues<TeamType>()) LayFloor(NFFight.current!.GetTeam(side));
    }

    protected override void OnDestroy() => Log.Written -= Note;

    protected override void OnFrame()
    {
        if (Chosen is { } chosen && Keys.WentDown(Key.Delete)) Remove(chosen);
    }

    /// <summary>Gives a team a floor to stand on and a range to move in.</summary>
    void LayFloor(NFTeam team)
    {
        const string Ground = "YP_Stage110";
        const float Thickness = .2f;
        var top = floor.Transform.Position;
        var stage = NFStageManager.current!.GetUnit2(Ground, pos: top - new Vector3(0, Thickness / 2, 0))!;
        stage.Init(GamePara.GetNFConfig(NFAssetType.Stages, Ground)!);
        var shape = (BoxShape)stage.nfCollider.colls[0];
        shape.Size = new(4 * HalfWidth, Thickness);
        stage.standColls.Add(shape);
        stage.MyStart(NFFight.current!.clientId, -1 - (int)team.type, team, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        team.down = stage;
        team.upStages.Add(stage);
        team.moveRange = new(top.X - HalfWidth, top.Y - 1, 2 * HalfWidth, 2 * Rows * RowPitch);
        team.InitMapCollider(init: true);
    }

    static void Say(string text) => ZUITool.instance?.ShowMessage(text);

    static void Note(string text, string stack, LogKind kind)
    {
        if (kind == LogKind.Error) Say(ValueWords.Headline(text));
    }

    /// <summary>Puts a unit on the floor beside the others of its team, shots above them, and areas in the middle, where they reach somebody.</summary>
    void FindRoom(NFCollider body, NFAssetType kind)
    {
        var inAir = kind is NFAssetType.Arrows or NFAssetType.Rangeitems;
        var size = new Vector2(kind == NFAssetType.Roles ? HeroWidth : body.Length, body.Height);
        var side = Side == TeamType.Left ? -1 : 1;
        var begin = Side == TeamType.Middle || kind == NFAssetType.Rangeitems ? 0 : body.Length / 2;
        // A collider's middle may be off its unit's position.
        var place = body.Transform.Position.XY();
        var middle = body.colls is [var shape, ..] ? shape.Bounds.Center : place;
        for (var row = 0; row < Rows; row++)
            for (var x = begin; x + body.Length / 2 < HalfWidth; x += Pace)
            {
                var at = floor.Transform.Position.XY() + new Vector2(x * side, (inAir ? HighUp : size.Y / 2) + row * RowPitch);
                body.Transform.Position = (place + at - middle).WithZ();
                // The unit isn't on its team's layer yet, so it doesn't find itself.
                if (kind == NFAssetType.Rangeitems || Contacts.InBox(at, size * .98f, 0, ~Layers.Mask(body.Object.Layer), found) == 0) return;
            }
    }
}
