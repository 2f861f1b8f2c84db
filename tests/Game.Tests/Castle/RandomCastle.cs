/*
 * Builds a castle by 150 random edits, which the same seed repeats as long as the dice are thrown
 * in the same order.
 */
namespace Keepfall.Game.Tests;

/// <summary>Castles as a player who drags at random would leave them.</summary>
static class RandomCastle
{
    /// <param name="afterEach">Sees the castle after every edit.</param>
    public static CastleGrid Build(CastleRules rules, int seed, Action<CastleGrid>? afterEach = null)
    {
        const int Edits = 150;
        var dice = new Random(seed);
        var grid = new CastleGrid(rules);
        var ids = rules.Parts.Keys.Order().ToArray();
        for (var i = 0; i < Edits; i++)
        {
            // Next leaves out its upper bound, so places reach one cell past each side of the
            // grid.
            var (x, y) = (dice.Next(-1, rules.Columns + 1), dice.Next(-1, rules.Rows + 1));
            // The index is drawn from all pieces, so it may pass the end of the draggable ones;
            // the null then leads to an Add.
            var piece = grid.Pieces.Where(grid.CanDrag).ElementAtOrDefault(dice.Next(grid.Pieces.Count));
            var edit = dice.Next(10);
            if (piece is null || edit < 7) grid.Add(ids[dice.Next(ids.Length)], 0, x, y);
            else if (edit < 9) grid.Move(piece, x, y);
            else grid.Remove(piece);
            afterEach?.Invoke(grid);
        }
        return grid;
    }
}
