/*
 * Checks the exploration map's path search and its reading of saved progress. The path tests call
 * AStarFindPath on a small bounded grid. The others build a level table through Read, which passes
 * it to NewPveMapData together with the map set in the constructor, and then look at the hidden
 * things and the mist.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ExplorationMapTests : PlayerTest
{
    /// <summary>
    /// Both corners belong to the grid: the way round the wall uses row 5, while x = 6 is outside.
    /// </summary>
    static readonly GridPos low = new(-5, -5), high = new(5, 5);

    public ExplorationMapTests()
    {
        PveMap.Instance = Tables.Maps["1_1"];
    }

    /// <summary>A wall from (1, -5) to (1, 4) has its only gap at the top.</summary>
    [Theory]
    [InlineData(2, 0, 13, "a way round")]
    [InlineData(1, 0, 0, "into the wall")]
    [InlineData(6, 0, 0, "out of bounds")]
    [InlineData(0, 0, 0, "where one stands")]
    public void A_way_leads_round_what_blocks_it(int x, int y, int cells, string _)
    {
        // Ten rows from -5 to 4 leave only (1, 5) free. The way has 6 cells up to (0, 5), then (1,
        // 5), then 6 down to (2, 0), which makes 13 with the start included.
        HashSet<GridPos> wall = [.. Enumerable.Range(-5, 10).Select(static row => new GridPos(1, row))];
        var path = AStarFindPath.GetPath(default, new(x, y), low, high, wall);
        // A missing path counts as 0 cells, so the blocked cases may return null or an empty list.
        Assert.Equal(cells, path?.Count ?? 0);
        Assert.All((path ?? []).Zip((path ?? []).Skip(1)), static step => Assert.Contains(step.Second - step.First, AStarFindPath.CONNECTED_DIRECTED));
    }

    [Fact]
    public void A_way_leads_through_what_it_avoids_only_if_there_is_no_other()
    {
        HashSet<GridPos> monsters = [new(1, 0)];
        Assert.DoesNotContain(new(1, 0), AStarFindPath.GetPath(default, new(2, 0), low, high, [], monsters)!);
        // These walls close every side of the start but (1, 0), where the monster stands, so the
        // avoided cell becomes the only way out.
        HashSet<GridPos> wall = [new(1, 1), new(1, -1), new(0, 1), new(0, -1), new(-1, 0)];
        Assert.Equal([default, new(1, 0), new(2, 0)], AStarFindPath.GetPath(default, new(2, 0), low, high, wall, monsters)!);
    }

    /// <summary>
    /// The time says when a thing returns: in the future it is still hidden, in the past it is
    /// back, and 0 means it has no return time. Three stars keep monster 101 away even after its
    /// time, but not monster 103.
    /// </summary>
    [Theory]
    [InlineData("a chest that was opened", "unlock_box", "104", 0, 0, true)]
    [InlineData("a quarry that is empty", "unlock_box", "102", 600, 0, true)]
    [InlineData("a quarry that has stone again", "unlock_box", "102", -600, 0, false)]
    [InlineData("a monster that was just beaten", "unlock_monster", "101", 600, 1, true)]
    [InlineData("a monster that is back", "unlock_monster", "101", -600, 2, false)]
    [InlineData("a monster with all its stars", "unlock_monster", "101", -600, 3, true)]
    [InlineData("a monster that always comes back", "unlock_monster", "103", -600, 3, false)]
    public void The_map_shows_what_is_there_now(string _, string list, string id, int seconds, int stars, bool isHidden)
    {
        var time = seconds == 0 ? 0 : GamePara.GetServerTimeTick() + seconds;
        Read((list, new List<Hashtable> { new() { ["id"] = id, ["time"] = time, ["star_num"] = stars } }));
        Assert.Equal(isHidden ? [id] : [], list == "unlock_box" ? NewPveMapData.HIDDEN_BOX_ID : NewPveMapData.HIDDEN_MONSTER_ID);
        // Only a return that is still to come sets the next refresh; otherwise the value is -1.
        Assert.Equal(seconds > 0 ? time : -1, NewPveMapData.minFlushTick);
    }

    [Fact]
    public void The_mist_stays_away_from_what_was_uncovered_and_found()
    {
        var way = new GridPos(-9, -7);
        Read();
        Assert.False(NewPveMapData.GetUnlockPos(way));
        NewPveMapData.UnlockFogPlayerPos(way);
        NewPveMapData.SaveUnlockFog();
        // Reading again rebuilds the state, so the cell stays clear only if SaveUnlockFog really
        // kept it.
        Read();
        Assert.True(NewPveMapData.GetUnlockPos(way));
        Assert.False(NewPveMapData.GetUnlockPos(new(9, 1)));
        Read(("unlock_stone", new List<string> { "1_1_3" }));
        Assert.True(NewPveMapData.GetUnlockPos(new(9, 1)));
        Read(("unlock_num", 1f));
        Assert.True(NewPveMapData.GetUnlockPos(new(13, 9)));
    }

    /// <summary>
    /// Makes the smallest level table that can be read, for map 1, and adds just the given keys.
    /// Nothing from an earlier call's table is carried over.
    /// </summary>
    static void Read(params (string Key, object Value)[] found)
    {
        Hashtable level = new() { ["map_id"] = 1 };
        foreach (var (key, value) in found) level[key] = value;
        NewPveMapData.Read(new() { ["level_tb_1"] = new List<Hashtable> { level } }, PveMap.Instance!);
    }
}
