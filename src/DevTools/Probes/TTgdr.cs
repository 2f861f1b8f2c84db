/*
 * Holds independent probes, started from outside, that each try one thing, such as sorting, a
 * sorted set or the speed of overlap queries, and mostly log what came out. The parameterless
 * QuickSort feeds random numbers to the generic one. Only OnFrame runs by itself, and places a
 * short-lived effect at a left click.
 */
using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>Small experiments with the engine and the tools; the results go to the log.</summary>
public sealed class TTgdr : Component
{
    /// <summary>Plays wherever the mouse is pressed.</summary>
    public Template eff = null!;

    /// <summary>The font whose texts <see cref="SetText"/> changes.</summary>
    public string font = "title";

    /// <summary>Sorts the items from <paramref name="startIndex"/> to <paramref name="endIndex"/>, both included.</summary>
    public static void QuickSort<T>(T[] array, int startIndex, int endIndex, Comparison<T> ComperaFunc)
    {
        if (startIndex >= endIndex) return;
        var (i, j) = (startIndex, endIndex);
        var pivot = array[i];
        // The pivot sits at i while j moves and at j while i moves, so the scan from the right
        // must come first. With 2, 3, 1 the swaps give 1, 3, 2 and then 1, 2, 3; both indexes meet
        // at the pivot, which is then in its final place.
        while (i != j)
        {
            while (j != i && ComperaFunc(array[j], pivot) >= 0) j--;
            (array[i], array[j]) = (array[j], array[i]);
            while (i != j && ComperaFunc(array[i], pivot) <= 0) i++;
            (array[i], array[j]) = (array[j], array[i]);
        }
        QuickSort(array, startIndex, j - 1, ComperaFunc);
        QuickSort(array, j + 1, endIndex, ComperaFunc);
    }

    public void QuickSort()
    {
        int[] numbers = [.. Enumerable.Range(0, 100).Select(static _ => Rng.Range(0, 999))];
        Log.Info(HashtableTool.ToCompactJson(numbers));
        // Sorts a part only: the first number and those from index 21 on must be the same in both
        // log lines.
        QuickSort(numbers, 1, 20, static (a, b) => a.CompareTo(b));
        Log.Info(HashtableTool.ToCompactJson(numbers));
    }

    /// <summary>Gives all texts below in <see cref="font"/> their normal style, without outline and shadow.</summary>
    public void SetText()
    {
        foreach (var label in Object.FindAllBelow<Label>().Where(label => label.Font == font)) label.Outline = label.Shadow = Color.Clear;
    }

    public void PlayEffect() => Get<Particles>()?.Play();

    public void StopEffect() => Get<Particles>()?.Stop();

    /// <summary>Shows what a sorted set does when a key changes under it.</summary>
    public void TestSortedSet()
    {
        var set = new SortedSet<SortedElement>(Enumerable.Range(1, 4).Select(static key => new SortedElement(key)), SortedElement.sorted);
        var changed = set.Max!;
        changed.key = -1;
        set.Add(new(5));
        // The search compares the current key, -1, while the element still sits where its key 4
        // had put it. It can therefore miss the element, and the next Add may then insert it a
        // second time.
        set.Remove(changed);
        set.Add(changed);
        foreach (var element in set) Log.Info(element.name);
    }

    public void TestMemoryEncryption() => Log.Info($"{new IntPtr(1).ToInt32()}");

    public void TestByteString()
    {
        byte[] bytes = [.. Enumerable.Range(0, 26).Select(static _ => (byte)Rng.Range(0, 256))];
        var text = Convert.ToBase64String(bytes);
        Log.Info(string.Join(',', bytes));
        Log.Info(text);
        // Decoding must give the same numbers as the first line logged.
        Log.Info(string.Join(',', Convert.FromBase64String(text)));
    }

    public void TestRectCombin()
    {
        var area = Area.FromCorners(new(0, 0), new(1, 1));
        TrasformTool.Combin(ref area, Area.FromCorners(new(.5f, .5f), new(3.5f, 3.5f)));
        Log.Info($"{area}");
    }

    public void TestNameOf() => Log.Info("ArenaAction");

    /// <summary>Logs the milliseconds of 1000 overlap queries.</summary>
    public void TestCollide()
    {
        var filter = NFPhysic2D.GetMaskLayers(TeamType.Left, "1,1,1,1,1", "0,0,0,0,0", out _);
        var shape = Get<Shape>()!;
        // One buffer serves all queries and is made before the clock starts, so its allocation
        // isn't measured. With 1000 queries, 25 logged milliseconds mean 25 microseconds for each.
        var found = new Shape[300];
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < 1000; i++) Contacts.Of(shape, filter, found);
        Log.Info($"{watch.ElapsedMilliseconds}");
    }

    protected override void OnFrame()
    {
        if (!Pointer.WentDown(PointerButton.Left) || Camera.Main is not { } camera) return;
        var effect = eff.Create();
        effect.Transform.Position = camera.ScreenToWorld(Pointer.Position, depth: 10);
        effect.Destroy(2);
    }

    sealed class SortedElement(int key)
    {
        public static readonly Comparer<SortedElement> sorted = Comparer<SortedElement>.Create(static (a, b) => a.key.CompareTo(b.key));

        /// <summary>
        /// Fixed at construction, so the log still shows 4 for the element whose key became -1.
        /// </summary>
        public readonly string name = $"{key}";
        public int key = key;
    }
}
