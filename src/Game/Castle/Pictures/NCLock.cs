/*
 * Covers a band of locked rows with one lock, sized from the grid's cells and labelled with the
 * level that opens it.
 */
namespace Keepfall.Game;

/// <summary>Scaffolding over the rows that a later castle level opens.</summary>
public sealed class NCLock : Component
{
    public Label text = null!;
    public CanvasGroup canvasGroup = null!;

    public int lv { get; private set; }

    public void SetData(int firstRow, int areaAdd, int level)
    {
        const int OpensAtLevel = 478;
        lv = level;
        text.Text = Language.Get(OpensAtLevel, level);
        Object.Rect.SizeDelta = UIMap.CellSize * new System.Numerics.Vector2(CastleRules.StandardColumns, areaAdd);
        // Centres it on the band: first row 6 with 3 rows gives 6 + 1 = row 7.
        Transform.LocalPosition = UIMap.PlaceOf((CastleRules.StandardColumns - 1) / 2f, firstRow + (areaAdd - 1) / 2f);
    }
}
