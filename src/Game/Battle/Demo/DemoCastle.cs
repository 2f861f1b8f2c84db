/*
 * Puts up one side's map and keeps its breakable parts in walls, the list that hits, targets and
 * falls go by. OnWake makes the ground and supports, then Build turns each entry of Parts into a
 * unit on a grid page of its own or on the unit already in its cell. Hit takes health; at zero,
 * Break removes the part with what is mounted on it, and Settle lets the rest sink to their next
 * support. Side, Parts and the templates must be set before OnWake runs.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Builds a castle from a layout on the page grid, breaks it, and lets fall what has nothing below it any more.</summary>
public sealed class DemoCastle : Component
{
    const int Columns = 8;
    /// <summary>
    /// Rock fills rows 0 and 1 of columns 0 to 4, so a part over it sinks no lower than row 2; one
    /// that is only over columns 5 to 7 can reach row 0.
    /// </summary>
    const int RockColumns = 5;
    const int RockRows = 2;
    const float MapScale = 1 / 1.56f;

    /// <summary>The bounce takes the longer part of a fall's time.</summary>
    const float FallTime = .5f;

    static readonly Vector2 PageSize = new(2.6785715f, 1.0204082f);
    static readonly Vector2 FirstPage = new(-3.9540815f, 1.3010204f);

    readonly List<DemoWall> walls = [];
    SceneObject grid = null!;

    /// <summary>The side's place in the fight.</summary>
    public SceneObject Side { get; set; } = null!;

    /// <summary>
    /// Needs the children OffsetPos, ground, pedestal_parent and RoleCreatePos, and a BoxShape for
    /// the hero's range.
    /// </summary>
    public Template Map { get; set; } = null!;

    public Template Pedestal { get; set; } = null!;

    public Template LowSupport { get; set; } = null!;

    public Template HighSupport { get; set; } = null!;

    public DemoPart[] Parts { get; set; } = [];

    /// <summary>Where the side's hero begins.</summary>
    public Vector3 HeroPlace { get; private set; }

    /// <summary>Where he can be.</summary>
    public Area MoveRange { get; private set; }

    /// <summary>
    /// Reads the live list, so a loop over it must not break parts or build: the list's enumerator
    /// throws once the list has changed.
    /// </summary>
    public IEnumerable<NFHarmableUnit> Units => walls.Select(wall => wall.Unit);

    /// <summary>Where its parts are found; those that can't be broken, too.</summary>
    public int Layer { get; private set; }

    public NFHarmableUnit? AnyPart => walls.Count > 0 ? walls[Rng.Range(0, walls.Count)].Unit : null;

    /// <summary>All parts stand as in the beginning.</summary>
    public event Action? Built;

    /// <summary>Puts up the whole castle anew.</summary>
    public void Build()
    {
        foreach (var wall in walls) wall.Page.Destroy();
        walls.Clear();
        // Order counts: a mounted part must come after the one behind it, or At finds nothing and
        // it gets a page on the grid.
        foreach (var part in Parts) Add(part);
        Built?.Invoke();
    }

    protected override void OnWake()
    {
        Layer = Layers.Number(Side.Transform.Right.X > 0 ? "LStage" : "RStage");
        var map = Map.Create(Side);
        grid = map.Child("OffsetPos")!;
        foreach (var ground in map.Child("ground")!.Children) ground.Layer = Layer;
        Pedestal.Create(map.Child("pedestal_parent"));
        for (var x = 0; x < Columns; x++) (x < RockColumns ? HighSupport : LowSupport).Create(PageAt(x, 0));
        Build();
        // The hero's place and range are read after the scaling, so that they fit the map at its
        // final size.
        map.Transform.LocalScale = new(MapScale);
        HeroPlace = map.Child("RoleCreatePos")!.Transform.Position;
        var range = map.Get<BoxShape>()!;
        MoveRange = range.Bounds;
        range.Destroy();
    }

    /// <summary>Takes away health; a part without any breaks. False when there was nothing to take.</summary>
    public bool Hit(NFHarmableUnit unit, float harm)
    {
        // A part that went down with another one is no longer in the list, so a later hit of the
        // same blast ends here.
        if (walls.Find(wall => wall.Unit == unit) is not { } hit) return false;
        unit.hp = MathF.Max(0, unit.hp - harm);
        unit.TriggerHPChanged(harm);
        unit.Get<AddColorControl>()?.FlashWhite(harm, 3);
        ZSoundTool.PlaySound(unit.hp > 0 ? "stone-hit" : "stone-break", ZSoundTool.SoundType.fight);
        if (unit.hp <= 0) Break(hit);
        return true;
    }

    void Add(DemoPart part)
    {
        var config = NFCastleItemConfig.GetConfig(part.Id)!;
        var row = GamePara.GetNFConfig(NFAssetType.Unit, config.servantName)!;
        // The table gives cells relative to the part: (1, 0) for a part at (3, 2) becomes (4, 2).
        var cells = Array.ConvertAll(config.cellKVPs_pvp, cell => (cell.X + part.X, cell.Y + part.Y));
        var behind = config.isPageUnit ? null : At(part.X, part.Y);
        var page = behind is null ? PageAt(part.X, part.Y) : Mount(behind, part);
        var made = Assets.Load<Template>("fnmodles", "nmodels", row.GetVal("model", "")!).Create(page);
        made.Layer = Layer;
        var unit = made.Get<NFHarmableUnit>()!;
        var health = row.GetVal("hp", 1f);
        unit.SetHealth(health);
        // With a full health of 200 and a share of .25, 50 is left and 150 is reported as lost.
        unit.hp = health * part.Health;
        unit.TriggerHPChanged(health - unit.hp);
        walls.Add(new(page, unit, cells, behind is not null));
    }

    SceneObject PageAt(int x, int y)
    {
        var page = new SceneObject($"{x}_{y}", grid);
        page.Transform.LocalPosition = (FirstPage + PageSize * new Vector2(x, y)).WithZ();
        return page;
    }

    static SceneObject Mount(DemoWall behind, DemoPart part)
    {
        var page = new SceneObject($"{part.X}_{part.Y}", behind.Unit.Object);
        var (x, y) = behind.Cells[0];
        // Measured from the first cell of the part behind, since the page hangs on that unit and
        // falls along with it.
        page.Transform.LocalPosition = (PageSize * new Vector2(part.X - x, part.Y - y)).WithZ();
        return page;
    }

    /// <summary>
    /// Mounted parts are passed over, so they neither hold up a wall nor carry another mounted
    /// part.
    /// </summary>
    DemoWall? At(int x, int y) => walls.Find(wall => !wall.Mounted && wall.Cells.Contains((x, y)));

    void Break(DemoWall broken)
    {
        var heart = broken.Unit.heart!.Position;
        EffectManager.current?.CreateEffectNoRet("part-destroyed", heart, Quaternion.Identity);
        if (broken.Cells.Length > 2) EffectManager.current?.CreateEffectNoRet("smoke", heart, Quaternion.Identity);
        // The mounted ones leave the list before the page is destroyed, because their objects hang
        // below it and go with it.
        walls.RemoveAll(wall => wall == broken || wall.Mounted && IsOn(wall, broken));
        broken.Page.Destroy();
        if (!broken.Mounted) Settle();
    }

    /// <summary>
    /// Two steps up, since Mount puts a page between the two units.
    /// </summary>
    static bool IsOn(DemoWall wall, DemoWall other) => wall.Unit.Object.Parent?.Parent == other.Unit.Object;

    void Settle()
    {
        // From the bottom up: what lies below has fallen before the next asks for its place.
        walls.Sort(static (a, b) => a.Cells[0].Y.CompareTo(b.Cells[0].Y));
        foreach (var wall in walls)
        {
            if (wall.Mounted) continue;
            // Tries one row deeper each time until a cell finds support. Row 0 ends the search at
            // the latest, so a wall needs at least one cell.
            var rows = 0;
            while (!Stands(wall, rows)) rows++;
            if (rows == 0) continue;
            wall.Sink(rows);
            var page = wall.Page.Transform;
            // Ends an earlier fall at its goal first; TweenBy counts from the present place, and a
            // start in mid-fall would leave the page off the grid.
            page.StopTweens(complete: true);
            // Time grows with the root of the height, as in a real fall: one row takes .5 seconds,
            // four rows take 1.
            page.TweenBy(Prop.LocalY, -rows * PageSize.Y, FallTime * MathF.Sqrt(rows)).With(Ease.BounceOut);
        }
    }

    bool Stands(DemoWall wall, int sunk)
    {
        foreach (var (x, y) in wall.Cells)
        {
            // One held cell is enough for the whole wall. Its own cells don't count, or a wall two
            // rows high would rest on itself.
            var below = y - sunk - 1;
            if (below < 0 || x < RockColumns && below < RockRows || At(x, below) is { } other && other != wall) return true;
        }
        return false;
    }
}
