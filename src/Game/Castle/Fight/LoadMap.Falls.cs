using System.Collections;

namespace Keepfall.Game;

/// <summary>Moves the pages that are falling, once per fixed step. <see cref="CheckMapFall"/> decides which ones fall.</summary>
public sealed partial class LoadMap
{
    /// <summary>In the order they were added. Each returns true when it is done.</summary>
    readonly List<Func<bool>> fallFuncs = [], runningFuncs = [];

    /// <summary>Raised after parts have fallen or were destroyed.</summary>
    public event QelEvent? OnMapFalled;

    internal static bool FightRuns => NFFight.current is { isStarted: true, fightEnd: false };

    public void AddFallFunc(Func<bool> step)
    {
        if (!fallFuncs.Contains(step)) fallFuncs.Add(step);
    }

    public void RemoveFallFunc(Func<bool> step) => fallFuncs.Remove(step);

    internal void RaiseMapFalled()
    {
        try
        {
            OnMapFalled?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }

    IEnumerator FallTask()
    {
        yield return null;
        while (FightRuns)
        {
            yield return null;
            // A landing may destroy a part, whose hooks add functions.
            runningFuncs.AddRange(fallFuncs);
            foreach (var step in runningFuncs)
                if (step()) fallFuncs.Remove(step);
            runningFuncs.Clear();
        }
    }
}
