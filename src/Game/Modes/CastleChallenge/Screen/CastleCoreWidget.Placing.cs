using System.Numerics;

namespace Keepfall.Game;

/// <summary>Placing a part: its picture follows the pointer, and the cells show where it would stand.</summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>The size of a castle cell in the fight.</summary>
    public const float pageSizeX = 2.1601381f, pageSizeY = .8229098f;

    /// <summary>In front of everything that stands.</summary>
    const float PreviewDepth = -5;

    const float GridFade = .15f;

    bool[,] reachable = new bool[0, 0];
    CastleCoreShowObjectData? showCastleCacheObj;

    /// <summary>Lies on the castle's grid; a cell is <see cref="CastleDragRect.RECT_WIDTH"/> x <see cref="CastleDragRect.RECT_HEIGHT"/> of its units.</summary>
    public UiRect castleGrid = null!;

    /// <summary>Holds the cells, what darkens the field, and the roads that the rows guard.</summary>
    public SceneObject dragPanelTrans = null!;

    public CanvasGroup dragPanelCanvasGroup = null!;
    public CastleDragRect castleCoreDragTemplate = null!;

    /// <summary>The cells by column and by pair of rows.</summary>
    [RunTime] public CastleDragRect[,] castleDragRects { get; private set; } = new CastleDragRect[0, 0];

    static LoadMap Castle => NFMap.current!.loadL;

    /// <summary>The lower left corner of a castle cell in the fight.</summary>
    public static Vector3 CornerOf(int x, int y) =>
        Castle.offsetTrans!.PointToWorld(Castle.LocalCentreOf(x, y)).SetZ(0) - new Vector3(pageSizeX / 2, pageSizeY / 2, 0);

    /// <summary>A picture of a part as it would look when built, to be moved by its middle.</summary>
    /// <param name="useTopCamera">Draws it over everything in the fight.</param>
    public CastleCoreShowObjectData GetShowCastleObject(int id, int level, bool useTopCamera)
    {
        var part = NFCastleItemConfig.GetConfig(id)!;
        var holder = new SceneObject("preview", Castle.offsetTrans!.Object);
        var preview = holder.Add<CastleCoreShowObjectData>();
        preview.config = part;
        preview.offset = new((part.width - 1) * .5f * pageSizeX, (part.height - 1) * .5f * pageSizeY, 0);
        var skin = ZUserData.instance?.GetCastComInfo(id, canNull: true).GetVal("skin", 0) ?? 0;
        var model = GamePara.GetNFConfig(NFAssetType.Unit, part.servantName).GetVal("model", "")!;
        if (NFModelManager.LoadSimple(model, Castle.SkinSuffix(id, part.servantName, skin))?.Prototype.Child("model") is not { } look)
        {
            Log.Error($"castle part {id} has no model \"{model}\"");
            return preview;
        }
        var shown = look.Copy(holder);
        shown.Transform.Position = holder.Transform.Position - preview.offset;
        foreach (var script in shown.FindAllBelow<INFActionMountUIInitShow>()) script.UIInitShow();
        foreach (var script in shown.FindAllBelow<NFActionMountPVELineTip>()) script.ShowTip(NFFight.current!.teamL);
        LevelStyle.Show(shown, level);
        if (useTopCamera) holder.SetLayer(Layers.Hidden);
        return preview;
    }

    /// <summary>The middle of a part that stands in a cell.</summary>
    public static Vector3 MiddleOf(CastleDragRect cell, CastleCoreShowObjectData preview) =>
        CornerOf(cell.x, cell.y) + new Vector3(pageSizeX / 2, pageSizeY / 2, 0) + preview.offset;

    /// <summary>The part that has been built into a cell last.</summary>
    public static NFUnitInfo? PartAt(CastleDragRect cell) =>
        Castle.PageAt(cell.x, cell.y) is { } page ? page.pluginUnitInfo ?? page.pageUnitInfo : null;

    /// <summary>Moves the picture to a point of the screen. Returns the cell in which the part would stand, or null beside the castle.</summary>
    public CastleDragRect? ChangeCastleCoreItemPosition(CastleCoreShowObjectData preview, Vector2 screen)
    {
        var point = NFSkillTips.ScreenPointToFightPoint(screen);
        preview.MoveTo(point.SetZ(PreviewDepth));
        return CellFor(preview.config, (point - preview.offset).XY());
    }

    /// <summary>The cell for a part whose main cell has its middle at this point. Over others it may stand up to its own height higher.</summary>
    CastleDragRect? CellFor(NFCastleItemConfig part, Vector2 at)
    {
        var low = CornerOf(0, 0).XY();
        var high = CornerOf(castleDragRects.GetLength(0), castleDragRects.GetLength(1) * CastleDragRect.Rows).XY();
        if (at.X < low.X || at.X > high.X || at.Y > high.Y) return null;
        if (at.Y < low.Y - (part.height - 1) * pageSizeY / 2) return null;
        at.Y = MathF.Max(at.Y, low.Y);

        var first = GetNearDragShowRect(at);
        for (var tries = (part.height + 1) / 2; tries >= 0; tries--, at.Y += CastleDragRect.Rows * pageSizeY)
        {
            var cell = GetNearDragShowRect(at);
            if (Castle.CheckCanSet(cell.x, cell.y, part)) return cell;
        }
        return first;
    }

    /// <summary>The cell whose lower row is nearest.</summary>
    CastleDragRect GetNearDragShowRect(Vector2 point)
    {
        var place = (point - CornerOf(0, 0).XY()) / new Vector2(pageSizeX, pageSizeY) - new Vector2(.5f);
        var (columns, rows) = (castleDragRects.GetLength(0), castleDragRects.GetLength(1));
        return castleDragRects[
            Math.Clamp((int)MathF.Round(place.X), 0, columns - 1), Math.Clamp((int)MathF.Round(place.Y / CastleDragRect.Rows), 0, rows - 1)];
    }

    void AddDragShowRect()
    {
        var (columns, rows) = (LoadMap.NCWidth, LoadMap.NCHeight / CastleDragRect.Rows);
        castleDragRects = new CastleDragRect[columns, rows];
        reachable = new bool[columns, LoadMap.NCHeight + 1];
        for (var x = 0; x < columns; x++)
        {
            for (var row = 0; row < rows; row++)
            {
                var cell = castleDragRects[x, row] = castleCoreDragTemplate.CopyShown(castleCoreDragTemplate.Object.Parent!);
                (cell.x, cell.y) = (x, row * CastleDragRect.Rows);
                cell.Object.Name = $"{x}_{cell.y}";
                cell.Transform.LocalPosition = new((x + .5f) * CastleDragRect.RECT_WIDTH, cell.y * CastleDragRect.RECT_HEIGHT, 0);
            }
        }
        dragPanelCanvasGroup.Alpha = 0;
    }

    /// <summary>Lays the grid of the screen over that of the castle, which moves when the camera shakes.</summary>
    void FollowCastle()
    {
        var (columns, rows) = (LoadMap.NCWidth, LoadMap.NCHeight);
        var low = castleGrid.Parent!.PointFromWorld(TrasformTool.WorldPostionToCanvas(CornerOf(0, 0), parentCanvas));
        var high = castleGrid.Parent!.PointFromWorld(TrasformTool.WorldPostionToCanvas(CornerOf(columns, rows), parentCanvas));
        castleGrid.LocalPosition = low;
        castleGrid.LocalScale = new((high.X - low.X) / (columns * CastleDragRect.RECT_WIDTH), (high.Y - low.Y) / (rows * CastleDragRect.RECT_HEIGHT), 1);
    }

    /// <summary>A chosen card shows its part, or its aim, under the pointer, whether a button is held or not.</summary>
    void FollowPointer()
    {
        if (currentOperationType == CurrentOperationType.Skill) AimAtPointer();
        if (selectCastleCoreItem is not { } card) return;
        showCastleCacheObj?.Object.Active = fieldArea.Hovered;
        if (!fieldArea.Hovered) return;
        showCastleCacheObj ??= GetShowCastleObject(card.castleID, card.GetLevel(), useTopCamera: true);
        UpdateShowRect(card.castleID, ChangeCastleCoreItemPosition(showCastleCacheObj, Pointer.Position));
    }

    /// <summary>Colours the cells.</summary>
    /// <param name="cell">Where the part would stand.</param>
    void UpdateShowRect(int id, CastleDragRect? cell)
    {
        var part = NFCastleItemConfig.GetConfig(id)!;
        Array.Clear(reachable);
        foreach (var place in castleDragRects)
            if (Castle.CheckCanSet(place.x, place.y, part))
                foreach (var (dx, dy, _) in part.cellKVPs) reachable[place.x + dx, place.y + dy] = true;

        var fits = cell is not null && Castle.CheckCanSet(cell.x, cell.y, part);
        foreach (var place in castleDragRects)
        {
            if (cell is not null && IsUnder(place, part, cell))
            {
                if (fits) place.ShowGreen();
                else place.ShowRed();
            }
            else if (reachable[place.x, place.y]) place.ShowDefault();
            else place.ShowRedHalf();
        }
    }

    static bool IsUnder(CastleDragRect place, NFCastleItemConfig part, CastleDragRect cell)
    {
        foreach (var (dx, dy, _) in part.cellKVPs)
            if (place.x == cell.x + dx && place.y == cell.y + dy) return true;
        return false;
    }

    void PlaceAtPointer()
    {
        if (selectCastleCoreItem is not { } card) return;
        var cell = fieldArea.Hovered && showCastleCacheObj is not null ? ChangeCastleCoreItemPosition(showCastleCacheObj, Pointer.Position) : null;
        TryCreateCaslteAndClearCache(card, cell);
    }

    /// <summary>Builds and pays for the part if it fits and can be paid. Either way the card goes back.</summary>
    void TryCreateCaslteAndClearCache(CastleCoreItem card, CastleDragRect? cell)
    {
        if (cell is not null)
        {
            if (card.CostEnough
                && NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, cell.x, cell.y, card.castleID, card.GetLevel(), ignoreCheck: false))
            {
                ZSoundTool.PlaySound("Effect_plugin_Down");
                Land(cell);
                card.CreatedCastle();
                ChangeCastleCoreItem(card);
                OnCreatedCastle?.Invoke(card, cell);
            }
            else ZSoundTool.PlaySound("Btn_Error");
        }
        SetSelectOperation(CurrentOperationType.None);
    }

    /// <summary>The part lands with a squash and dust.</summary>
    static void Land(CastleDragRect cell)
    {
        const float Time = .15f;
        if (PartAt(cell)?.unit.Live() is not { } part || part.Object.Child("model")?.Transform is not { } look) return;
        var size = look.LocalScale;
        look.LocalScale = size * new Vector3(1.15f, .8f, 1);
        look.Tween(Prop.Scale, size, Time).With(Ease.BackOut);
        EffectManager.current?.CreateEffect("CBXC_fx01", part.Transform.Position, part.Transform.Rotation);
    }

    void DropPreview()
    {
        showCastleCacheObj.Live()?.Object.Destroy();
        showCastleCacheObj = null;
    }
}
