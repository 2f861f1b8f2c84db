using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Keepfall.Game;

/// <summary>Plays its steps in sequence or in parallel, <see cref="loops"/> times. Groups can nest.</summary>
public sealed class VEffectGroup : VEffectBase
{
    public enum RunType
    {
        Queue,
        Parallel,
    }

    public RunType runType;
    public List<VEffectBase> list = [];

    /// <summary>-1 repeats until stopped.</summary>
    public int loops = 1;
    public LoopKind loopType = LoopKind.Yoyo;

    /// <summary>Id of the current run. A superseded run starts no further step and completes normally.</summary>
    int latest;

    List<ValueTask>? spare;

    public override ValueTask Play() => Start(back: false);

    public override ValueTask PlayBack() => Start(back: true);

    public override void Stop()
    {
        latest++;
        foreach (var step in list) step.Stop();
    }

    /// <summary>In reverse, so that the earliest step wins where several set the same value.</summary>
    public override void ResetToStart()
    {
        for (var i = list.Count - 1; i >= 0; i--) list[i].ResetToStart();
    }

    public override void ResetToEnd()
    {
        foreach (var step in list) step.ResetToEnd();
    }

    public override void GetStartValue()
    {
        foreach (var step in list) step.GetStartValue();
    }

    public override void GetEndValue()
    {
        foreach (var step in list) step.GetEndValue();
    }

    public override string GetName() => "动效组 " + (runType == RunType.Parallel ? "同时执行" : "顺序执行");

    ValueTask Start(bool back)
    {
        Stop();
        return Run(latest, back);
    }

    /// <summary>A run also ends when its view is destroyed.</summary>
    bool IsOver(int run) => run != latest || Destroyed;

    [AsyncMethodBuilder(typeof(PoolingAsyncValueTaskMethodBuilder))]
    async ValueTask Run(int run, bool fromEnd)
    {
        var back = fromEnd;
        for (var pass = 0; loops < 0 || pass < loops; pass++)
        {
            if (pass == 0 || loopType == LoopKind.Restart)
            {
                if (fromEnd) ResetToEnd();
                else ResetToStart();
            }
            var began = Time.Frame;
            await PlayOnce(run, back);
            // Endless loops of instant steps would hang the frame.
            if (loops < 0 && Time.Frame == began) await Tween.Wait(0).Over();
            if (IsOver(run)) return;
            if (loopType == LoopKind.Yoyo) back = !back;
        }
    }

    ValueTask PlayOnce(int run, bool back) => runType switch
    {
        RunType.Queue => PlayInOrder(run, back),
        RunType.Parallel => PlayTogether(back),
        _ => throw new InvalidOperationException($"{Object.Path}: unknown run type {runType}"),
    };

    [AsyncMethodBuilder(typeof(PoolingAsyncValueTaskMethodBuilder))]
    async ValueTask PlayInOrder(int run, bool back)
    {
        for (var i = 0; i < list.Count && !IsOver(run); i++) await Play(back ? list.Count - 1 - i : i, back);
    }

    /// <summary>Waits for all steps, even if one fails; then rethrows the first error.</summary>
    [AsyncMethodBuilder(typeof(PoolingAsyncValueTaskMethodBuilder))]
    async ValueTask PlayTogether(bool back)
    {
        // A stopped run may still use the list.
        var playing = spare ?? [];
        spare = null;
        ExceptionDispatchInfo? failure = null;
        try
        {
#pragma warning disable CA2012 // Each is awaited once, below.
            for (var i = 0; i < list.Count; i++) playing.Add(Play(i, back));
#pragma warning restore CA2012
            foreach (var step in playing)
            {
                try
                {
                    await step;
                }
                catch (Exception e)
                {
                    failure ??= ExceptionDispatchInfo.Capture(e);
                }
            }
        }
        finally
        {
            playing.Clear();
            spare = playing;
        }
        failure?.Throw();
    }

    ValueTask Play(int step, bool back) => back ? list[step].PlayBack() : list[step].Play();
}
