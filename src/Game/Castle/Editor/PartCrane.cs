using System.Numerics;

namespace Keepfall.Game;

/// <summary>Carries one part at a time, from the shelf or from the castle, and marks the cells where it can be let go.</summary>
public sealed class PartCrane : Component
{
    /// <summary>Lifts a part's sprites from their order in a fight to above the screen's controls.</summary>
    const int AboveScreen = 15010;

    const float FadeTime = .15f, MostLean = 6;

    readonly HashSet<(int X, int Y)> fitting = [];
    NCPlugin? load;
    PartShape shape = null!;

    /// <summary>The placed piece that is moved, or whose extension is; null for a part from the shelf.</summary>
    CastleGrid.Piece? moved;

    Vector2 grip;
    (int X, int Y) pointed;
    float lean;

    public PartWidget editor = null!;

    /// <summary>Holds the carried part and follows the pointer.</summary>
    public UiRect hook = null!;

    public UiRect chain = null!, backdrop = null!, downRange = null!, landingMark = null!;
    public CanvasGroup backdropGroup = null!, downRangeGroup = null!;

    public bool IsBusy => load is not null;

    UIMap Map => editor.castleMapUI;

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
        load!.Object.Destroy();
        load = null;
        hook.Object.Active = downRange.Object.Active = landingMark.Object.Active = false;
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

    /// <summary>Lights the footprint under the carried part and marks where it would land, or puts both back.</summary>
    void Light(bool on)
    {
        var fits = fitting.Contains(pointed);
        foreach (var (dx, dy, _) in shape.Cells)
        {
            var at = (pointed.X + dx, pointed.Y + dy);
            Map.guides.GetValueOrDefault(at)?.ShowMarker(on ? fits : fitting.Contains(at), on);
        }
        if (!on) return;
        var landing = fits ? Grid.Target(shape, pointed.X, pointed.Y, moved) : null;
        landingMark.Object.Active = shape.Falls && landing?.Y < pointed.Y;
        if (landing is var (x, y)) landingMark.LocalPosition = UIMap.PlaceOf(x, y);
    }

    void DropNew(Vector2 pointer)
    {
        var outcome = CastleGrid.Outcome.NoRoom;
        var (first, price) = (shape.Price(0), shape.Price(Grid.CopiesOf(shape.Id)));
        if (editor.Edit(grid => outcome = grid.Add(shape.Id, load!.skin_id, pointed.X, pointed.Y)))
        {
            Map.Follow(animate: true, shape.Type == PartShape.PartType.Extension ? null : Grid.Pieces[^1], hook.Position);
            editor.costBox.FlyIn(price > first ? $"{first}+{price - first}" : $"+{first}", hook.Position);
            return;
        }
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
        var (extension, removed) = (piece.Part.HasExt, IsOverShelf(pointer));
        if (!removed || extension) ShowOnCastle(piece, true);
        var changed = editor.Edit(grid =>
        {
            if (removed) grid.Remove(piece);
            else grid.Move(piece, pointed.X, pointed.Y);
        });
        if (removed) ZSoundTool.PlaySound("Effect_Castle_Rock");
        if (changed) Map.Follow(animate: true, removed || extension ? null : piece, hook.Position);
        else SlideBack(piece, extension);
    }

    void SlideBack(CastleGrid.Piece piece, bool extension)
    {
        ZSoundTool.PlaySound("Btn_Error");
        if (extension) return;
        var view = Map.ViewOf(piece).Transform;
        view.StopTweens(complete: true);
        view.Position = hook.Position;
        view.Tween(Prop.LocalPosition, UIMap.PlaceOf(piece.X, piece.Y), .3f);
    }

    /// <summary>Hides the drawings of what is carried. The piece's own object stays on, since it gets the drag's events.</summary>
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
