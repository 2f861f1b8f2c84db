/*
 * Exercises the variables of action trees: their configured first value, the conversion of values
 * that are set, and their reuse. A tree that stops gives its variables back to its definition, and
 * the next tree built from the same definition receives the same objects, so leftovers of the
 * earlier life must not show. Tests therefore build two or more trees from one NFTreeInfo and
 * compare what they read. Show turns values of different types into text that the inline data can
 * state.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public class CollecterTests : BattleTest
{
    /// <summary>The variables of two trees that run at the same time, and of one that gets the first one's parts later.</summary>
    [Theory]
    [InlineData("NFCL_CustomBool", "{\"val\": true}", "true", "false")]
    [InlineData("NFCL_CustomInt", "{\"val\": 5}", "5", "2.7", "2")]
    [InlineData("NFCL_CustomInt", "{}", "0", "\"3\"", "3")]
    [InlineData("NFCL_CustomFloat", "{\"val\": 0.5}", "0.5", "null", "0")]
    [InlineData("NFCL_CustomString", "{}", "", "\"a\"", "a")]
    [InlineData("NFCL_CustomTeamType", "{\"teamType\": 1}", "Right", "2", "Middle")]
    [InlineData("NFCL_CustomVector3", "{\"val\": [1, 2, 3]}", "<1, 2, 3>", "null", "<0, 0, 0>")]
    [InlineData("NFCL_CustomRangeInt", "{\"val\": {\"start\": 3}}", "IntRange { Start = 3, Length = 0 }", "null", "IntRange { Start = 0, Length = 0 }")]
    [InlineData("NFCL_CustomIntList", "{\"vals\": [1, 2]}", "[1 2]", "null", "none")]
    [InlineData("NFCL_CustomIntList", "{\"vals\": [1, 2], \"deep\": true}", "[1 2]", "null", "[]")]
    [InlineData("NFCL_CustomFloatList", "{\"vals\": [1, 2.5]}", "[1 2.5]", "null", "[]")]
    [InlineData("NFCL_CustomVector3List", "{\"vals\": [[1, 2, 3]]}", "[<1, 2, 3>]", "null", "[]")]
    [InlineData("NFCL_CustomUnit", "{}", "none", "null", "none")]
    [InlineData("NFCL_CustomUnitList", "{}", "[]", "null", "[]")]
    [InlineData("NFCL_CustomList", "{\"elementType\": \"float\"}", "[]", "null", "[]")]
    [InlineData("NFCL_CustomDic", "{\"keyType\": \"string\", \"valueType\": \"System.Collections.Generic.List<int>\"}", "[]", "null", "[]")]
    [InlineData("NFCL_CustomObj", "{\"elementType\": \"int\"}", "0", "\"7\"", "7")]
    [InlineData("NFCL_CustomObj", "{}", "none", "7", "7")]
    [InlineData("NFCL_BezierData", "{\"bezierData\": \"2,0,0,1,1,2,2,0,,3,4,0,0,0,0,2,5\"}", "scale 2: 0,0 3,4, long 5.0", "null", "none")]
    public void A_variable_begins_each_life_with_its_configured_value(string type, string parameters, string first, string set, string? then = null)
    {
        // Turns the JSON parameters into the two parallel lists, names and values, in which a
        // definition keeps the fields of a variable.
        var table = (Hashtable)HashtableTool.JsonToObject(parameters)!;
        HashtableTool.HtTo2List(table, out var names, out var values);
        var info = Define("");
        info.collecters!["v"] = new() { name = "v", className = type, fieldNames = names, fieldVals = values };

        // Both are built before either stops, so they cannot share a variable object.
        var (one, two) = (Build(info), Build(info));
        one.MyStart();
        Assert.Equal(first, Show(one.GetObjP("v")));
        (one.GetObjP("v") as IList)?.Clear();
        one.SetObjP("v", HashtableTool.JsonToObject(set));
        // A missing last argument means that the value reads back just as it was written.
        // Otherwise it states the conversion: for an int, 2.7 becomes 2, the text "3" becomes 3
        // and null becomes 0.
        Assert.Equal(then ?? set, Show(one.GetObjP("v")));
        // The list of the first tree was also emptied in place, so a list shared with the
        // configuration or the other tree would show up here as empty.
        Assert.Equal(first, Show(two.GetObjP("v")));
        one.MyStop();

        var later = Build(info);
        // The same object proves the reuse; the next line proves that it has returned to its
        // configured value.
        Assert.Same(one.collecters["v"], later.collecters["v"]);
        Assert.Equal(first, Show(later.GetObjP("v")));
    }

    [Fact]
    public void A_variable_for_any_object_keeps_the_type_of_its_first_value_for_one_life()
    {
        var info = Define("= v NFCL_CustomObj");
        var tree = Build(info);
        tree.MyStart();
        // The first value fixes the type as int, so the text "7" is converted to 7, while "far"
        // throws, logs an error and leaves the 7 in place.
        tree.SetP("v", 5);
        tree.SetObjP("v", "7");
        Assert.Equal(7, tree.GetObjP("v"));
        Assert.ThrowsAny<Exception>(() => tree.SetObjP("v", "far"));
        Assert.Contains("NFCL_CustomObj设置的值与类型不符:String--->Int32", Assert.Single(Errors));
        Assert.Equal(7, tree.GetObjP("v"));
        // CreateOrSetP is not bound to the type fixed before and puts a string in place of the
        // int.
        tree.CreateOrSetP<NFCL_CustomObj, object?>("v", "far");
        Assert.Equal("far", tree.GetObjP("v"));
        tree.MyStop();

        tree = Build(info);
        // A reused variable has forgotten the type of its last life, or a vector would be refused.
        tree.SetP("v", Vector2.One);
        Assert.Equal(Vector2.One, tree.GetObjP("v"));
    }

    [Fact]
    public void Random_numbers_are_the_same_for_all_variables_of_a_definition()
    {
        var info = Define("");
        info.collecters!["v"] =
            new() { name = "v", className = "NFCL_CustomRandomSeed", fieldNames = ["val"], fieldVals = [new Hashtable { ["seed"] = 3, ["max"] = 1000 }] };
        var (one, two) = (Build(info), Build(info));
        one.MyStart();
        var drawn = Draw(one);
        // The first tree has already drawn five numbers, yet the second gets the same five: the
        // seed is shared, the progress is not. A variable that is reused starts the sequence again
        // as well.
        Assert.Equal(drawn, Draw(two));
        one.MyStop();
        Assert.Equal(drawn, Draw(Build(info)));
        Assert.Contains("随机数没有种子:v", Assert.Throws<QelException>(() => Build("= v NFCL_CustomRandomSeed")).Message);

        static string Draw(NFActionTree tree) => string.Join(' ', Enumerable.Range(0, 5).Select(_ => tree.GetP<RandomSeed>("v")!.GetRandomI()));
    }

    [Fact]
    public void What_changes_a_status_counts_for_a_unit_s_value_that_asks_for_it()
    {
        // The added rate of 0.5 turns an attack of 4 into 4 × 1.5 = 6, but only for a variable
        // created with canSecondData. GetSecVal(true) gives the plain 4 in both cases.
        Unit.AddPRateAdd(NFUnit.StatusType.ATTACK, .5f);
        foreach (var (counts, expected) in new[] { (true, 6f), (false, 4f) })
        {
            var value = NFCollecterBase.Create<NFCL_CustomFloat>(Unit, "attack", canSecondData: counts);
            value.SetVal(4);
            Assert.Equal((expected, 4f), (value.GetSecVal(false), value.GetSecVal(true)));
            // No tree owns this variable, so the test has to give it back itself.
            NFExt.Collecters.GiveBack(value.info!, value);
        }
    }

    /// <summary>
    /// Writes bools in lower case to match the JSON literals of the inline data, and takes text
    /// before lists because a string is a sequence of characters.
    /// </summary>
    static string Show(object? value) => value switch
    {
        null => "none",
        string text => text,
        bool flag => flag ? "true" : "false",
        MyBezierLineStruct path =>
            $"scale {path.scale}: {string.Join(' ', path.points.Select(point => $"{point.X},{point.Y}"))}, long {path.indexToLengthDic[0]:0.0}",
        IEnumerable list => $"[{string.Join(' ', list.Cast<object>())}]",
        _ => $"{value}",
    };
}
