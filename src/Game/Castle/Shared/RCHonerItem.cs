/*
 * Turns the entries of past contests into one row per contest, with its number, its colours and
 * its posters. Periods groups and sorts them, and ItemShow fills a row from one group.
 */
namespace Keepfall.Game;

/// <summary>The three best castles of a past contest.</summary>
public sealed class RCHonerItem : Component, IVScrollLoopItem
{
    public Label title = null!;
    public RCItem[] showRcItem = [];
    public Image bg = null!;
    public Color[] titleColors = [], bgColors = [];

    public sealed record Period(int Index, RCEntry[] Castles);

    /// <summary>The oldest first, each by rising likes.</summary>
    public static IEnumerable<Period> Periods(IEnumerable<RCEntry> entries) =>
        entries.GroupBy(entry => entry.Period).OrderBy(group => group.Key)
            .Select((group, index) => new Period(index, [.. group.OrderBy(entry => entry.Likes)]));

    public void ItemShow(LoopData entry)
    {
        // Castles come by rising likes, so with 5, 8 and 12 likes the first poster gets the one
        // with 5.
        var (index, castles) = (Period)entry.Data!;
        title.Text = Language.Get((int)LanguageValueType.评选荣誉搭配, index + 1);
        // Colours repeat: with three of them, index 4 takes colour 1.
        title.Color = titleColors[index % titleColors.Length];
        bg.Color = bgColors[index % bgColors.Length];
        foreach (var (place, poster) in showRcItem.Index())
        {
            // A contest with fewer castles than posters hides the rest.
            poster.Object.Active = place < castles.Length;
            if (poster.Object.Active) poster.Load(castles[place]);
        }
    }

    public void ItemHidden(LoopData entry)
    {
    }
}
