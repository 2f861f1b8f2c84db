/*
 * Checks the grid on which a castle is built: where parts land, what a removal brings down, what
 * the limits refuse and how a layout loads. Castles are written as id@x,y with spaces between;
 * Parse turns them into parts and Loaded puts these into a new grid, which settles them. Results
 * are compared through Text, which does not depend on the order of loading.
 */
namespace Keepfall.Game.Tests;

public sealed class CastleGridTests
{
    const int Stone = 1, Wall = 2, Cannon = 3, Roof = 4, Ice = 5, Shield = 6, Shelf = 7, Gate = 8, Legend = 9, Charm = 10, Crest = 7113;

    static readonly CastleRules rules = new(new PartShape[]
    {
        PartShape.Parse(Stone, 0, 0, "0,0,0", "1"),
        PartShape.Parse(Wall, 0, 0, "0,0,0;0,1,0", "2"),
        PartShape.Parse(Cannon, 1, 1, "0,0,2;0,1,3", "10|20"),
        PartShape.Parse(Roof, 1, 1, "0,0,2;1,0,2", "2"),
        PartShape.Parse(Ice, 3, 2, "0,0,0", "1"),
        PartShape.Parse(Shield, 2, 2, "0,0,1", "1"),
        PartShape.Parse(Shelf, 2, 2, "0,0,4", "1"),
        PartShape.Parse(Gate, 0, 2, "0,0,0;1,0,0;0,1,0;1,1,0", "3"),
        PartShape.Parse(Legend, 0, 4, "0,0,0", "1"),
        PartShape.Parse(Charm, 4, 1, "0,0,6", "1"),
        PartShape.Parse(Crest, 4, 1, "0,0,6", "1"),
    }.ToDictionary(shape => shape.Id)) { Rows = 12, MaxCost = 100 };

    [Theory]
    [InlineData("2@6,0 1@6,2 3@6,3", "1@6,0 3@6,1")] // the stack comes down
    [InlineData("2@6,0 5@6,2 1@6,3", "5@6,2 1@6,3")] // ice stays, with its load
    [InlineData("5@6,4 1@6,5 3@6,6", "")] // what stood on ice breaks
    [InlineData("2@6,0 7@5,1 3@5,2", "")] // a side part goes with its wall, and takes its load along
    [InlineData("1@6,0 2@6,1 7@5,2 3@5,3", "2@6,0 7@5,1 3@5,2")] // or falls with it
    [InlineData("1@6,0 1@5,0 2@6,1 7@5,1", "2@6,0 1@5,0")] // unless there is no room
    [InlineData("1@6,0 1@6,1 6@6,1", "1@6,0 6@6,0")] // what hangs on a wall falls with it
    [InlineData("1@6,0 1@7,0 4@6,1", "1@7,0")] // a roof over two columns breaks
    [InlineData("1@6,0 1@7,0 8@6,1", "1@7,0 8@6,1")] // a gate stands on one foot
    public void Removing_the_first_part_settles_the_rest(string built, string left)
    {
        var grid = Loaded(built);
        var first = Parse(built)[0];
        grid.Remove(grid.Pieces.Single(piece => piece.Part == first));
        Assert.Equal(Loaded(left).Text, grid.Text);
        // Load leaves out parts that do not fit, so a mistake in the expected castle could slip
        // through the comparison of texts. The count rules that out.
        Assert.Equal(Parse(left).Count, grid.Pieces.Count);
    }

    /// <summary>
    /// The base is not level: a stone comes to rest in row 2 in column 2, but in row 0 in column 6.
    /// A part goes down from the given row and is not lifted, so a stone aimed at the taken cell
    /// 6,0 gets no place. Rows count from 0, which makes 12 the first locked one.
    /// </summary>
    [Theory]
    [InlineData("", Stone, 2, 5, 2)] // on the base
    [InlineData("", Stone, 6, 5, 0)]
    [InlineData("1@7,0", Gate, 6, 5, 1)]
    [InlineData("3@6,0", Stone, 6, 5, null)] // a machine carries nothing
    [InlineData("1@6,0", Stone, 6, 0, null)]
    [InlineData("", Wall, 7, 12, null)] // a locked row
    [InlineData("", Shield, 6, 0, null)]
    public void A_part_lands_on_what_carries_it(string built, int id, int x, int y, int? row) =>
        Assert.Equal(row, Loaded(built).Target(rules.Parts[id], x, y)?.Y);

    [Fact]
    public void Cost_and_legend_limits_refuse_new_parts_but_no_moves()
    {
        var grid = new CastleGrid(rules with { MaxCost = 31 });
        // The legend costs 1, the first cannon 10 and the second 20, which fills the limit of 31,
        // so a stone for 1 more is refused. The part's place in the array is also its column.
        Assert.Equal(
            [CastleGrid.Outcome.Done, CastleGrid.Outcome.SecondLegend, CastleGrid.Outcome.Done, CastleGrid.Outcome.Done, CastleGrid.Outcome.TooExpensive],
            new[] { Legend, Legend, Cannon, Cannon, Stone }.Select((id, column) => grid.Add(id, 0, column, 8)).ToArray());
        Assert.True(grid.Move(grid.Pieces[0], 7, 8));
    }

    [Fact]
    public void A_move_whose_place_goes_with_the_collapse_changes_nothing()
    {
        // The shelf would lean on the wall that it carries.
        var grid = Loaded("5@7,5 7@6,5 2@6,6");
        var shelf = grid.Pieces.Single(piece => piece.Part.Id == Shelf);
        var before = grid.Text;
        // Target still sees the wall and offers the place beside it. Lifting the shelf makes that
        // wall fall, so Move has to refuse and leave the castle as it was.
        Assert.NotNull(grid.Target(shelf.Shape, 5, 6, shelf));
        Assert.False(grid.Move(shelf, 5, 6));
        Assert.Equal(before, grid.Text);
    }

    [Fact]
    public void An_extension_rides_on_a_host_and_is_removed_before_it()
    {
        var grid = Loaded("1@6,0 3@6,1 1@7,0 6@7,0");
        Assert.Equal(CastleGrid.Outcome.NoRoom, grid.Add(Charm, 0, 6, 0));
        Assert.Equal(CastleGrid.Outcome.NoRoom, grid.Add(Crest, 0, 7, 0));
        Assert.Equal(CastleGrid.Outcome.Done, grid.Add(Crest, 5, 6, 1));
        Assert.Equal(CastleGrid.Outcome.NoRoom, grid.Add(Charm, 0, 6, 1));
        // Takes the stone from under the cannon, which comes down to row 0 with its extension. The
        // next Remove on that host takes off the extension alone and leaves the cannon standing.
        grid.Remove(grid.Pieces[0]);
        Assert.Contains("""{"y":0,"x":6,"id":3,"skin":0,"ext":7113,"ext_skin":5,"ext_pos_x":6,"ext_pos_y":1}""", grid.Text);
        grid.Remove(grid.HostAt(6, 0)!);
        Assert.Equal(Loaded("3@6,0 1@7,0 6@7,0").Text, grid.Text);
    }

    /// <summary>
    /// The stone in row 3 falls to row 0. Left out are a stone where the base leaves no room, one
    /// above the last row, an unknown id, and a shield with nothing to hang on.
    /// </summary>
    [Fact]
    public void Loading_drops_floating_parts_and_leaves_out_misplaced_and_unknown_ones() =>
        Assert.Equal(PlacedPart.ToJson(Parse("1@6,0")), Loaded("1@6,3 1@0,0 1@7,12 99@5,0 6@4,4").Text);

    [Fact]
    public void Random_edits_leave_a_legal_castle_that_loads_as_it_was_in_any_order()
    {
        for (var seed = 0; seed < 60; seed++)
        {
            var grid = RandomCastle.Build(rules, seed, static grid => Assert.Empty(rules.Check(grid.Layout)));
            var again = new CastleGrid(rules);
            // In reverse a part can come before the one that carries it, so Load must not rely on
            // the order it is given.
            again.Load(grid.Layout.AsEnumerable().Reverse());
            Assert.Equal(grid.Text, again.Text);
        }
    }

    /// <summary>
    /// Turns 1@6,0 into the numbers 1, 6 and 0, which are the id, the column and the row.
    /// </summary>
    static List<PlacedPart> Parse(string parts) =>
        [.. parts.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => ZMethodTool.Split(part.Replace('@', ','), ',', 0))
            .Select(n => new PlacedPart(n[0], n[1], n[2]))];

    static CastleGrid Loaded(string parts)
    {
        var grid = new CastleGrid(rules);
        grid.Load(Parse(parts));
        return grid;
    }
}
