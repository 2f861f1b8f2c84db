using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>
/// The named effects of a view. All that can happen at once has happened when <see cref="Play"/> returns. An effect that is played
/// again starts anew; whoever waits for the earlier play goes on as if it had ended.
/// </summary>
public sealed class VEffectController : Component
{
    public List<VEffect> effects = [];

    /// <summary>For tasks and routines that wait for the end. Errors, an unknown name too, are the task's.</summary>
    public Task Play(string name) => Run(name, back: false).AsTask();

    /// <summary>From the end to the start, wherever an earlier play stopped.</summary>
    public Task PlayBack(string name) => Run(name, back: true).AsTask();

    /// <summary>For whoever doesn't wait: errors go to the log.</summary>
    public void PlayNoTask(string name) => Run(name, back: false).LetRun(this);

    /// <summary>Everything stays where it is.</summary>
    public void Stop(string name) => GetEffect(name).data.Stop();

    public void StopAll()
    {
        foreach (var effect in effects) effect.data.Stop();
    }

    public void ResetToStart(string name) => GetEffect(name).data.ResetToStart();

    public void ResetToEnd(string name) => GetEffect(name).data.ResetToEnd();

    public VEffect GetEffect(string name) => ViewRecord.Find(effects, name, this);

    [AsyncMethodBuilder(typeof(PoolingAsyncValueTaskMethodBuilder))]
    async ValueTask Run(string name, bool back)
    {
        var step = GetEffect(name).data;
        await (back ? step.PlayBack() : step.Play());
    }
}
