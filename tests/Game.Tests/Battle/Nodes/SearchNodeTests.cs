/*
 * Places six units in one field and checks which of them the search nodes return, and in what
 * order. Found runs a node on the searcher and turns the resulting records into their x positions,
 * so an expected text such as "0 -2" names units. Out returns the raw result for the tests that
 * look through the object tree. The three constants hold the shared start of a node text, ending
 * where a case adds its own parameters.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>The nodes that find units, in a field whose units are told apart by their x.</summary>
public sealed class SearchNodeTests : MotionTest
{
    /// <summary>
    /// Belong type 0 means the searcher's own side here, whereas team 0 in the two constants below
    /// means the others.
    /// </summary>
    const string Sides = "NFA_GetUnitList unitNames=out searchUnitTypes=1,3 searchBelongTypes=";
    const string Radius = "NFA_GetUnitListWithDis resultList=out targetUnit=me types=0,3 ";
    const string Touch = "NFA_DetectingUnit resultList=out startPos=origin endPos=end types=0,3 ";

    readonly NFUnit searcher;

    /// <summary>
    /// Places, health and tags differ so that each order gives its own sequence: by falling health,
    /// for example, 40, 30, 20, 10 reads "4 3 7 5".
    /// </summary>
    public SearchNodeTests()
    {
        Fight.Object.Add<NFCamera>().cameraRange = new(-10, -10, 30, 20);
        searcher = Add<NFServant>(Fight.teamL, 0);
        Add<NFServant>(Fight.teamL, -2);
        Add<NFServant>(Fight.teamR, 5, hp: 10, tags: "a");
        Add<NFServant>(Fight.teamR, 3, hp: 30, tags: "b");
        Add<NFStage>(Fight.teamR, 7, hp: 20);
        Add<NFServant>(Fight.teamM, 4, y: 3, hp: 40);
    }

    /// <summary>
    /// Without a list, "0,10" adds the own side twice; on a given list, "0,1" leaves nothing. Type
    /// order goes before tag order, and with defaultOrderPriority=1 distance goes before both. A
    /// box of width 6 reaches 3 to either side and so touches the unit at (4, 3). That unit stands
    /// about 37 degrees off the axis: outside a cone of 70, which opens 35 to either side, and
    /// inside one of 80.
    /// </summary>
    [Theory]
    [InlineData(Sides + "0,", "0 -2")]
    [InlineData(Sides + "1,", "7 5 3 4")]
    [InlineData(Sides + "0,10", "0 -2 0 -2")]
    [InlineData(Sides + "1, searchTags=a,b searchNoTags=b,", "5")]
    [InlineData(Sides + "1, searchRangeType=2", "7 5")]
    [InlineData(Sides + "11, useOrderRule=true defaultOrderType=1", "3 5 7")]
    [InlineData(Sides + "1, useOrderRule=true defaultOrderType=4", "4 3 7 5")]
    [InlineData(Sides + "11, useOrderRule=true defaultOrderType=1 typeOrderUse=1 typeOrderTypes=2, tagOrderType=a,b", "7 5 3")]
    [InlineData(Sides + "11, useOrderRule=true defaultOrderType=1 typeOrderUse=1 typeOrderTypes=2, defaultOrderPriority=1", "3 5 7")]
    [InlineData(Sides + "0, searchUnitList=all", "0 -2")]
    [InlineData(Sides + "0,1 searchUnitList=all", "")]
    [InlineData(Radius + "teams=0,1 distanc=3", "0 -2 3")]
    [InlineData(Radius + "teams=0, distanc=7 sortType=2 ignoreTags=a,", "7 4 3")]
    [InlineData(Radius + "teams=0, distanc=1 offset=end", "7")]
    [InlineData(Radius + "checkSource=all distanc=9 containsTags=b,", "3")]
    [InlineData(Touch + "teams=0, data=1", "3 5 7")]
    [InlineData(Touch + "teams=0, data=6 containsTags=servant,", "3 4 5")]
    [InlineData(Touch + "teams=0, data=6 ignoreMiddleUnit=true useOrderRule=true disOrderType=2", "7 5 3")]
    [InlineData(Touch + "teams=0, data=1 useOrderRule=true typeOrderUse=1 typeOrderTypes=1,2 tagOrderType=a,", "7 5 3")]
    [InlineData(Touch + "teams=0, data=1 ingoreUnitList=all", "")]
    [InlineData(Touch + "teams=0, detectingType=1 data=70", "5 3 7")]
    [InlineData(Touch + "teams=0, detectingType=1 data=80", "5 3 7 4")]
    [InlineData(Touch + "teams=1, detectingType=1 data=360", "0 -2")]
    public void A_search_lists_the_units_that_it_asks_for(string node, string expected) => Assert.Equal(expected, Found(node, V(7.5f)));

    /// <summary>
    /// Half the width is 2. The unit at x = 3 has its centre 2.12 from the diagonal and is still
    /// touched by its body; the one at x = 5 is 3.54 away and is not.
    /// </summary>
    [Fact]
    public void A_slanted_box_is_as_wide_as_a_level_one() => Assert.Equal("3 4", Found(Touch + "teams=0, data=4", V(5, 5)));

    [Fact]
    public void A_search_with_the_own_shapes_finds_what_overlaps_them()
    {
        searcher.PlaceAt(V(3.5f));
        Assert.Equal("3", Found(Touch + "teams=0, detectingType=2", default));
    }

    [Fact]
    public void Attached_units_and_flags_are_found_below_a_unit_and_it_above_them()
    {
        var hand = new SceneObject("hand", new SceneObject("arm", searcher.Object));
        hand.Add<NFActionMount_Flag>().tag = "weapon";
        var child = Add<NFServant>(Fight.teamL, 9);
        // Keeping the world position leaves the child at x = 9 although its parent hangs on the
        // searcher.
        child.Object.SetParent(hand, keepWorld: true);
        const string Children = "NFA_GetChildUnitList findUnit=me setToTarget=out findPath=";
        Assert.Equal([child.GetInfo()], (IEnumerable<NFUnitInfo?>)Out(searcher, Children + "arm.hand containsType=1,")!);
        Assert.Null(Out(searcher, Children + "arm/hand containsType=0,"));
        Assert.Null(Out(searcher, Children + "leg"));
        // The search upward passes hand and arm, which carry no unit, and ends at the searcher.
        Assert.Same(searcher.GetInfo(), Out(child, "NFA_GetParentUnit childUnit=me parentUnit=out"));
        var above = Out(child, "NFA_GetUnitComponent checkFromUnitName=me targetType=NFActionMount_Flag checkType=1 outCheckComponent=out");
        Assert.Same(hand.Get<NFActionMount_Flag>(), above);

        const string Flags = "NFA_ActionFindFlag unitName=me flagName=weapon resultsListName=out";
        // Switched off after the searches above, which need the active tree. A hidden flag is then
        // listed on request.
        hand.Active = false;
        Assert.Empty((IList)Out(searcher, Flags)!);
        Assert.Equal([hand.Transform], (List<Transform>)Out(searcher, Flags + " checkHiddenObj=true")!);
    }

    /// <summary>
    /// The platform's top is at 1 + 1 = 2. A point 0.2 below it still counts as standing on it,
    /// while one 0.4 below falls through to the ground at -4.9. The node reads and overwrites the
    /// same key.
    /// </summary>
    [Theory]
    [InlineData(1.8f, "21,2")]
    [InlineData(1.6f, "21,-4.9")]
    public void The_platform_under_a_point_may_lie_a_little_above_it(float y, string expected)
    {
        Platform(Fight.teamR, new(20, 1, 2, 1));
        Assert.Equal(expected, Text(RunNode(searcher, "NFA_GetBelowStageAndPos posStr=at findPos=at", ("at", V(21, y))).blackboard["at"]));
    }

    T Add<T>(NFTeam side, float x, float y = 0, float hp = 100, string tags = "") where T : NFUnit, new() =>
        Body<T>(row: new() { ["hp"] = hp, ["tags"] = tags, ["ignoremy"] = "0,0,0,0,0", ["ignoreother"] = "0,0,0,0,0" }, at: new(x, y), side: side);

    /// <summary>
    /// The key starts as null, so a null result does not tell whether the node wrote anything.
    /// </summary>
    object? Out(NFUnit unit, string node) => RunNode(unit, node, ("out", null)).blackboard["out"];

    string Found(string node, Vector3 end)
    {
        var all = NFUnit.AllRecords.Where(static record => record.unit is NFHarmableUnit).ToList();
        var tree = RunNode(searcher, node, ("out", null), ("all", all), ("origin", Vector3.Zero), ("end", end));
        // Checked before the list is read, so a node that failed shows its logged error first.
        Assert.Empty(Errors);
        return Text(tree.GetP<List<NFUnitInfo>>("out")!.ConvertAll(static record => record.position.X));
    }
}
