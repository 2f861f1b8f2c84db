
/*
 * Checks the general helpers for splitting texts, comparing versions, reading colours and
 * decimals, sorting, mixing and reading loosely typed lists. Where a helper takes a fallback, its
 * type also sets the type of the result. World tests collect logged errors in Errors, which lets a
 * test see both the log line and the exception.
 */
namespace Keepfall.Game.Tests;

public class ZMethodToolTests : WorldTest
{
    [Fact]
    public void Separated_texts_become_values()
    {
        Assert.Equal([1, 0, 2], ZMethodTool.Split("1,,2", ',', 0));
        Assert.Equal([1, 2, 7], ZMethodTool.Split("1| 2|", '|', 7));
        Assert.Equal(["a", ""], ZMethodTool.Split("a-", '-', ""));
        Assert.Empty(ZMethodTool.Split("", ',', 0));
        Assert.Equal(new TimeOnly(10, 30), ZMethodTool.Split("10:30-12:00", '-', default(TimeOnly))[0]);
        Assert.Throws<FormatException>(() => ZMethodTool.Split("1,x", ',', 0));
        Assert.Equal("Split<Int32> ch=,\nstr=1,x", Assert.Single(Errors));
    }

    /// <summary>
    /// True means that local is not older than server. As numbers 10 is above 3, while as text "10"
    /// would sort before "3".
    /// </summary>
    [Theory]
    [InlineData("1.2.3", "1.2.10", true)]
    [InlineData("1.2.3", "1.1.9", false)]
    [InlineData("1.2.3", "1.2.3.0", true)]
    public void Versions_compare_as_numbers(string server, string local, bool upToDate) => Assert.Equal(upToDate, ZMethodTool.CheckVersion(server, local));

    /// <summary>
    /// An odd digit at the end is dropped, so "FF00008" keeps full alpha. A pair that is not
    /// hexadecimal counts as 0, and fewer than six digits give white.
    /// </summary>
    [Theory]
    [InlineData("FF0000", 255, 0, 0, 255)]
    [InlineData("FF000080", 255, 0, 0, 128)]
    [InlineData("FF00008", 255, 0, 0, 255)]
    [InlineData("GG00FF", 0, 0, 255, 255)]
    [InlineData("12345", 255, 255, 255, 255)]
    public void Colours_are_read_from_pairs_of_digits(string hex, int r, int g, int b, int a) =>
        Assert.Equal(ZMethodTool.RGBAToColor(r, g, b, a), hex.HexStringToColor());

    [Fact]
    public void Only_texts_with_an_exponent_are_decimals()
    {
        Assert.Equal(1500m, ZMethodTool.ChangeDataToD("1.5E3"));
        Assert.Equal("0.0", ZMethodTool.ChangeDataToD("1500").ToString(null, System.Globalization.CultureInfo.InvariantCulture));
    }

    [Fact]
    public void A_part_of_a_list_is_sorted_even_a_long_sorted_one()
    {
        List<int> list = [9, 3, 1, 2, 3, 0];
        // Both bounds are inclusive: 3, 1, 2, 3 are sorted, while 9 and 0 stay outside.
        list.QuickSort(1, 4, (x, y) => x - y);
        Assert.Equal([9, 1, 2, 3, 3, 0], list);

        // Sorted input is the worst case for a quicksort with a pivot from the edge, which would
        // recurse about 20,000 levels deep.
        var sorted = Enumerable.Range(0, 20_000).ToArray();
        sorted.QuickSort(0, sorted.Length - 1, (x, y) => x - y);
        Assert.Equal(Enumerable.Range(0, 20_000), sorted);
    }

    [Fact]
    public void Mixing_keeps_every_element()
    {
        var list = Enumerable.Range(0, 50).ToList();
        list.Random();
        Assert.NotEqual(Enumerable.Range(0, 50), list);
        Assert.Equal(Enumerable.Range(0, 50), list.Order());
        Assert.Contains(new LinkedList<int>(list).GetRandom(), list);
        Assert.Equal(0, new List<int>().GetRandom());
    }

    [Fact]
    public void A_cursor_reads_on_and_then_gives_defaults()
    {
        // The cursor goes on where the last call stopped. "7" is converted to 7, then null, 2.5
        // and "x" become 9, 2 and 9, then comes 4, and past the end the fallback 1. A count of -1
        // takes all that is left.
        var cursor = ZMethodTool.GetNextElement(new object?[] { "7", null, 2.5f, "x", 4 }, out var first, 1);
        cursor = ZMethodTool.GetNextArray(cursor, out var next, 3, 9);
        cursor = ZMethodTool.GetNextElement(cursor, out var last, 1);
        cursor = ZMethodTool.GetNextElement(cursor, out var beyond, 1);
        Assert.Equal(7, first);
        Assert.Equal([9, 2, 9], next);
        Assert.Equal((4, 1), (last, beyond));
        ZMethodTool.GetNextArray(new[] { "1", "2" }, out var all, -1, 0f);
        Assert.Equal([1f, 2f], all);
    }
}
