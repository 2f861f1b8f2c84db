using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public class TableToolTests
{
    [Fact]
    public void Rows_are_kept_by_id_and_the_later_of_two_stays()
    {
        Hashtable first = new() { ["id"] = 1 }, second = new() { ["id"] = "1" }, third = new() { ["id"] = 2L };

        var rows = HashtableTool.ToDict2<int, Hashtable>(new object[] { first, second, third }, "id");

        Assert.Equal([1, 2], rows.Keys);
        Assert.Same(second, rows[1]);
        Assert.Empty(HashtableTool.ToDict2<int, Hashtable>(null, "id"));
        Assert.Throws<InvalidCastException>(() => HashtableTool.ToDict2<int, Hashtable>(first, "id"));
        Assert.Throws<InvalidCastException>(() => HashtableTool.ToDict2<int, Hashtable>(new object[] { 5 }, "id"));
    }

    [Fact]
    public void Tables_split_into_keys_and_values_and_arrays_become_tables()
    {
        HashtableTool.HtTo2List(new Hashtable { ["a"] = 1 }, out var keys, out var values);
        Assert.Equal(["a"], keys!);
        Assert.Equal([1], values!);
        HashtableTool.HtTo2List([], out keys, out values);
        Assert.True(keys is null && values is null);
        Assert.Throws<InvalidCastException>(() => HashtableTool.HtTo2List(new Hashtable { [(byte)1] = 1 }, out _, out _));

        Assert.Equivalent(new Hashtable { [0] = "a", [1] = null }, HashtableTool.ToHashtable(["a", null]), strict: true);
    }

    [Fact]
    public void Arrays_become_linked_lists_and_queues()
    {
        Assert.Equal(["a", null], HashtableTool.ArrayToLinkedList2<string?>(["a", null]));
        Assert.Equal("a", HashtableTool.ArrayToQueue<string>(["a", "b"]).Dequeue());
        Assert.Throws<InvalidCastException>(() => HashtableTool.ArrayToQueue<string>([1]));
        Assert.Empty(HashtableTool.ArrayToLinkedList<string>(null));

        var list = new LinkedList<string>(["a", "b"]);
        Assert.Equal("b", HashtableTool.RemoveGetNext(list, list.First!)!.Value);
        Assert.Null(HashtableTool.RemoveGetNext(list, list.First!));
        Assert.Empty(list);
    }

    [Fact]
    public void Shuffling_keeps_the_elements_and_reaches_every_order()
    {
        var orders = new HashSet<string>();
        for (var i = 0; i < 300; i++)
        {
            var list = new List<int> { 1, 2, 3 };
            HashtableTool.Shuffle(list);
            orders.Add(string.Join(",", list));
        }

        Assert.Equal(["1,2,3", "1,3,2", "2,1,3", "2,3,1", "3,1,2", "3,2,1"], orders.Order());
    }

    [Fact]
    public void Equality_is_that_of_kind_and_value()
    {
        Hashtable one = new() { ["a"] = 1 }, inner = new() { ["b"] = 2 };

        Assert.True(HashtableTool.IsSame(one, new Hashtable { ["a"] = 1 }));
        Assert.False(HashtableTool.IsSame(one, new Hashtable { ["a"] = 1L }));
        Assert.False(HashtableTool.IsSame(one, new Hashtable { ["b"] = 1 }));
        Assert.False(HashtableTool.IsSame(one, null));
        Assert.False(HashtableTool.IsSame(new Hashtable { ["a"] = null }, new Hashtable { ["b"] = null }));
        Assert.True(HashtableTool.IsSame(new Hashtable { ["x"] = inner }, new Hashtable { ["x"] = inner }));
        Assert.False(HashtableTool.IsSame(new Hashtable { ["x"] = inner }, new Hashtable { ["x"] = inner.Clone() }));
        Assert.True(HashtableTool.IsSame([one], [new Hashtable { ["a"] = 1 }]));
        Assert.False(HashtableTool.IsSame([one, inner], [inner, one]));
        Assert.True(HashtableTool.IsSame(new Dictionary<string, string?> { ["a"] = null }, new Dictionary<string, string?> { ["a"] = null }));
        Assert.False(HashtableTool.HasSame<string>([], []));
        Assert.True(HashtableTool.HasSame(["a", "b"], new HashSet<string> { "b" }));
    }

    [Fact]
    public void Cloned_lists_hold_tables_of_their_own()
    {
        var row = new Hashtable { ["x"] = new Hashtable() };

        var clone = Assert.Single(HashtableTool.Clone(new List<Hashtable> { row }));

        Assert.NotSame(row, clone);
        Assert.Same(row["x"], clone["x"]);
        Assert.Empty(HashtableTool.Clone<int>((List<int>?)null));
    }

    [Fact]
    public void Values_that_data_has_no_kind_for_are_stored_as_lists_and_numbers()
    {
        Assert.Equal(new List<float> { 1, 2, 3 }, HashtableTool.ToSerialize(new Vector3(1, 2, 3)));
        Assert.Equal(7, HashtableTool.ToSerialize(SampleRoad.Right));
        Assert.Equal("a", HashtableTool.ToSerialize("a"));
    }

    [Fact]
    public void A_released_table_is_handed_out_again_empty()
    {
        var table = HashtableTool.HtClone(new Hashtable { ["a"] = 1 });
        HashtableTool.Release(table);
        HashtableTool.Release(table);
        Assert.Single(table);

        var taken = Enumerable.Range(0, 50).Select(_ => HashtableTool.CreateHt(3)).ToList();

        Assert.Single(taken, table);
        Assert.All(taken, Assert.Empty);
    }
}
