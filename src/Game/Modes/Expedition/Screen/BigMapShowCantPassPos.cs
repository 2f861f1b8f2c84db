namespace Keepfall.Game;

/// <summary>Draws the uncovered cells: driven over, new, closed, or under a castle of the player.</summary>
public sealed class BigMapShowCantPassPos : UiVisual
{
    /// <summary>Of cells that the wagon has driven over.</summary>
    const float PassedAlpha = .5f;

    public Sprite notPassSprite = null!, isPassSprite = null!, cantPassSprite = null!, unlockCastleSprite = null!;

    /// <summary>Draws the cells anew, after one was uncovered, driven over or cleared.</summary>
    public void Flush() => Redraw();

    protected override IEnumerable<Sprite?> AllSprites => [notPassSprite, isPassSprite, cantPassSprite, unlockCastleSprite];

    protected override void Build(QuadBuffer quads, Area area)
    {
        if (ZUserData.instance is not { } player) return;
        var (plain, faint) = (Color.Premultiplied(), Color.WithAlpha(Color.A * PassedAlpha).Premultiplied());
        foreach (var cell in player.GetBigMapMasks())
        {
            var isPassed = player.JudgePassPos(cell);
            var sprite = !BigMapWidgetTools.CanEnter(cell) ? IsOwnCastle(cell) ? unlockCastleSprite : cantPassSprite : isPassed ? isPassSprite : notPassSprite;
            var middle = BigMapWidgetTools.PlaceOf(cell);
            quads.Add(sprite.Texture, sprite.Drawn with { X = sprite.Drawn.X + middle.X, Y = sprite.Drawn.Y + middle.Y }, sprite.Uv, isPassed ? faint : plain);
        }
    }

    static bool IsOwnCastle(GridPos cell) =>
        GamePara.bigmap_lattices.At(cell)?.Thing is { latticeMapType: LatticeMapType.Castle } castle && (castle.isMain || CastleInfoItem.IsHeld(castle.id));
}
