/*
 * Splits the contents of a chest into two lists and fills each with copies of its template.
 * BoxLine supplies the lines from the chest's row, and each view loads itself from one line.
 */
namespace Keepfall.Game;

/// <summary>What a chest may hold, by its row: plain items above, the better cards below.</summary>
public sealed class BoxContents : Component
{
    public PrizeItem prizeItem = null!;
    public BoxInfoCardItem cardItem = null!;
    public SceneObject prizeParent = null!, cardParent = null!;

    public void Load(int boxId, List<(int, int, int)>? extraPrize = null)
    {
        // White fragments have quality 0, so they land among the plain items.
        var lines = BoxLine.Of(boxId).ToLookup(static line => line.Quality > 0);
        var plain = lines[false].Concat((extraPrize ?? []).Select(static extra => new BoxLine(extra.Item1, extra.Item2, extra.Item3)));
        foreach (var (view, line) in prizeParent.Fill(prizeItem, [.. plain])) view.Load(line.Item, line.Least, line.Most, orignal: false);
        foreach (var (view, line) in cardParent.Fill(cardItem, [.. lines[true]])) view.Load(line.FragmentType, line.Quality, line.Most);
        // Hides the lower part when no line has a quality above 0.
        cardParent.Active = lines.Contains(true);
    }
}
