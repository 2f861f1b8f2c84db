namespace Keepfall.Game;

public sealed partial class CastleGrid
{
    /// <summary>A part on the grid. It stays the same object while it moves, so that its view can follow.</summary>
    public sealed class Piece(PartShape shape, PlacedPart part)
    {
        public PartShape Shape => shape;

        public PlacedPart Part { get; internal set; } = part;

        public int X => Part.X;

        public int Y => Part.Y;

        public IEnumerable<(int X, int Y, CellKind Kind)> Cells => shape.Cells.Select(cell => (X + cell.X, Y + cell.Y, cell.Kind));

        internal void MoveTo(int x, int y) => Part = NCPluginAdd.SaveInfo(Part with { X = x, Y = y }, shape);

        internal void Carry(int extension, int skin) => Part = NCPluginAdd.SaveInfo(Part with { Ext = extension, ExtSkin = skin }, shape);

        internal void DropExtension() => Carry(PlacedPart.NoExtension, 0);
    }
}
