/*
 * Keeps the drawn castle in step with a grid of placed pieces. Show takes a new grid, opens its
 * cells, stacks locks above them and ends in Follow, which compares each piece with the part last
 * drawn for it and then creates, moves or removes views. Follow can also be called alone after the
 * pieces change, but needs a grid from an earlier Show. Views, cells and locks share the local
 * coordinates of PlaceOf, whose origin is the middle of cell 0,0. The remaining methods only
 * animate what is already there.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows a <see cref="CastleGrid"/> on the castle screen and in the editor: cells, locked rows, pedestal and pieces.</summary>
public sealed class UIMap : Component
{
    const float SlideTime = .3f, DropTime = .5f, PopTime = .2f, SquashTime = .07f;

    /// <summary>Seconds after which a dropped piece first touches the ground.</summary>
    const float FirstBounce = DropTime * .36f;

    /// <summary>In canvas units: the room below row 0 and above the highest row.</summary>
    const float Margins = 150;

    public static readonly Vector2 CellSize = new(105, 40);

    static readonly Vector3 squashed = new(1.1f, .84f, 1);

    /// <summary>
    /// The part as last drawn is stored beside its view; Follow compares it with the piece's
    /// present part to find changes.
    /// </summary>
    readonly Dictionary<CastleGrid.Piece, (NCPlugin View, PlacedPart Shown)> views = [];
    readonly Dictionary<(int X, int Y), NCGuideItem> cells = [];
    readonly List<NCLock> locks = [];
    BaseTower? pedestal;
    /// <summary>
    /// No pedestal yet. The value differs from skin 0, so the first request for that skin isn't
    /// skipped.
    /// </summary>
    int pedestalSkin = -1;

    public ScrollView castleScrollView = null!;
    public NCGuideItem guidItemTemp = null!;
    public NCLock lockTemp = null!;

    /// <summary>Marks the highest row that is visible in a fight.</summary>
    public UiRect scrrenLineTip = null!;

    /// <summary>Their origin is the middle of cell 0,0.</summary>
    public SceneObject guidParent = null!, pedestal_Parent = null!, pluginParent = null!;

    /// <summary>Raised when a piece gets a new view.</summary>
    public event QelEvent<CastleGrid.Piece, NCPlugin>? OnPieceShown;

    public CastleGrid? Grid { get; private set; }

    /// <summary>The open cells.</summary>
    public IReadOnlyDictionary<(int X, int Y), NCGuideItem> guides => cells;

    public static Vector3 PlaceOf(float x, float y) => new(x * CellSize.X, y * CellSize.Y, 0);

    /// <summary>
    /// Rounds to the nearest cell, because a cell's origin is its middle: 60 units to the right is
    /// 60 / 105 = .57, so column 1. The result isn't limited to the grid and may be negative.
    /// </summary>
    public (int X, int Y) CellAt(Vector3 world)
    {
        var place = pluginParent.Transform.PointFromWorld(world).XY() / CellSize;
        return ((int)MathF.Round(place.X), (int)MathF.Round(place.Y));
    }

    public NCPlugin ViewOf(CastleGrid.Piece piece) => views[piece].View;

    public void Show(CastleGrid grid, int level)
    {
        Grid = grid;
        OpenCells(grid.Rules);
        ShowLocks(grid.Rules.Rows, level);
        var line = GamePara.gameConfig.GetVal("fight_enable_castle_y", 0) + 1;
        scrrenLineTip.Object.Active = line < grid.Rules.Rows;
        scrrenLineTip.LocalPosition = scrrenLineTip.LocalPosition with { Y = (line - .5f) * CellSize.Y };
        pedestal?.SetGrade(level);
        Follow(animate: false);
    }

    /// <summary>Brings the pieces' views up to date: new ones appear, moved ones slide, lost ones shrink away.</summary>
    /// <param name="droppedFrom">Where the piece that was just put down starts its fall, in the world.</param>
    /// <param name="taken">The piece that the player put back on the shelf; it leaves no rubble.</param>
    public void Follow(bool animate, CastleGrid.Piece? dropped = null, Vector3 droppedFrom = default, CastleGrid.Piece? taken = null)
    {
        // Goes through a copy, since the body removes entries.
        foreach (var (piece, (view, shown)) in views.ToArray())
        {
            var stays = Grid!.Pieces.Contains(piece);
            // A changed skin, extension or level needs a new model, so the view is dropped here
            // and the second loop builds another. A piece that only moved keeps its view and can
            // slide.
            var isShownRight = (shown.Skin, shown.Ext, shown.ExtSkin) == (piece.Part.Skin, piece.Part.Ext, piece.Part.ExtSkin) && !HasGrown(view);
            if (stays && isShownRight) continue;
            views.Remove(piece);
            // Only a piece that left the grid crumbles. One that is being rebuilt, or was taken by
            // the player, vanishes at once.
            if (animate && !stays && piece != taken)
            {
                ShowEffect("castle-rubble", view.Transform.LocalPosition);
                view.MyDestory();
            }
            else view.Object.Destroy();
        }
        foreach (var piece in Grid!.Pieces)
        {
            var isNew = !views.TryGetValue(piece, out var known);
            var view = isNew ? CreateView(piece) : known.View;
            views[piece] = (view, piece.Part);
            view.Object.Name = $"{piece.Part.Id}@{piece.X}_{piece.Y}";
            view.Get<TouchArea>()?.Touchable = Grid.CanDrag(piece);
            var place = PlaceOf(piece.X, piece.Y);
            // The drop comes first, so that a piece with a brand-new view falls too. Other new
            // views jump to their place, and a piece whose part is unchanged is left alone, which
            // lets a running animation finish.
            if (piece == dropped) Drop(view, droppedFrom, place, piece.Shape.Falls);
            else if (isNew || !animate) view.Transform.LocalPosition = place;
            else if (known.Shown != piece.Part) Slide(view, place, SlideTime, Ease.QuadIn);
        }
    }

    /// <summary>
    /// The search can return the host's own view, which is filtered out so that only the
    /// extension's copies remain.
    /// </summary>
    public IEnumerable<NCPlugin> ExtensionsOf(CastleGrid.Piece host) => ViewOf(host).Object.FindAllBelow<NCPlugin>().Where(view => view != ViewOf(host));

    /// <summary>A host's extension, with its copies, flies to its cells from a place in the world.</summary>
    public void SpreadExtension(CastleGrid.Piece host, Vector3 from)
    {
        const float LatestStart = .2f;
        ZSoundTool.PlaySound("Effect_plugin_Down");
        foreach (var (index, extension) in ExtensionsOf(host).Index())
        {
            var copy = extension.Transform;
            // Finishes an earlier flight first; otherwise the position read next would be a point
            // on the way and would become the new target.
            copy.StopTweens(complete: true);
            var place = copy.LocalPosition;
            copy.Position = from;
            // The first copy leaves at once, the others at random within .2 seconds.
            copy.Tween(Prop.LocalPosition, place, SlideTime).After(index == 0 ? 0 : Rng.Range(0, LatestStart));
        }
    }

    public void CreatePedestal(int skin, int level)
    {
        // The same skin keeps its pedestal, and the level is not applied here; Show passes a new
        // level to an existing pedestal.
        if (skin == pedestalSkin) return;
        pedestalSkin = skin;
        pedestal_Parent.ClearChildren();
        pedestal = NCPluginManager.CreatePedestal(skin, level, pedestal_Parent);
    }

    /// <summary>The castle builds itself up from the pedestal, column by column; then the locks fade in.</summary>
    public void InitAnima2()
    {
        const float PedestalTime = .15f, RowTime = .03f, Stagger = .3f, FadeTime = .3f, LineDelay = 1;
        ZSoundTool.PlaySound("Effect_Castle_Show");
        // One random start per column, shared by its pieces and cells, so that each column rises
        // as a whole. A start of .25 brings row 4 in at .25 + 4 * .03 = .37 seconds.
        var starts = Enumerable.Range(0, CastleRules.StandardColumns).Select(_ => PedestalTime + Rng.Range(0, Stagger)).ToArray();
        if (pedestal is not null) Pop(pedestal.Transform, 0);
        foreach (var (piece, (view, _)) in views)
            Pop(view.Transform, starts[piece.X] + piece.Y * RowTime).WhenStarted(() => RaiseDust(PlaceOf(piece.X, piece.Y)));
        Pop(scrrenLineTip, LineDelay);
        foreach (var ((x, y), cell) in cells) Pop(cell.Transform, starts[x] + y * RowTime);
        foreach (var (index, rows) in locks.Index())
        {
            rows.canvasGroup.StopTweens();
            rows.canvasGroup.Alpha = 0;
            // Waits until the latest possible column has reached the top row: with 10 rows, .15 +
            // .3 + .3 = .75 seconds. Each further lock follows .01 later.
            rows.canvasGroup.Tween(Prop.GroupAlpha, 1, FadeTime).After(PedestalTime + Stagger + Grid!.Rules.Rows * RowTime + index * .01f);
        }
    }

    /// <summary>Scrolls to the rows that a level opens; null if it opens none.</summary>
    public Tween? ScrollToLock(int level)
    {
        const float Speed = 800;
        // The first lock is the lowest and has the lowest level, as ShowLocks adds them in that
        // order.
        if (locks is not [var first, ..] || first.lv != level) return null;
        var content = castleScrollView.Content;
        var view = castleScrollView.Object.Rect.Size.Y;
        var height = content.PointFromWorld(first.Transform.Position).Y;
        // Brings the lock's middle to 80% of the view's height, without scrolling past either end.
        // With a view of 1000, content of 2000 and a lock at 1500, the offset is -(1500 - 800) =
        // -700.
        var end = -Math.Clamp(height - view * .8f, 0, MathF.Max(0, content.Size.Y - view));
        castleScrollView.Stop();
        // Moves at 800 units a second, but takes at least PopTime: 700 units last .875 seconds.
        return content.Tween(Prop.AnchoredY, end, MathF.Max(PopTime, MathF.Abs(content.AnchoredPosition.Y - end) / Speed));
    }

    /// <summary>The lowest lock bursts and its cells pop in.</summary>
    public void Unlock(CastleGrid grid, int level)
    {
        // There must be a lock left. It leaves the list before Show, which destroys every lock
        // still listed and builds the rest anew.
        var opened = locks[0];
        locks.RemoveAt(0);
        ZSoundTool.PlaySound("Effect_lvunlock");
        ShowEffect("uiB_JSTB05", opened.Transform.LocalPosition);
        opened.Object.Destroy();
        // Must be read before Show replaces the grid, as it tells the newly opened rows from the
        // old ones.
        var oldRows = Grid!.Rules.Rows;
        Show(grid, level);
        foreach (var ((x, y), cell) in cells)
            if (y >= oldRows) Pop(cell.Transform, x * .04f);
    }

    /// <summary>
    /// Cells that exist are kept, so a repeated call adds only those that have opened since.
    /// </summary>
    void OpenCells(CastleRules rules)
    {
        for (var x = 0; x < rules.Columns; x++)
        {
            for (var y = 0; y < rules.Rows; y++)
            {
                if (!rules.IsOpen(x, y) || cells.ContainsKey((x, y))) continue;
                var cell = cells[(x, y)] = guidItemTemp.CopyShown(guidParent);
                cell.Object.Name = $"{x}_{y}";
                cell.Transform.LocalPosition = PlaceOf(x, y);
            }
        }
    }

    /// <summary>
    /// Stacks the locks upwards from the first closed row. With 6 open rows and later levels that
    /// add 2 and 3, the locks start at rows 6 and 8, and row ends at 11, the full height used for
    /// scrolling.
    /// </summary>
    void ShowLocks(int row, int level)
    {
        locks.ForEach(old => old.Object.Destroy());
        locks.Clear();
        // Sorted by level, because each lock's first row depends on those before it. Levels
        // already reached, or without new rows, are passed over.
        foreach (var (opensAt, later) in GamePara.castle_level.OrderBy(entry => entry.Key))
        {
            var added = later.GetVal("areaadd", 0);
            if (opensAt <= level || added <= 0) continue;
            locks.Add(lockTemp.CopyShown(guidParent));
            locks[^1].SetData(row, added, opensAt);
            row += added;
        }
        var content = castleScrollView.Content;
        var height = row * CellSize.Y * guidParent.Parent!.Transform.LocalScale.Y + Margins;
        // Never lower than the view, even when there are few rows.
        content.SizeDelta = content.SizeDelta with { Y = MathF.Max(height, castleScrollView.Object.Rect.Size.Y) };
    }

    NCPlugin CreateView(CastleGrid.Piece piece)
    {
        var view = CreatePiece(piece.Part.Id, piece.Part.Skin, pluginParent);
        // The extension is added before the event, so listeners receive the complete view.
        NCPluginManager.CreateExtension(piece.Part, view, LevelOf(piece.Part.Ext));
        OnPieceShown?.Invoke(piece, view);
        return view;
    }

    /// <summary>Creates the view of a part at the player's level.</summary>
    public static NCPlugin CreatePiece(int id, int skin, SceneObject parent)
    {
        var view = NCPluginManager.CreatePlugin(id, skin, null, LevelOf(id));
        view.Object.SetParent(parent);
        view.Object.SetLayer(parent.Layer);
        return view;
    }

    /// <summary>
    /// Without player data the level is 0.
    /// </summary>
    static int LevelOf(int id) => ZUserData.instance?.GetCastComLv(id) ?? 0;

    /// <summary>The part or its extension has been upgraded since.</summary>
    static bool HasGrown(NCPlugin view) => view.Object.FindAllBelow<NCPlugin>().Exists(static part => part.level != LevelOf(part.id));

    /// <param name="place">From the middle of cell 0,0.</param>
    void ShowEffect(string name, Vector3 place)
    {
        const float Lifetime = 2;
        if (ZResTool.ShowEffect(name, pluginParent) is not { } effect) return;
        effect.Transform.LocalPosition = place;
        effect.Object.Destroy(Lifetime);
    }

    /// <summary>
    /// Half a row, 20 units, below the cell's middle: its lower edge.
    /// </summary>
    void RaiseDust(Vector3 cell) => ShowEffect("castle-dust", cell - PlaceOf(0, .5f));

    /// <summary>
    /// Setting the world position first lets the local one be read back. A falling piece then snaps
    /// to its column and starts no lower than its target; any other starts right on it, so its
    /// slide covers no distance.
    /// </summary>
    void Drop(NCPlugin view, Vector3 from, Vector3 place, bool falls)
    {
        view.Transform.Position = from;
        view.Transform.LocalPosition = falls ? place with { Y = MathF.Max(place.Y, view.Transform.LocalPosition.Y) } : place;
        // More than half a row, 20 units, counts as a real fall, with a heavier sound and a squash
        // delayed until the first bounce at .5 * .36 = .18 seconds.
        var fallsFar = view.Transform.LocalPosition.Y - place.Y > CellSize.Y / 2;
        ZSoundTool.PlaySound(fallsFar ? "Effect_Castle_Rock" : "Effect_plugin_Down");
        Slide(view, place, DropTime, Ease.BounceOut);
        // Must follow Slide, which stops the view's tweens and would end the squash too. The two
        // yoyo runs squash the piece and restore it.
        view.Transform.Tween(Prop.Scale, squashed, SquashTime).Repeat(2, LoopKind.Yoyo).After(fallsFar ? FirstBounce : 0).WhenStarted(() => RaiseDust(place));
    }

    /// <summary>
    /// Resets the scale, since a stopped squash or pop would leave the piece misshapen.
    /// </summary>
    static void Slide(NCPlugin view, Vector3 place, float seconds, Ease ease)
    {
        view.Transform.StopTweens();
        view.Transform.LocalScale = Vector3.One;
        view.Transform.Tween(Prop.LocalPosition, place, seconds).With(ease);
    }

    /// <summary>
    /// The item is hidden at once and stays so through the delay. Earlier tweens are completed, so
    /// that a slide still ends at its goal.
    /// </summary>
    static Tween Pop(Transform item, float delay)
    {
        item.StopTweens(complete: true);
        item.LocalScale = Vector3.Zero;
        return item.Tween(Prop.Scale, Vector3.One, PopTime).With(Ease.BackOut).After(delay);
    }
}
