/*
 * Checks HashtableTool, which turns JSON into plain tables and records, values into compact JSON
 * or an indented text for the log, and type names into types. Input that cannot be used mostly
 * gives null, sometimes with a line in the log, so the tests look at the result and the log
 * together. The log texts are compared character by character, with line endings made equal first.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public class JsonTests
{
    [Fact]
    public void A_document_becomes_plain_values()
    {
        // Only a number without fraction or exponent becomes an int, so 1e2 is read as the float
        // 100. The strict comparison would also fail on an additional key.
        var read = HashtableTool.JsonToHashtable("""{"a":1,"b":1.5,"c":[true,"x",null,-2147483648],"d":{},"e":1e2}""");

        Assert.Equivalent(
            new Hashtable { ["a"] = 1, ["b"] = 1.5f, ["c"] = new object?[] { true, "x", null, int.MinValue }, ["d"] = new Hashtable(), ["e"] = 100f },
            read, strict: true);
    }

    /// <summary>
    /// 2147483648 is one more than an int can hold and is refused rather than widened. The second
    /// document is valid JSON, but its root is an array.
    /// </summary>
    [Theory]
    [InlineData("""{"a":[2147483648]}""", "未处理的类型:2147483648")]
    [InlineData("[1]", "InvalidCastException")]
    [InlineData("""{"a":1""", "JsonReaderException")]
    public void A_document_that_is_no_table_is_logged(string json, string error)
    {
        var lines = new List<string>();
        // The event is static, so the handler comes off again before the lines are searched and
        // nothing is added meanwhile.
        Log.Written += Keep;
        Assert.Null(HashtableTool.JsonToHashtable(json));
        Log.Written -= Keep;

        Assert.Contains(lines, line => line.Contains(error, StringComparison.Ordinal));

        void Keep(string text, string stack, LogKind kind)
        {
            lock (lines)
                lines.Add(text);
        }
    }

    [Fact]
    public void A_list_of_tables_leaves_out_everything_else()
    {
        // An array gives its tables in order and an object gives those among its values, whose
        // keys are lost. In both the 5 is skipped, while a 5 as the whole document gives null.
        Assert.Equal([1, 2], HashtableTool.JsonToListHt("""[{"id":1},5,{"id":2}]""")!.Select(row => row.GetVal<int>("id")));
        Assert.Equal([3], HashtableTool.JsonToListHt("""{"x":{"id":3},"y":5}""")!.Select(row => row.GetVal<int>("id")));
        Assert.Null(HashtableTool.JsonToListHt("5"));
    }

    [Fact]
    public void Values_become_compact_json()
    {
        // DBNull is written as null, a byte key as a quoted number, and characters beyond ASCII
        // stay as they are instead of being escaped.
        Assert.Equal("""[{"名":[1.5,null,true]},{"3":"x"}]""", HashtableTool.ToCompactJson(
            new object[] { new Hashtable { ["名"] = new object?[] { 1.5f, DBNull.Value, true } }, new Hashtable { [(byte)3] = "x" } }));
        var record = HashtableTool.JsonToObj<SampleRecord>("""{"id":4,"rate":0.1,"steps":[1]}""")!;
        Assert.Equal((4, 0.1f, 1), (record.id, record.rate, record.steps!.Count));
    }

    /// <summary>
    /// The columns are the value, its plain text and its text with types. An array names its type
    /// even in the plain text, unless it is empty. A queue, unlike an array, has a comma after its
    /// last element and an empty line, and a nested table is followed by an empty line too.
    /// </summary>
    public static TheoryData<object?, string, string> LogTexts => new()
    {
        { null, "null", "null" },
        { "x", "\"x\"", "(string)\"x\"" },
        { 1.5f, "1.5", "(System.Single)1.5" },
        { new Hashtable(), "{\n}\n", "(Hashtable){\n}\n" },
        { new Hashtable { ["a"] = 1 }, "{\n    \"a\":1\n}\n", "(Hashtable){\n    (string)\"a\":(System.Int32)1\n}\n" },
        { new Hashtable { [1] = new Hashtable { [2] = true } }, "{\n    1:    {\n        2:True\n    }\n\n}\n",
            "(Hashtable){\n    (System.Int32)1:    (Hashtable){\n        (System.Int32)2:(System.Boolean)True\n    }\n\n}\n" },
        { new Dictionary<int, int> { [1] = 2, [3] = 4 }, "{\n    1:2\n    3:4\n}\n",
            "(System.Collections.Generic.Dictionary`2[System.Int32,System.Int32]){\n    (System.Int32)1:(System.Int32)2\n    (System.Int32)3:(System.Int32)4\n}\n" },
        { Array.Empty<int>(), "[]", "[]" },
        { new[] { 1, 2 }, "(System.Int32[])[\n    1,\n    2\n]\n", "(System.Int32[])[\n    (System.Int32)1,\n    (System.Int32)2\n]\n" },
        { new Queue<int>([1]), "[\n    1,\n\n]\n", "(System.Collections.Generic.Queue`1[System.Int32])[\n    (System.Int32)1,\n\n]\n" },
    };

    [Theory, MemberData(nameof(LogTexts), DisableDiscoveryEnumeration = true)]
    public void Values_have_a_text_for_the_log(object? value, string text, string withTypes)
    {
        Assert.Equal(text, HashtableTool.ToJson(value, 0).ReplaceLineEndings("\n"));
        Assert.Equal(withTypes, HashtableTool.ToJsonWithType(value, 0).ReplaceLineEndings("\n"));
    }

    [Fact]
    public void The_log_text_of_a_table_that_holds_itself_ends()
    {
        var table = new Hashtable();
        table["self"] = table;

        // The ellipsis shows that the walk was cut off; without a limit it would recurse until the
        // stack ran out.
        Assert.Contains("…", HashtableTool.ToJson(table, 0), StringComparison.Ordinal);
    }

    [Fact]
    public void Type_names_of_data_are_resolved()
    {
        // A C# keyword, a bare name and a full name with namespace all have to lead to the same
        // kind of result.
        Assert.Equal(
            [typeof(float), typeof(Vector3), typeof(Vector3), typeof(Component), typeof(QelStreamReader), typeof(QelStreamReader), typeof(int)],
            new[] { "float", "Vector3", "System.Numerics.Vector3", "Component", "QelStreamReader", "Keepfall.Game.QelStreamReader", "System.Int32" }
                .Select(HashtableTool.StringToType));
        Assert.Equal(typeof(Dictionary<string, Vector2>), HashtableTool.StringToType("System.Collections.Generic.Dictionary<System.String,Vector2>"));
        // An unknown name gives null when it stands alone, but throws when it is an argument of a
        // generic type.
        Assert.Null(HashtableTool.StringToType("Nothing"));
        Assert.Null(HashtableTool.StringToType("System.Collections.Generic.List`1[[Some.Type, Some.Assembly]]"));
        Assert.Throws<KeyNotFoundException>(() => HashtableTool.StringToType("System.Collections.Generic.Dictionary<int, Nothing>"));
    }

    [Fact]
    public void Bases_built_from_a_generic_definition_are_found_up_to_a_stop()
    {
        Assert.Equal([typeof(int)], HashtableTool.GetSubGenericType(typeof(Numbers), typeof(List<>), null)!);
        // The type asked about is compared even when it is the stop itself. On the way up from
        // Numbers, however, the base List<int> is the stop and ends the search before it is
        // compared.
        Assert.True(HashtableTool.IsSubGenericType(typeof(List<int>), typeof(List<>), typeof(List<int>)));
        Assert.False(HashtableTool.IsSubGenericType(typeof(Numbers), typeof(List<>), typeof(List<int>)));
        Assert.False(HashtableTool.IsSubGenericType(null, typeof(List<>), null));
    }

    sealed class Numbers : List<int>;
}
