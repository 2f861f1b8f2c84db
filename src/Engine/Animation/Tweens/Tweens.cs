namespace Keepfall.Engine;

/// <summary>Moves all tweens once a frame, in the order they were made.</summary>
static class Tweens
{
    static readonly List<TweenJob> Running = [];

    public static Tween Run(TweenJob job)
    {
        job.Listed = true;
        Running.Add(job);
        return new(job);
    }

    public static void RunFrame()
    {
        // Callbacks may stop tweens, or create new ones that wait for the next frame.
        var end = Running.Count;
        var kept = 0;
        for (var i = 0; i < end; i++)
        {
            var job = Running[i];
            if (!job.Ended && !job.Grouped && job.MadeIn < Time.Frame) job.Step(job.Unscaled ? Time.ExactUnscaledDelta : Time.ExactDelta);
            if (job.Ended || job.Grouped) job.Unlist();
            else Running[kept++] = job;
        }
        Running.RemoveRange(kept, end - kept);
    }

    public static void Reset()
    {
        foreach (var job in Running.ToArray()) job.End(silently: true);
        foreach (var job in Running) job.Unlist();
        Running.Clear();
    }
}
