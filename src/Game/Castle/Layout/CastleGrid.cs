using static Keepfall.Game.PartShape;

namespace Keepfall.Game;

/// <summary>
/// A castle while it is built. Every edit leaves it legal by its <see cref="CastleRules"/>, or is refused and changes nothing.
/// It needs no scene: <see cref="UIMap"/> shows it.
/// </summary>
public sealed partial class CastleGrid(CastleRules rules)
{
    readonly List<Piece> pieces = [];
    readonly Dictionary<(int X, int Y), (Piece Piece, CellKind Kind)> cells = [];

    /// <summary>The parts that hang on walls. They share the walls' cells.</summary>
    readonly Dictionary<(int X, int Y), Piece> mounted = [];

    public enum Outcome { Done, NoRoom, TooExpensive, SecondLegend }

    public CastleRules Rules => rules;

    public IReadOnlyList<Piece> Pieces => pieces;

    /// <summary>Walls first, then the rest, each from the front column back and upwards: equal castles give equal lists.</summary>
    public List<PlacedPart> Layout =>
        [.. pieces.OrderBy(piece => piece.Shape.IsHost).ThenByDescending(piece => piece.X).ThenBy(piece => piece.Y).Select(piece => piece.Part)];

    public string Text => PlacedPart.ToJson(Layout);

    public int Cost => rules.Cost(pieces.Select(piece => piece.Part));

    public int CopiesOf(int id) => pieces.Count(piece => piece.Part.Id == id || piece.Part.Ext == id);

    /// <summary>Replaces the castle. Parts drop to their support; unknown and misplaced ones are left out. The cost isn't checked.</summary>
    public void Load(IEnumerable<PlacedPart> layout)
    {
        pieces.Clear();
        Reindex();
        var waiting = layout.Where(part => rules.Parts.GetValueOrDefault(part.Id) is { Type: not PartType.Extension })
            .OrderBy(part => part.Y).ThenBy(part => part.X).ToList();
        // A part may need one that comes later in the list, so those that stand as they are saved go first.
        while (true)
        {
            if (waiting.RemoveAll(part => Restore(part, mayDrop: false)) > 0) continue;
            var dropped = waiting.FindIndex(part => Restore(part, mayDrop: true));
            if (dropped < 0) break;
            waiting.RemoveAt(dropped);
        }
    }

    /// <summary>Where a part comes to rest when it is dropped on a cell: its main cell, or for an extension that of its host. Null if it doesn't fit.</summary>
    /// <param name="moved">The piece that is being moved; its cells count as free.</param>
    public (int X, int Y)? Target(PartShape shape, int x, int y, Piece? moved = null)
    {
        if (!rules.IsOpen(x, y)) return null;
        if (shape.Type == PartType.Extension)
            return HostAt(x, y) is { Part.HasExt: false } host && NCPluginAdd.Check(shape.Id, host.Shape) ? (host.X, host.Y) : null;
        if (shape.Falls)
        {
            if (Other(x, y, moved) is { Kind: not CellKind.Overhang }) return null;
            while (!IsCarried(shape, x, y, moved)) y--;
        }
        return Fits(shape, x, y, moved) ? (x, y) : null;
    }

    /// <summary>The part in a cell that could carry an extension.</summary>
    public Piece? HostAt(int x, int y) => mounted.GetValueOrDefault((x, y)) ?? (Other(x, y, null)?.Piece is { Shape.IsHost: true } host ? host : null);

    /// <summary>A wall stays where it is while something hangs on it.</summary>
    public bool CanDrag(Piece piece) => !piece.Cells.Any(cell => cell.Kind != CellKind.Mounted && mounted.ContainsKey((cell.X, cell.Y)));

    public Outcome Add(int id, int skin, int x, int y)
    {
        var shape = rules.Parts[id];
        if (!rules.IsOpen(x, y)) return Outcome.NoRoom;
        if (Cost + (long)shape.Price(CopiesOf(id)) > rules.MaxCost) return Outcome.TooExpensive;
        if (shape.IsLegend && rules.Parts.Values.Any(other => other.IsLegend && CopiesOf(other.Id) > 0)) return Outcome.SecondLegend;
        if (Target(shape, x, y) is not { } target) return Outcome.NoRoom;
        if (shape.Type == PartType.Extension) HostAt(x, y)!.Carry(id, skin);
        else Put(new(shape, new(id, target.X, target.Y, skin)));
        return Outcome.Done;
    }

    /// <summary>Moves a piece, or the extension that it carries. What rested on it falls or breaks.</summary>
    public bool Move(Piece piece, int x, int y)
    {
        if (piece.Part.HasExt) return MoveExtension(piece, x, y);
        if (Target(piece.Shape, x, y, piece) is not { } aimed || aimed == (piece.X, piece.Y)) return false;
        var before = pieces.ConvertAll(each => (Piece: each, each.Part));
        Lift(piece);
        if (Target(piece.Shape, aimed.X, aimed.Y) is { } target)
        {
            piece.MoveTo(target.X, target.Y);
            Put(piece);
            return true;
        }
        // The collapse took the place away.
        pieces.Clear();
        foreach (var (each, part) in before) each.Part = part;
        pieces.AddRange(before.Select(each => each.Piece));
        Reindex();
        return false;
    }

    /// <summary>Removes a piece, or only the extension if it carries one.</summary>
    public void Remove(Piece piece)
    {
        if (piece.Part.HasExt) piece.DropExtension();
        else Lift(piece);
    }

    bool MoveExtension(Piece from, int x, int y)
    {
        if (Target(rules.Parts[from.Part.Ext], x, y) is null) return false;
        HostAt(x, y)!.Carry(from.Part.Ext, from.Part.ExtSkin);
        from.DropExtension();
        return true;
    }

    bool Restore(PlacedPart part, bool mayDrop)
    {
        var shape = rules.Parts[part.Id];
        if (Target(shape, part.X, part.Y) is not { } target || target.Y != part.Y && !mayDrop) return false;
        var piece = new Piece(shape, new(part.Id, target.X, target.Y, part.Skin));
        if (shape.IsHost && rules.Parts.GetValueOrDefault(part.Ext) is { Type: PartType.Extension }) piece.Carry(part.Ext, part.ExtSkin);
        Put(piece);
        return true;
    }

    bool Fits(PartShape shape, int x, int y, Piece? moved)
    {
        foreach (var (dx, dy, kind) in shape.Cells)
        {
            var (column, row) = (x + dx, y + dy);
            if (!rules.IsOpen(column, row)) return false;
            if (kind == CellKind.Free) continue;
            var taken = kind == CellKind.Mounted ? mounted.GetValueOrDefault((column, row), moved!) != moved : Other(column, row, moved) is not null;
            if (taken) return false;
            if (CastleRules.WallColumn(column, kind) is { } wall && !(SolidAt(wall, row, moved) is { Shape.Holds: true })) return false;
        }
        return true;
    }

    bool IsCarried(PartShape shape, int x, int y, Piece? moved)
    {
        foreach (var (dx, _, kind) in shape.Cells)
            if (CastleRules.BearsLoad(dx, kind) && (!rules.IsOpen(x + dx, y - 1) || SolidAt(x + dx, y - 1, moved) is not null)) return true;
        return false;
    }

    (Piece Piece, CellKind Kind)? Other(int x, int y, Piece? except) => cells.TryGetValue((x, y), out var cell) && cell.Piece != except ? cell : null;

    Piece? SolidAt(int x, int y, Piece? except) => Other(x, y, except) is { } cell && CastleRules.IsSolid(cell.Kind) ? cell.Piece : null;

    void Put(Piece piece)
    {
        pieces.Add(piece);
        Index(piece);
    }

    void Take(Piece piece)
    {
        pieces.Remove(piece);
        Reindex();
    }

    void Reindex()
    {
        cells.Clear();
        mounted.Clear();
        pieces.ForEach(Index);
    }

    void Index(Piece piece)
    {
        foreach (var (x, y, kind) in piece.Cells)
        {
            if (kind == CellKind.Mounted) mounted[(x, y)] = piece;
            else if (kind != CellKind.Free) cells[(x, y)] = (piece, kind);
        }
    }
}
