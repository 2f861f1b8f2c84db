/*
 * Checks the helpers that search, merge and sort Hashtable rows, and those that turn strings,
 * table cells and enum members into one another. Ids are compared by their text, so 5 and "5" are
 * the same key. Values that can't be read give a default and no error.
 */
using System.Collections;
using System.Data;

namespace Keepfall.Game.Tests;

public class RowTests
{
    static Hashtable Row(object id, string name) => new() { ["id"] = id, ["name"] = name };

    [Fact]
    public void Rows_of_the_configuration_take_in_what_the_server_adds()
    {
        List<Hashtable> config = [Row(1, "one"), Row(2, "two")];
        List<Hashtable> server = [new() { ["hero"] = "2", ["name"] = "other", ["level"] = 5 }];

        var merged = JExtensioon.MergeConfigAndServerDatas(config, server, "id", "hero");

        // A row the server says nothing about comes back as the same object. One with additions is
        // a copy, so config keeps its rows unchanged, and on a clash such as name the
        // configuration wins.
        Assert.Same(config[0], merged[0]);
        Assert.Equal("two", merged[1]["name"]);
        Assert.Equal(5, merged[1]["level"]);
        Assert.False(config[1].ContainsKey("level"));
    }

    [Fact]
    public void Rows_are_found_by_the_text_of_a_value()
    {
        List<Hashtable> rows = [Row(3, "a"), Row("5", "b"), Row(5, "c"), new() { ["name"] = "d" }];
        Assert.Equal("b", rows.GetData(5, "id")!["name"]);
        // Only the first match goes, here the row with the text "5"; the one with the number 5 is
        // found next.
        rows.RemoveData(5, "id");
        Assert.Equal("c", rows.GetData(5, "id")!["name"]);
        Assert.Null(rows.GetData(7, "id"));
        Assert.Equal("c", rows.GetMax<int>("id")!["name"]);
        // A row without the key counts as 0, so "d" is the least and also comes first in the
        // sorted list.
        Assert.Equal("d", rows.GetMin<int>("id")!["name"]);
        Assert.Equal(["d", "a", "c"], rows.Sort("id").Select(row => row["name"]));
    }

    enum Kind
    {
        None,
        /// <summary>
        /// The gap makes the member's number, 3, differ from its position, 1, so the two can't be
        /// mixed up unnoticed.
        /// </summary>
        Attack = 3,
    }

    [Theory]
    [InlineData("12", 12)]
    [InlineData("1.5", 7)]
    [InlineData("", 7)]
    [InlineData(null, 7)]
    public void Cells_that_are_no_numbers_give_the_default(string? text, int value)
    {
        Assert.Equal(value, text.GetStrVal(7));
        // A null given to Rows.Add is stored as the column's default, DBNull, so the last case
        // also covers an empty cell.
        var table = new DataTable { Columns = { "cell" } };
        Assert.Equal(value, table.Rows.Add(text).GetRowVal("cell", 7));
    }

    [Fact]
    public void Members_are_written_as_numbers()
    {
        Assert.Equal(Kind.Attack, "3".GetStrVal(Kind.None));
        // A number without a member is still cast, while the name of a member isn't read and gives
        // the default.
        Assert.Equal((Kind)999, "999".GetStrVal(Kind.None));
        Assert.Equal(Kind.None, "Attack".GetStrVal(Kind.None));
        Assert.Equal([1, 0, 3], "1,,3".GetStrListVal<int>(','));
        Assert.Equal("3", Kind.Attack.GetEnumToIndexStr());
        Assert.Equal("attack", Kind.Attack.ToLower());
    }
}
