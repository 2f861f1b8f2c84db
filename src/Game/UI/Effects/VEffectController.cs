using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>
/// The named effects of a view. Instant steps run before <see cref="Play"/> returns. Playing an effect again restarts it and completes the earlier
/// play's task.
/// </summary>
public sealed class VEffectController : Component
{
    public List<VEffect> effects = [];

    /// <summary>The task completes with the effect, and carries any error, including an unknown name.</summary>
    public Task Play(string name) => Run(name, back: false).AsTask();

    /// <summary>Plays from end to start, regardless of where an earlier play stopped.</summary>
    public Task PlayBack(string name) => Run(name, back: true).AsTask();

    /// <summary>Fire and forget; errors are logged.</summary>
    public void PlayNoTask(string name) => Run(name, back: false).LetRun(this);

    /// <summary>Leaves the current values.</summary>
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
