namespace Keepfall.Game;

/// <summary>Named brackets around code to be measured. Without a profiler they do nothing.</summary>
public static class QelProfiler
{
    public static bool EnableProfilerSample { get; set; }

    public static void BeginSample(string name)
    {
    }

    public static void EndSample()
    {
    }
}
