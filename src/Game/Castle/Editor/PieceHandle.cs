/*
 * Passes pointer events on a placed piece to the editor's crane, or shows the part's or its
 * extension's info on a click; Attach fills both fields.
 */
namespace Keepfall.Game;

/// <summary>Lets the player drag or click a placed piece in the editor.</summary>
sealed class PieceHandle : Component, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    CastleGrid.Piece piece = null!;
    PartWidget editor = null!;
    /// <summary>
    /// Holds Lift's answer, so Carry and Drop run only for a piece that the crane took.
    /// </summary>
    bool draging;

    public static void Attach(NCPlugin view, CastleGrid.Piece piece, PartWidget editor)
    {
        if (GamePara.GetCastleParts(view.id).GetVal("hidden", 0) == 1) return;
        view.Object.Add<TouchArea>();
        view.Object.Add(new PieceHandle { piece = piece, editor = editor });
    }

    public void OnBeginDrag(PointerEvent e) => draging = editor.crane.Lift(piece, e);

    public void OnDrag(PointerEvent e)
    {
        if (draging) editor.crane.Carry(e.Position);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (draging) editor.crane.Drop(e.Position);
        draging = false;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // Once OnEndDrag has cleared draging, only e.Dragging can still reject the click.
        if (draging || e.Dragging) return;
        var part = piece.Part;
        var onExtension = part.HasExt && editor.castleMapUI.CellAt(e.Camera!.ScreenToWorld(e.Position)) == part.ExtCell;
        editor._ShowCastleInfo(onExtension ? part.Ext : part.Id, piece);
    }
}
