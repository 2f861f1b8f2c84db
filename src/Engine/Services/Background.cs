namespace Keepfall.Engine;

/// <summary>Counts work on other threads that the game waits for. A headless run holds its virtual clock meanwhile, so that nothing times out.</summary>
public static class Background
{
    static int running;

    public static bool IsBusy => Volatile.Read(ref running) > 0;

    /// <summary>Marks work as running. Dispose of the token once the result is visible to the main thread.</summary>
    public static Work Begin()
    {
        Interlocked.Increment(ref running);
        return default;
    }

    public static Task<T> Run<T>(Func<T> job)
    {
        var work = Begin();
        var task = Task.Run(job);
        task.ContinueWith(_ => work.Dispose(), TaskScheduler.Default);
        return task;
    }

    public readonly struct Work : IDisposable
    {
        public void Dispose() => Interlocked.Decrement(ref running);
    }
}
