namespace Keepfall.Engine;

/// <summary>A pool of finished tween jobs.</summary>
static class Spare<T> where T : TweenJob, new()
{
    static readonly Stack<T> Jobs = [];

    public static T Take() => Jobs.TryPop(out var job) ? job : new T();

    public static void Put(T job) => Jobs.Push(job);
}
