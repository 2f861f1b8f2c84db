/*
 * Checks the text helpers: filling and cutting strings, reading numbers and parameters, packing
 * flags and masking banned words. Most are pure functions tried on small tables of input.
 * Parameter errors are thrown or logged depending on the method, and the banned words live in a
 * static set that its test fills and empties.
 */
using System.Globalization;

namespace Keepfall.Game.Tests;

public class StringToolTests : WorldTest
{
    /// <summary>
    /// A number without an argument, like {2}, stays as it is, and so does one with a format.
    /// Doubled braces are no escape as in string.Format: only the inner pair is replaced.
    /// </summary>
    [Theory]
    [InlineData("{1}{0}{2}", "ba{2}")]
    [InlineData("{0:F2} {{0}}", "{0:F2} {a}")]
    public void Placeholders_are_plain_numbers_in_braces(string text, string filled) => Assert.Equal(filled, text.QelFormat("a", "b"));

    /// <summary>
    /// The unit is chosen from the count before rounding, so one byte less than a megabyte shows as
    /// 1024.00KB.
    /// </summary>
    [Theory]
    [InlineData(1023, "1023B")]
    [InlineData(1536, "1.50KB")]
    [InlineData(1048575, "1024.00KB")]
    [InlineData(1048576, "1.00MB")]
    [InlineData(1073741824, "1.00GB")]
    public void Byte_counts_get_a_unit(int count, string text) => Assert.Equal(text, StringTool.FormatBytes(count));

    /// <summary>
    /// A Chinese character counts as two, a Latin letter as one. A name wider than 12 keeps less
    /// than 12 and gets two dots: 城堡英雄战abc is 13 wide and keeps the 11 of 城堡英雄战a.
    /// </summary>
    [Theory]
    [InlineData("abcdefghijkl", "abcdefghijkl")]
    [InlineData("abcdefghijklm", "abcdefghijk..")]
    [InlineData("城堡英雄战塔", "城堡英雄战塔")]
    [InlineData("城堡英雄战塔王", "城堡英雄战..")]
    [InlineData("城堡英雄战abc", "城堡英雄战a..")]
    public void Long_names_are_cut_by_their_width(string name, string shown) => Assert.Equal(shown, name.Limit(12));

    /// <summary>
    /// A pair goes only if the first bracket is closed by the last character; in (a)(b) it is
    /// closed earlier.
    /// </summary>
    [Theory]
    [InlineData("(a+b)", "a+b")]
    [InlineData("((a)(b))", "(a)(b)")]
    [InlineData("(a)(b)", "(a)(b)")]
    [InlineData("()", "")]
    [InlineData("(", "(")]
    [InlineData("(a", "(a")]
    public void Only_brackets_around_the_whole_text_go(string text, string inner) => Assert.Equal(inner, text.DelBrackets());

    [Fact]
    public void A_grid_of_flags_comes_back_from_its_text()
    {
        var cells = new bool[3, 3];
        cells[0, 0] = cells[1, 2] = cells[2, 2] = true;
        var text = cells.BoolArrayToString();
        // Cells are packed row by row, lowest bit first: [0, 0] is bit 0, [1, 2] is bit 5, and [2,
        // 2], the ninth cell, begins the second byte.
        Assert.Equal([0b100001, 1], Convert.FromBase64String(text));

        var read = new bool[4, 3];
        // Stale flags, one of them in a row that the text doesn't cover, show that reading clears
        // cells too.
        read[0, 1] = read[3, 2] = true;
        text.StringToBoolArray(read);
        Assert.Equal([true, false, false, false, false, true, false, false, true, false, false, false], read.Cast<bool>());
        "".StringToBoolArray(read);
        // An empty text leaves the grid as it was.
        Assert.True(read[0, 0]);
        Assert.Throws<FormatException>(() => "?".StringToBoolArray(read));
    }

    [Fact]
    public void Small_conversions()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", "".GetMD5());
        Assert.Equal("中x", @"\u4e2dx".ToGB2312());
        Assert.Equal("icon", "icon.png".QelTrimEnd(".png"));
        // A text that consists only of the ending is kept, so the result doesn't become empty.
        Assert.Equal(".png", ".png".QelTrimEnd(".png"));
        Assert.Equal(0, ((string?)null).ToInt());
        Assert.Throws<FormatException>(() => "1.5".ToInt());
    }

    [Fact]
    public void Names_of_assets_and_members_are_the_same_in_every_country()
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("tr");
        Assert.Equal("iconhit", "ICONHIT".MyToLower());
        Assert.Equal(5, EnumTool<DayOfWeek>.Instance.GetEnumStringIndex("friday"));
        CultureInfo.CurrentCulture = culture;
    }

    [Fact]
    public void A_missing_parameter_is_an_error_or_a_line_in_the_log()
    {
        string[] list = ["5", "x"];
        Assert.Equal("x", list.GetParamsString(1));
        Assert.Null(list.GetParamsString(2, canNull: true));
        // GetParamsString and GetParamsFloat throw, GetParamsInt logs and returns 0. The check
        // that Errors is empty shows that the throwing ones log nothing.
        Assert.Contains("index=2 :", Assert.Throws<FormatException>(() => list.GetParamsString(2)).Message);
        Assert.Equal(5, list.GetParamsFloat(0));
        Assert.Throws<FormatException>(() => list.GetParamsFloat(1));

        Assert.Equal(5, list.GetParamsInt(0));
        Assert.Empty(Errors);
        Assert.Equal(0, list.GetParamsInt(1));
        Assert.Equal(0, list.GetParamsInt(2));
        Assert.All(Errors, e => Assert.StartsWith("格式错误 index=", e));
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void Banned_words_are_found_and_masked()
    {
        PBTool.pbs.Clear();
        // The empty word would match any text if it were used; the False below shows that it
        // isn't. Up to three other characters may stand between the letters of a word.
        PBTool.pbs.UnionWith(["", "abc"]);
        Assert.True("x a b c".HasPB());
        Assert.True("a123bc".HasPB());
        Assert.False("a1234bc".HasPB());
        // A word written plainly becomes the given mask, one with characters in between a star for
        // each of its characters: a1bc gives four.
        Assert.Equal("** ****z", "abc a1bcz".ReplacePB("**"));
        // The plain abc goes first and leaves xa1bbc, whose last five characters are then starred.
        Assert.Equal("x*****", "xabca1bbc".ReplacePB(""));
        PBTool.pbs.Clear();
    }
}
