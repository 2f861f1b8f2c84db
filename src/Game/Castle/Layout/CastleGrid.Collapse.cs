using static Keepfall.Game.PartShape;

namespace Keepfall.Game;

/// <summary>What falls and what breaks when a piece leaves the castle.</summary>
public sealed partial class CastleGrid
{
    /// <summary>Takes a piece out. What stood on a block moves down into its place; what stood on anything else breaks.</summary>
    void Lift(Piece piece)
    {
        if (piece.Shape.Type == PartType.Block)
        {
            BreakAll([.. Hangers(piece), .. Riders(piece).Where(Bridges)]);
            Take(piece);
        }
        else BreakUp(piece);
        while (pieces.Where(Floats).MinBy(each => each.Y) is { } lowest) FallDown(lowest);
    }

    /// <summary>Moves a piece down by one row, with what hangs on it.</summary>
    void FallDown(Piece piece)
    {
        BreakAll([.. Riders(piece).Where(Bridges), .. Hangers(piece).Where(hanger => hanger.Shape.Cells.Any(cell => cell.X != 0))]);
        if (!pieces.Contains(piece)) return;
        var hangers = Hangers(piece);
        hangers.ForEach(Take);
        Take(piece);
        // A falling part crushes the machines and roofs in its way.
        BreakAll([.. piece.Cells.Where(cell => cell.Kind != CellKind.Free)
            .Select(cell => Other(cell.X, cell.Y - 1, null))
            .Where(cell => cell is { Kind: CellKind.Top or CellKind.Overhang }).Select(cell => cell!.Value.Piece)]);
        foreach (var falling in hangers.Prepend(piece))
        {
            if (!Fits(falling.Shape, falling.X, falling.Y - 1, null)) continue;
            falling.MoveTo(falling.X, falling.Y - 1);
            Put(falling);
        }
        BreakAll([.. pieces.Where(each => !Fits(each.Shape, each.X, each.Y, each))]);
    }

    /// <summary>Destroys a piece, what hangs on it and what it alone carried.</summary>
    void BreakUp(Piece piece)
    {
        if (!pieces.Contains(piece)) return;
        var (hangers, riders) = (Hangers(piece), Riders(piece));
        Take(piece);
        BreakAll(hangers);
        BreakAll([.. riders.Where(rider => Bridges(rider) || Floats(rider))]);
    }

    void BreakAll(List<Piece> broken) => broken.ForEach(BreakUp);

    bool Floats(Piece piece) => piece.Shape.Falls && !IsCarried(piece.Shape, piece.X, piece.Y, piece);

    /// <summary>Whether it stands on several columns, so that it can't sink on one side.</summary>
    static bool Bridges(Piece piece) => piece.Shape.Cells.Count(cell => cell.Kind == CellKind.Top) > 1;

    List<Piece> Hangers(Piece wall) => pieces.FindAll(piece =>
        piece.Cells.Any(cell => CastleRules.WallColumn(cell.X, cell.Kind) is { } column && SolidAt(column, cell.Y, piece) == wall));

    List<Piece> Riders(Piece wall) =>
        pieces.FindAll(piece => piece.Shape.Falls && piece.Cells.Any(cell => cell.Y == piece.Y && SolidAt(cell.X, cell.Y - 1, piece) == wall));
}
