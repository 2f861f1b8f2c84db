using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public class TableReadTests
{
    static readonly DateTime Day = new(2031, 4, 5, 6, 7, 8);

    /// <summary>A stored value and what it gives where 7, the byte 7 and so on are the defaults.</summary>
    public static TheoryData<object?, object> Conversions => new()
    {
        { "12", 12 }, { " 12 ", 12 }, { "-12", -12 }, { "", 7 }, { " ", 7 }, { "1.5", 7 }, { "1,000", 7 }, { "0x1", 7 }, { "2147483648", 7 },
        { 2.5f, 2 }, { 3.5f, 4 }, { -2.5f, -2 }, { 3e9f, 7 }, { float.NaN, 7 }, { 2.5, 2 }, { true, 1 }, { 1L << 31, 7 }, { 5L, 5 }, { uint.MaxValue, 7 },
        { Array.Empty<object>(), 7 }, { DBNull.Value, 7 }, { null, 7 }, { new Hashtable(), 7 }, { Day, 7 }, { SampleRoad.Far, 300 },
        { 200, (byte)200 }, { 256, (byte)7 }, { -1, (byte)7 }, { 254.5f, (byte)254 }, { "255", (byte)255 }, { "256", (byte)7 },
        { (float)(1L << 62), 1L << 62 }, { 1e19f, 7L }, { "9223372036854775807", long.MaxValue }, { (short)-3, -3L },
        { "1.5", 1.5f }, { "-1,234.5", -1234.5f }, { "1e3", 1000f }, { "NaN", 7f }, { "1e99", 7f }, { 16777217, 16777216f }, { true, 1f }, { Day, 7f },
        { 0, false }, { -3, true }, { 0.1f, true }, { " TRUE ", true }, { "false", false }, { "1", false }, { "yes", false }, { SampleRoad.Right, true },
        { "", "" }, { 5, "5" }, { -5L, "-5" }, { 0.1f, "0.1" }, { 12345678f, "1.234568E+07" }, { 0.1, "0.1" }, { true, "True" }, { SampleRoad.Right, "Right" },
        { (SampleRoad)8, "8" }, { new Hashtable(), "def" }, { new byte[] { 1 }, "def" }, { Day, "04/05/2031 06:07:08" },
        { "2031-04-05 06:07:08", Day }, { "04/05/2031 06:07:08", Day }, { "soon", default(DateTime) }, { 5, default(DateTime) },
        { 7, SampleRoad.Right }, { "7", SampleRoad.Right }, { 99, (SampleRoad)99 }, { "Right", SampleRoad.Left }, { 7L, SampleRoad.Right },
    };

    [Theory, MemberData(nameof(Conversions), DisableDiscoveryEnumeration = true)]
    public void A_value_is_taken_as_the_asked_kind_or_the_default(object? stored, object expected)
    {
        var row = new Hashtable { ["x"] = stored };
        object? read = expected switch
        {
            int => row.GetVal("x", 7),
            byte => row.GetVal("x", (byte)7),
            long => row.GetVal("x", 7L),
            float => row.GetVal("x", 7f),
            bool => row.GetVal("x", false),
            string => row.GetVal("x", "def"),
            DateTime => row.GetVal("x", default(DateTime)),
            _ => row.GetVal("x", SampleRoad.Left),
        };

        Assert.Equal(expected, read);
    }

    [Fact]
    public void Collections_and_records_are_given_as_stored_and_never_converted()
    {
        var row = new Hashtable { ["texts"] = new[] { "a" }, ["none"] = Array.Empty<object>(), ["values"] = new object[] { new Hashtable() } };

        Assert.Same(row["texts"], row.GetVal<object[]>("texts"));
        Assert.Same(row["none"], row.GetVal<object[]>("none"));
        Assert.Null(row.GetVal<Hashtable[]>("values"));
        Assert.Same(row["values"], row.GetVal<object>("values"));
        Assert.Equal(Vector3.One, row.GetVal("values", Vector3.One));
    }

    [Fact]
    public void An_integer_key_also_finds_smaller_kinds_of_integer()
    {
        var message = new Hashtable { [(byte)3] = "byte", [300] = "int", [4] = null, [(byte)4] = "four" };

        Assert.Equal(["byte", "byte", "byte", "four"],
            new[] { message.GetVal((byte)3, ""), message.GetVal(3, ""), message.GetVal(3L, ""), message.GetVal(4, "") });
        Assert.Equal(["int", "", "", ""], new[] { message.GetVal(300L, ""), message.GetVal(259, ""), message.GetVal(-253, ""), message.GetVal("3", "") });
        Assert.Equal("def", HashtableTool.GetVal(null, "x", "def"));
        Assert.Throws<ArgumentNullException>(() => message.GetVal<string>((object)null!));

        Assert.Null(message.GetVal2(typeof(string), 4, "def"));
        Assert.Throws<InvalidCastException>(() => message.GetVal2(typeof(int), 4, 1));
        Assert.Equal("def", message.GetVal2(typeof(string), 5, "def"));
    }

    [Fact]
    public void Loose_values_and_run_time_types_follow_the_same_rules()
    {
        Assert.Equal((5, 7, 7), (HashtableTool.ConvertT("5", 7), HashtableTool.ConvertT("", 7), HashtableTool.ConvertT(null, 7)));
        Assert.Null(HashtableTool.ConvertT(null, "def"));

        Assert.Equal(5, HashtableTool.ChangeType("5", typeof(int)));
        Assert.Equal(7, HashtableTool.ChangeType("7", typeof(SampleRoad)));
        Assert.Equal(new List<float> { 1, 2.5f }, HashtableTool.ChangeType(new object[] { 1, "2.5" }, typeof(List<float>)));
        Assert.Null(HashtableTool.ChangeType(null, typeof(int)));
        Assert.Throws<InvalidCastException>(() => HashtableTool.ChangeType("", typeof(int)));
    }

    [Fact]
    public void Vectors_are_read_from_lists_of_numbers()
    {
        var row = new Hashtable { ["two"] = new object[] { 1f, 2 }, ["four"] = new List<float> { 1, 2, 3, 4 }, ["texts"] = new[] { "1", "2", "3" } };

        Assert.Equal(new Vector3(1, 2, 3), row.GetVector3("four", default));
        Assert.Equal(new Vector3(1, 2, 3), row.GetVector3("texts", default));
        Assert.Equal(new Vector2(1, 2), row.GetVal2(typeof(Vector2), "two", null));
        Assert.Equal(Vector2.One, row.GetVector2("none", Vector2.One));
        Assert.Throws<ArgumentOutOfRangeException>(() => row.GetVector3("two", default));
        Assert.Throws<KeyNotFoundException>(() => row.GetVal2(typeof(Vector3), "none", null));
    }

    [Fact]
    public void A_list_converts_the_elements_of_an_array_of_values()
    {
        var stored = new List<int> { 1 };

        Assert.Same(stored, HashtableTool.ToList<int>(stored));
        Assert.Equal([1, 2, 2], HashtableTool.ToList<int>(new object[] { 1, "2", 2.5f, Array.Empty<object>() }));
        Assert.Equal(["5", null], HashtableTool.ToList<string?>(new object?[] { 5, null }));
        Assert.Equal([1L], HashtableTool.ToList<long>(new long[] { 1 }));
        Assert.Empty(HashtableTool.ToList<int>(new List<long> { 1 }));
        Assert.Empty(HashtableTool.ToList<int>("1,2"));
        Assert.Throws<InvalidCastException>(() => HashtableTool.ToList<int>(new object?[] { null }));
        Assert.Equal("错误的类型转换:5", Assert.Throws<InvalidCastException>(() => HashtableTool.ToList<int>(5)).Message);
    }

    [Fact]
    public void A_list_of_a_run_time_type_takes_names_and_vectors_too()
    {
        Assert.Equal(new List<SampleRoad> { SampleRoad.Right, SampleRoad.Far }, HashtableTool.ToList(new object[] { "Right", 300 }, typeof(List<SampleRoad>)));
        Assert.Equal(new List<Vector2> { new(1, 2) }, HashtableTool.ToList(new object[] { new object[] { 1f, 2f } }, typeof(List<Vector2>)));
        Assert.Equal(new ArrayList { 1, "a" }, HashtableTool.ToList(new object[] { 1, "a" }, typeof(ArrayList)));
        Assert.Throws<InvalidCastException>(() => HashtableTool.ToList(new object[] { new object[] { 1, 2 } }, typeof(List<Vector2>)));
        Assert.Throws<ArgumentException>(() => HashtableTool.ToList(new object[] { "right" }, typeof(List<SampleRoad>)));
        Assert.Throws<InvalidCastException>(() => HashtableTool.ToList(new List<int>(), typeof(List<float>)));
    }

    [Fact]
    public void A_list_that_cant_be_converted_is_logged_with_its_table()
    {
        var row = new Hashtable { ["x"] = new object[] { "a" } };
        var lines = new List<string>();
        Log.Written += Keep;

        Assert.Throws<InvalidCastException>(() => row.GetValList<int>("x"));
        Assert.Throws<InvalidCastException>(() => row.GetVal2(typeof(List<int>), "x", null));
        Log.Written -= Keep;

        Assert.Equal(["Error Convert:Int32|x|" + HashtableTool.ToJson(row, 0), "Error Convert:List`1|x|" + HashtableTool.ToJson(row, 0)], lines);
        Assert.Equal([3], row.GetValList("y", new List<int> { 3 }));

        void Keep(string text, string stack, LogKind kind)
        {
            if (text.Contains("|x|", StringComparison.Ordinal))
                lines.Add(text);
        }
    }
}
