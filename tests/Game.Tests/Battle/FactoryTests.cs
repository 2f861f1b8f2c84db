/*
 * Checks how nodes are made from definitions: JSON values converted to typed fields, classes
 * looked up by name, and used nodes kept in a pool. NFAction.Create does the conversion for a
 * class named in an NFActionInfo, with Fields as the target, while QelCreater and NFExt.Actions
 * are called directly for lookup and reuse.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public class FactoryTests : BattleTest
{
    /// <summary>
    /// A null expectation means creation must fail. Halves round to the even number, so 2.5 gives 2
    /// and 3.5 gives 4. A quoted 7 is accepted as a number but a quoted 7.0 is not. A null list
    /// becomes an empty one, and surplus values are dropped: the third number of a place, the
    /// eleventh of a curve with five per key.
    /// </summary>
    [Theory]
    [InlineData("number", "2.5", 2)]
    [InlineData("number", "3.5", 4)]
    [InlineData("number", "\"7\"", 7)]
    [InlineData("number", "\"7.0\"", null)]
    [InlineData("number", "null", null)]
    [InlineData("flag", "\"TRUE\"", true)]
    [InlineData("flag", "1", true)]
    [InlineData("flag", "\"1\"", null)]
    [InlineData("fraction", "2", 2f)]
    [InlineData("text", "12", "12")]
    [InlineData("team", "1", TeamType.Right)]
    [InlineData("place", "[1, 2.5, 3]", "<1, 2.5>")]
    [InlineData("place", "[1]", null)]
    [InlineData("range", "{\"start\": 3}", "IntRange { Start = 3, Length = 0 }")]
    [InlineData("curve", "\"0,1,0,0,0,1,2,0,0,0,9\"", "0,1,0,0,0.33333334,0.33333334|1,2,0,0,0.33333334,0.33333334")]
    [InlineData("list", "[1, \"2\"]", "1 2")]
    [InlineData("list", "null", "")]
    [InlineData("teams", "[0, 2]", "Left Middle")]
    [InlineData("places", "[[0, 1.5, 2]]", "<0, 1.5, 2>")]
    public void Parameters_are_converted_to_their_fields(string name, string json, object? expected)
    {
        object? value = null;
        var error = Record.Exception(() => value = Make(name, json));
        // A string expectation is compared with the printed value, lists joined by blanks, because
        // attributes can't hold vectors or lists.
        if (expected is null) Assert.NotNull(error);
        else Assert.Equal(expected, expected is string ? value is IList list ? string.Join(' ', list.Cast<object>()) : $"{value}" : value);

        object? Make(string name, string json)
        {
            var info = new NFActionInfo { className = typeof(Fields).FullName, fieldNames = [name], fieldVals = [HashtableTool.JsonToObject(json)] };
            return typeof(Fields).GetField(name)!.GetValue(NFAction.Create(Unit, info, null!));
        }
    }

    [Fact]
    public void Objects_of_a_definition_share_its_parameters_but_no_lists()
    {
        // "unknown" matches no field and is passed over; "own" exists but lacks NFParam, so the 3
        // meant for it leaves its 5 in place.
        var info = new NFActionInfo { className = typeof(Fields).FullName, fieldNames = ["list", "unknown", "own"], fieldVals = [new object[] { 1 }, 2, 3] };
        var (one, two) = ((Fields)NFAction.Create(Unit, info, null!), (Fields)NFAction.Create(Unit, info, null!));
        one.list!.Add(2);
        Assert.Equal([1], two.list);
        Assert.Equal(5, two.own);
        // The raw values are gone from the definition after creation, so code that needs them must
        // read them earlier.
        Assert.Null(info.fieldVals);
    }

    /// <summary>
    /// A name that differs in case, the base class NFAction and null all fail as types that can't
    /// be loaded, while an existing class of the wrong kind fails at the cast.
    /// </summary>
    [Fact]
    public void Classes_are_found_by_their_exact_names_and_kinds()
    {
        Assert.NotSame(QelCreater.CreateAction("NFA_Entry"), QelCreater.CreateAction("NFA_Entry"));
        Assert.Throws<TypeLoadException>(() => QelCreater.CreateAction("nfa_entry"));
        Assert.Throws<TypeLoadException>(() => QelCreater.CreateAction("NFAction"));
        Assert.Throws<TypeLoadException>(() => QelCreater.CreateAction(null));
        Assert.Throws<InvalidCastException>(() => QelCreater.CreateAction("NFCL_CustomInt"));
        Assert.Throws<InvalidCastException>(() => QelCreater.CreateTransition("System.Object"));
    }

    [Fact]
    public void The_pool_gives_back_the_last_one_first_and_holds_none_twice()
    {
        var info = new NFActionInfo { className = "NFA_Empty" };
        var (one, two) = (NFExt.Actions.Take(info), NFExt.Actions.Take(info));
        Assert.True(NFExt.Actions.GiveBack(info, one));
        Assert.True(NFExt.Actions.GiveBack(info, two));
        // Returning a node that is already in the pool is refused; otherwise two later takers
        // would get the same object.
        Assert.False(NFExt.Actions.GiveBack(info, one));
        Assert.Same(two, NFExt.Actions.Take(info));
        Assert.Same(one, NFExt.Actions.Take(info));
        Assert.NotSame(one, NFExt.Actions.Take(info));
    }
}
