namespace Keepfall.Game;

/// <summary>A part that stands on a castle's grid.</summary>
/// <param name="page">What moves when it falls.</param>
sealed class DemoWall(SceneObject page, NFHarmableUnit unit, (int X, int Y)[] cells, bool mounted)
{
    public SceneObject Page => page;

    public NFHarmableUnit Unit => unit;

    /// <summary>It hangs on the part behind it, and goes with it.</summary>
    public bool Mounted => mounted;

    public ReadOnlySpan<(int X, int Y)> Cells => cells;

    public void Sink(int rows)
    {
        for (var i = 0; i < cells.Length; i++) cells[i].Y -= rows;
    }
}
