/*
 * Runs a small set of made-up parts through CastleRules. The static rules are built once and
 * shared by the tests. Layout turns short text into placed parts, Check answers with the broken
 * rules, which are compared in order, and Cost with a sum. The last test takes PlacedPart from
 * JSON and back.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class CastleRulesTests
{
    const int Block = 1, Gate = 2, Cannon = 3, Shield = 4, Shelf = 5, Ice = 6, Legend = 7, Sight = 8;

    /// <summary>
    /// AtLevel(2) adds up the rows of levels 1 and 2, 5 + 1 = 6, so a part may stand in row 5 but
    /// not in row 6; the 9 rows of level 3 stay out. In a price list such as 10|20 the last price
    /// goes on for further copies.
    /// </summary>
    static readonly CastleRules rules = new CastleRules(new[]
    {
        PartShape.Parse(Block, 0, 0, "0,0,0", "10|20"),
        PartShape.Parse(Gate, 0, 0, "0,0,0;1,0,0;0,1,0;1,1,0", "0"),
        PartShape.Parse(Cannon, 1, 0, "0,0,2;0,1,3", "0"),
        PartShape.Parse(Shield, 2, 0, "0,0,1", "0"),
        PartShape.Parse(Shelf, 2, 0, "0,0,4", "0"),
        PartShape.Parse(Ice, 3, 0, "0,0,0", "0"),
        PartShape.Parse(Legend, 0, 4, "0,0,0", "0"),
        PartShape.Parse(Sight, 4, 0, "0,0,6", "1|5"),
    }.ToDictionary(part => part.Id)).AtLevel(2, [Level(1, 5, 10), Level(2, 1, 50), Level(3, 9, 900)]);

    /// <summary>Entries are part, column, row and perhaps an extension.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("4,5,0 3,5,1,8 1,5,0 1,2,2 6,0,5", "")]
    [InlineData("1,6,0 2,5,1 5,4,2", "")]
    [InlineData("1,5,0 1,6,0 1,7,0", "")]
    [InlineData("1,5,0 1,6,0 1,7,0 1,7,1", "TooExpensive")]
    [InlineData("9,5,0", "UnknownPart")]
    [InlineData("2,7,0 1,4,1 6,0,6 1,-1,2", "OutsideGrid OutsideGrid OutsideGrid OutsideGrid")]
    [InlineData("3,5,0 6,5,1", "Overlaps")]
    [InlineData("1,5,0 4,5,0 4,5,0", "Overlaps")]
    [InlineData("3,5,0 4,5,0 5,6,0", "NoWall NoWall")]
    [InlineData("1,5,1", "Unsupported")]
    [InlineData("3,5,0 1,5,2", "Unsupported")]
    [InlineData("1,5,0,8 3,6,0,1 8,7,0", "BadExtension BadExtension BadExtension")]
    [InlineData("7,5,0 7,6,0", "SecondLegend")]
    public void A_layout_is_held_against_every_rule(string layout, string faults) =>
        Assert.Equal(faults, string.Join(' ', rules.Check(Layout(layout)).Select(fault => fault.Broken)));

    /// <summary>
    /// Three blocks cost 10, 20 and 20, the two extensions 1 and 5; the cannons that carry them are
    /// free.
    /// </summary>
    [Fact]
    public void Each_further_copy_of_a_part_or_extension_costs_its_next_price() =>
        Assert.Equal(10 + 20 + 20 + 1 + 5, rules.Cost(Layout("1,5,0 1,6,0 1,7,0 3,5,1,8 3,6,1,8")));

    [Fact]
    public void A_layout_text_is_written_as_it_was_read()
    {
        const string Text = """[{"y":0,"x":5,"id":1,"skin":7},{"y":1,"x":5,"id":3,"skin":0,"ext":8,"ext_skin":9,"ext_pos_x":5,"ext_pos_y":2}]""";
        Assert.Equal(Text, PlacedPart.ToJson(PlacedPart.ParseLayout(Text)!));
        // Broken text gives null, not an exception: unfinished, no list, an entry that is no
        // object, a text for a number, a number too large.
        Assert.All(["[{", "{}", "[1]", """[{"x":"a"}]""", """[{"x":1e40}]"""], broken => Assert.Null(PlacedPart.ParseLayout(broken)));
    }

    static Hashtable Level(int level, int rows, int cost) => new() { ["level"] = level, ["areaadd"] = rows, ["maxcost"] = cost };

    /// <summary>
    /// A fourth number is the extension; without it the part gets NoExtension.
    /// </summary>
    static List<PlacedPart> Layout(string entries) =>
    [
        .. from entry in entries.Split(' ', StringSplitOptions.RemoveEmptyEntries)
           let numbers = ZMethodTool.Split(entry, ',', 0)
           select new PlacedPart(numbers[0], numbers[1], numbers[2]) { Ext = numbers.Length > 3 ? numbers[3] : PlacedPart.NoExtension },
    ];
}
