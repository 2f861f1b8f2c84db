using System.Numerics;

namespace Keepfall.Game;

/// <summary>Carries one part at a time, from the shelf or from the castle, and marks the cells where it can be let go.</summary>
public sealed class PartCrane : Component
{
    /// <summary>Lifts a part's sprites from their order in a fight to above the screen's controls.</summary>
    const int AboveScreen = 15010;

    const float FadeTime = .15f, MostLean = 6;

    readonly HashSet<(int X, int Y)> fitting = [];
    readonly List<Image> arrows = [];
    NCPlugin? load;
    PartShape shape = null!;

    /// <summary>The placed piece that is being moved, or whose extension is. Null for a part from the shelf.</summary>
    CastleGrid.Piece? moved;

    Vector2 grip;
    (int X, int Y) pointed;
    float lean;

    public PartWidget editor = null!;

    /// <summary>Holds the carried part and follows the pointer.</summary>
    public UiRect hook = null!;

    public UiRect chain = null!, backdrop = null!, downRange = null!;

    /// <summary>Copied for each row that the part would fall.</summary>
    public Image dropArrow = null!;

    public CanvasGroup backdropGroup = null!, downRangeGroup = null!;

    public bool IsBusy => load is not null;

    UIMap Map => editor.castleMapUI;

    bool IsExtension => shape.Type == PartShape.PartType.Extension;

    CastleGrid Grid => editor.Grid!;

    public bool Lift(int id, int skin, Vector2 pointer)
    {
        if (!Begin(id, skin, null, "Effect_plugin_Up")) return false;
        grip = default;
        Carry(pointer);
        return true;
    }

    public bool Lift(CastleGrid.Piece piece, PointerEvent e)
    {
        var part = piece.Part;
        var (id, skin) = part.HasExt ? (part.Ext, part.ExtSkin) : (part.Id, part.Skin);
        if (!Begin(id, skin, piece, "Effect_Castle_Up")) return false;
        var view = Map.ViewOf(piece);
        grip = part.HasExt ? default : Transform.PointFromWorld(view.Transform.Position).XY() - Object.Rect.Screen2UILocalPosition(e.PressPosition);
        if (part.HasExt) Gather(piece);
        ShowOnCastle(piece, false);
        downRange.Object.Active = true;
        Carry(e.Position);
        return true;
    }

    public void Carry(Vector2 pointer)
    {
        var place = (Object.Rect.Screen2UILocalPosition(pointer) + grip).WithZ();
        lean = Math.Clamp(lean + (hook.LocalPosition.X - place.X) * .3f, -MostLean, MostLean);
        hook.LocalPosition = place;
        downRangeGroup.Alpha = IsOverShelf(pointer) ? 1 : .8f;
        var cell = Map.CellAt(hook.Position);
        if (cell == pointed) return;
        Light(false);
        pointed = cell;
        Light(true);
    }

    public void Drop(Vector2 pointer)
    {
        Carry(pointer);
        if (moved is null) DropNew(pointer);
        else DropMoved(moved, pointer);
        if (load!.Object.Parent == hook.Object) load.Object.Destroy();
        load = null;
        hook.Object.Active = false;
        downRange.Object.Active = false;
        ShowArrows(0);
        Fade(0);
        foreach (var cell in Map.guides.Values) cell.ShowPlain();
    }

    protected override void OnFrame()
    {
        if (!IsBusy) return;
        lean *= MathF.Exp(-10 * Time.Delta);
        hook.LocalAngles = new(0, 0, lean);
    }

    bool Begin(int id, int skin, CastleGrid.Piece? piece, string sound)
    {
        if (IsBusy || ZUITool.instance?.CheckMatchStateTips() == true) return false;
        ZSoundTool.PlaySound(sound);
        moved = piece;
        shape = Grid.Rules.Parts[id];
        pointed = (int.MinValue, 0);
        hook.Object.Active = true;
        load = UIMap.CreatePiece(id, skin, hook.Object);
        load.AddSortLayer(AboveScreen);
        load.Transform.LocalPosition = default;
        var span = load.Object.Rect.Size - UIMap.CellSize;
        chain.LocalPosition = new(span.X / 2, span.Y + UIMap.CellSize.Y, 0);

        fitting.Clear();
        foreach (var ((x, y), cell) in Map.guides)
        {
            var fits = Grid.Target(shape, x, y, piece) is not null;
            if (fits) fitting.Add((x, y));
            cell.ShowMarker(fits, lit: false);
        }
        backdrop.SizeDelta = backdrop.SizeDelta with { Y = (Grid.Rules.Rows + .5f) * UIMap.CellSize.Y };
        Fade(1);
        return true;
    }

    /// <summary>Highlights the cells that the carried part would take, for an extension those of its host, and marks how far it would fall.</summary>
    /// <param name="on">False removes the highlight.</param>
    void Light(bool on)
    {
        var fits = fitting.Contains(pointed);
        var host = IsExtension ? Grid.HostAt(pointed.X, pointed.Y) : null;
        var (x, y) = host is null ? pointed : (host.X, host.Y);
        foreach (var (dx, dy, _) in (host?.Shape ?? shape).Cells)
        {
            var at = (x + dx, y + dy);
            Map.guides.GetValueOrDefault(at)?.ShowMarker(on ? fits : fitting.Contains(at), on);
        }
        if (on) ShowArrows(fits && shape.Falls ? pointed.Y - Grid.Target(shape, x, y, moved)!.Value.Y : 0);
    }

    void ShowArrows(int rows)
    {
        const float FadePerRow = .12f, Faintest = .4f;
        while (arrows.Count < rows) arrows.Add(dropArrow.Copy(dropArrow.Object.Parent));
        for (var i = 0; i < arrows.Count; i++)
        {
            arrows[i].Object.Active = i < rows;
            arrows[i].Color = Color.White.WithAlpha(MathF.Max(Faintest, 1 - i * FadePerRow));
            arrows[i].Transform.LocalPosition = UIMap.PlaceOf(pointed.X, pointed.Y - 1 - i);
        }
    }

    /// <summary>Flies the drawings of an extension that covers its whole host to the hook.</summary>
    void Gather(CastleGrid.Piece host)
    {
        const float FlightTime = .2f;
        foreach (var copy in Map.ExtensionsOf(host).Skip(1))
        {
            var ghost = copy.Copy(copy.Object.Parent);
            ghost.Object.SetParent(Object, keepWorld: true);
            ghost.AddSortLayer(AboveScreen);
            var from = copy.Transform.Position;
            Tween.Value(static () => 0f, share => ghost.Live()?.Transform.Position = Vector3.Lerp(from, hook.Position, share), 1f, FlightTime)
                .After(Rng.Range(0, FlightTime)).WhenOver(ghost.Object.Destroy);
        }
    }

    /// <summary>Updates the castle's view after an edit: the carried part falls from the hook, an extension flies from there onto its host.</summary>
    void Land(CastleGrid.Piece piece)
    {
        Map.Follow(animate: true, IsExtension ? null : piece, hook.Position);
        if (IsExtension) Map.SpreadExtension(Grid.HostAt(pointed.X, pointed.Y)!, hook.Position);
    }

    void ShrinkLoad()
    {
        load!.Object.SetParent(Object, keepWorld: true);
        load.MyDestory();
    }

    void DropNew(Vector2 pointer)
    {
        var outcome = CastleGrid.Outcome.NoRoom;
        var (first, price) = (shape.Price(0), shape.Price(Grid.CopiesOf(shape.Id)));
        if (editor.Edit(grid => outcome = grid.Add(shape.Id, load!.skin_id, pointed.X, pointed.Y)))
        {
            Land(Grid.Pieces[^1]);
            editor.costBox.FlyIn(price > first ? $"{first}+{price - first}" : $"+{first}", hook.Position);
            return;
        }
        ShrinkLoad();
        // Putting a part back on the shelf is no mistake.
        if (IsOverShelf(pointer)) return;
        ZSoundTool.PlaySound("Btn_Error");
        if (outcome == CastleGrid.Outcome.TooExpensive) editor.costBox.ShakeCost();
        ZUITool.instance?.ShowMessage(outcome switch
        {
            CastleGrid.Outcome.TooExpensive => "材料数不足",
            CastleGrid.Outcome.SecondLegend => "传说组件只能装一个",
            _ => "请把建筑摆放在<color=#6FFFFF>蓝色框</color>内",
        });
    }

    void DropMoved(CastleGrid.Piece piece, Vector2 pointer)
    {
        var removed = IsOverShelf(pointer);
        if (!removed || IsExtension) ShowOnCastle(piece, true);
        var changed = editor.Edit(grid =>
        {
            if (removed) grid.Remove(piece);
            else grid.Move(piece, pointed.X, pointed.Y);
        });
        if (removed)
        {
            ZSoundTool.PlaySound("Effect_Castle_Rock");
            ShrinkLoad();
            Map.Follow(animate: true, taken: piece);
        }
        else if (changed || FallsBack(piece)) Land(piece);
        else SlideBack(piece);
    }

    /// <summary>Whether it was let go above its own place.</summary>
    bool FallsBack(CastleGrid.Piece piece) =>
        !IsExtension && pointed != (piece.X, piece.Y) && Grid.Target(shape, pointed.X, pointed.Y, piece) == (piece.X, piece.Y);

    void SlideBack(CastleGrid.Piece piece)
    {
        ZSoundTool.PlaySound("Btn_Error");
        if (IsExtension)
        {
            Map.SpreadExtension(piece, hook.Position);
            return;
        }
        var view = Map.ViewOf(piece).Transform;
        view.StopTweens(complete: true);
        view.Position = hook.Position;
        view.Tween(Prop.LocalPosition, UIMap.PlaceOf(piece.X, piece.Y), .3f);
    }

    /// <summary>Shows or hides the carried part or extension in the castle. The piece's own object stays active, since it receives the drag events.</summary>
    void ShowOnCastle(CastleGrid.Piece piece, bool shown)
    {
        foreach (var child in Map.ViewOf(piece).Object.Children)
            if (!piece.Part.HasExt || child.Get<NCPlugin>() is not null) child.Active = shown;
    }

    bool IsOverShelf(Vector2 pointer) => ZUITool.instance?.uiCamera.IsOver(downRange, pointer) == true;

    void Fade(float alpha)
    {
        backdropGroup.StopTweens();
        backdropGroup.Tween(Prop.GroupAlpha, alpha, FadeTime);
    }
}
