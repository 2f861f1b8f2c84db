/*
 * Copies the points or star count that the base Load works out into a label, then flushes the
 * rect's size.
 */
namespace Keepfall.Game;

/// <summary>Prestige or stars with their text.</summary>
public sealed class RankNumberOrStarShowByRichLabel : RankNumberOrStarLevelShow
{
    public Label content = null!;

    public override void Load(int rankNumber)
    {
        base.Load(rankNumber);
        content.Text = showContent;
        rect!.FlushSize();
    }
}
