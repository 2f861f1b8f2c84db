using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Keepfall.Game;

/// <summary>Plays its steps one after another or all at once, as often as it says. Groups may hold groups.</summary>
public sealed class VEffectGroup : VEffectBase
{
    public enum RunType
    {
        Queue,
        Parallel,
    }

    public RunType runType;
    public List<VEffectBase> list = [];

    /// <summary>-1 goes on until it is stopped.</summary>
    public int loops = 1;
    public LoopKind loopType = LoopKind.Yoyo;

    /// <summary>Counts the runs. One that is no longer the latest starts no further step and ends as if all had been played.</summary>
    int latest;

    List<ValueTask>? spare;

    public override ValueTask Play() => Start(back: false);

    public override ValueTask PlayBack() => Start(back: true);

    public override void Stop()
    {
        latest++;
        foreach (var step in list) step.Stop();
    }

    /// <summary>The last first: of several steps that set the same, the earliest has the last word.</summary>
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

    /// <summary>A view that was closed takes its effects along.</summary>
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
            await PlayOnce(runType, run, back);
            // Steps that take no time would go round for ever within this frame.
            if (loops < 0 && Time.Frame == began) await Tween.Wait(0).Over();
            if (IsOver(run)) return;
            if (loopType == LoopKind.Yoyo) back = !back;
        }
    }

    ValueTask PlayOnce(RunType how, int run, bool back) => how switch
    {
        RunType.Queue => PlayInOrder(run, back),
        RunType.Parallel => PlayTogether(back),
        _ => throw new ArgumentOutOfRangeException(nameof(how), how, null),
    };

    [AsyncMethodBuilder(typeof(PoolingAsyncValueTaskMethodBuilder))]
    async ValueTask PlayInOrder(int run, bool back)
    {
        for (var i = 0; i < list.Count && !IsOver(run); i++) await Play(back ? list.Count - 1 - i : i, back);
    }

    /// <summary>Waits for all, also when one fails; then the first one's error counts.</summary>
    [AsyncMethodBuilder(typeof(PoolingAsyncValueTaskMethodBuilder))]
    async ValueTask PlayTogether(bool back)
    {
        // A run that was stopped may still hold the list.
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
