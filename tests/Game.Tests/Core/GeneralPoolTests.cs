/*
 * Checks that GeneralPool holds an object at most once however often it is returned, since a
 * duplicate would be handed to two users at the same time.
 */
namespace Keepfall.Game.Tests;

public class GeneralPoolTests
{
    [Fact]
    public void An_object_returned_twice_is_handed_out_once()
    {
        var pool = new GeneralPool<List<int>>(len => new List<int>(len), list => { list.Clear(); return list; });
        var small = pool.Get(2);
        small.Add(1);

        pool.Set(small);
        pool.Set(small);
        pool.Set(null);

        // A waiting object is handed out whatever length is asked for; the length counts only when
        // a new one is made.
        Assert.Same(small, pool.Get(100));
        Assert.Empty(small);
        // A capacity of 100 proves that the list is new and the second return was ignored.
        Assert.Equal(100, pool.Get(100).Capacity);

        pool.Set(small);
        Assert.Same(small, pool.Get());
    }

    [Fact]
    public void Clearing_a_dictionary_takes_its_values_back()
    {
        var pool = new GeneralPool<object>(() => new object());
        object a = new(), b = new();
        // The same object stands under two keys, so three entries give back two objects.
        Dictionary<(byte, int), object> used = new() { [(1, 1)] = a, [(1, 2)] = b, [(1, 3)] = a };

        pool.ClearDict(used);

        Assert.Empty(used);
        Assert.Equal(2, pool.Count);
    }
}
