/*
 * Checks two observable or ordered collections, EventList and DList, in cases where they differ
 * from the standard ones.
 */
namespace Keepfall.Game.Tests;

public class ObservableTests
{
    [Fact]
    public void EventList_tells_of_a_remove_that_found_nothing()
    {
        EventList<int> list = [1, 2];
        var changes = 0;
        list.ListChangeHandle += () => changes++;

        Assert.False(list.Remove(3));
        // The handler runs even though nothing was removed. The set, the add and the RemoveAt that
        // follow bring the count to 4.
        Assert.Equal(1, changes);
        list[0] = 5;
        list.Add(6);
        list.RemoveAt(0);
        Assert.Equal(4, changes);
        Assert.Equal([2, 6], list);
    }

    [Fact]
    public void DList_keeps_keys_and_values_in_step_when_values_repeat()
    {
        var list = new DList<string, int>();
        list.Add("a", 1);
        list.Add("b", 2);
        list.Add("c", 1);

        // The value 1 also belongs to "a", so the entry must go by the key's place; searching for
        // the value would take the wrong one.
        list.Remove("c");

        Assert.Equal(["a", "b"], list.list);
        Assert.Equal([1, 2], list.valList);
        // Reading a missing key gives the default, while removing it throws.
        Assert.Equal(0, list["c"]);
        Assert.Throws<KeyNotFoundException>(() => list.Remove("c"));
    }
}
