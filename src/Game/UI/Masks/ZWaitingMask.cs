namespace Keepfall.Game;

/// <summary>Blocks all input during a wait. It is reference-counted: each open adds a level, each close removes one, and it hides at zero.</summary>
public sealed class ZWaitingMask : Component
{
    /// <summary>Seconds until the spinner shows.</summary>
    const float HIDDEN_TIME = 20;

    /// <summary>The levels opened with <c>hiddenCycle</c>: while there are any, no spinner shows.</summary>
    static readonly HashSet<int> HIDDEN_SET = [];

    /// <summary>The names of the open levels. A name opened twice is listed twice.</summary>
    static readonly List<string> OPEN_NAMES = [];

    /// <summary>The spinner and its backdrop.</summary>
    public SceneObject loadingImg = null!;

    float waitTime;

    /// <summary>The open levels; below 0 after more closes than opens.</summary>
    public static int OPEN_COUNT { get; private set; }

    /// <summary>The names of the open levels, for diagnosis.</summary>
    public static IReadOnlyList<string> Names => OPEN_NAMES;

    public static bool Contains(string name) => OPEN_NAMES.Contains(name);

    public static void Open(bool hiddenCycle, string? name)
    {
        OPEN_COUNT = Math.Max(OPEN_COUNT, 0) + 1;
        if (hiddenCycle) HIDDEN_SET.Add(OPEN_COUNT);
        if (name is not null) OPEN_NAMES.Add(name);
    }

    /// <summary>Removes the top level, whoever opened it. Does nothing for a name that isn't open.</summary>
    public static void Close(string? name)
    {
        if (name is null || OPEN_NAMES.Remove(name)) HIDDEN_SET.Remove(OPEN_COUNT--);
    }

    public static void CloseAll()
    {
        OPEN_COUNT = 0;
        HIDDEN_SET.Clear();
        OPEN_NAMES.Clear();
    }

    protected override void OnEnable()
    {
        waitTime = 0;
        loadingImg.Active = false;
    }

    protected override void OnFrame()
    {
        waitTime += Time.Delta;
        if (waitTime > HIDDEN_TIME && HIDDEN_SET.Count == 0) loadingImg.Active = true;
    }
}
