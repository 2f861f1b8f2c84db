using System.Diagnostics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Runs frames as fast as the CPU allows, but never ahead of the servers: they answer in real time, and the game's time-outs count frames.</summary>
sealed class VirtualClock
{
    const double Step = 1 / 60.0;

    /// <summary>Game time stands still for this long while an answer is due. After that it runs in real time, so that time-outs still come.</summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(5);

    readonly Stopwatch held = new();

    /// <summary>Slows down to real time, for what may come from outside unannounced.</summary>
    public bool RealTime { get; set; }

    static bool AnswerIsDue => Background.IsBusy || VServer.current is { manager.AwaitsReply: true } or { fightServer.AwaitsReply: true };

    static bool IsConnecting => VServer.current is { manager.IsConnecting: true } or { fightServer.IsConnecting: true };

    public void RunFrame()
    {
        if (AnswerIsDue) held.Start();
        else held.Reset();
        while (AnswerIsDue && held.Elapsed < LongestHold) Thread.Sleep(1);
        if (RealTime || IsConnecting || AnswerIsDue) Thread.Sleep(TimeSpan.FromSeconds(Step));
        World.RunFrame(Step);
    }
}
