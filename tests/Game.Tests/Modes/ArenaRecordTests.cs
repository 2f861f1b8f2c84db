/*
 * Loads a zone from rows of arena ids and checks which arenas it lists and in what order.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class ArenaRecordTests
{
    [Theory]
    [InlineData("5 2", "1 3 4", "2 5 1 more")]
    [InlineData("", "1 2 3", "1 2 more")]
    [InlineData("3 1", "", "1 3")]
    [InlineData("1", "2", "1 2")]
    [InlineData("", "", "")]
    public void A_zone_lists_arenas_with_a_master_first_and_only_the_next_empty_ones(string held, string empty, string shown)
    {
        // With 5 and 2 held and 1, 3 and 4 empty, the held ones come sorted, then arena 1, then a
        // null for the rest, printed as "more".
        var zone = new ArenaZoneData();
        zone.Load(new Hashtable { ["zoneid"] = 1, ["data"] = Rows(held, new Hashtable { ["id"] = 7 }).Concat(Rows(empty)).ToArray<object>() });
        Assert.Equal(shown, string.Join(' ', zone.arenaBrieflyDatas.Select(static arena => arena is null ? "more" : $"{arena.arenaID}")));
    }

    /// <summary>
    /// Without users the row describes an arena that has no master.
    /// </summary>
    static IEnumerable<Hashtable> Rows(string ids, params object[] users) =>
        ids.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(id => new Hashtable { ["arenaid"] = int.Parse(id), ["users"] = users });
}
