using System.Diagnostics;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Driving;

/// <summary>Runs frames as fast as the CPU allows, but never ahead of the servers: they answer in real time, and the game's time-outs count frames.</summary>
sealed class VirtualClock
{
    /// <summary>
    /// Game time stands still for this long while an answer is due, and while other threads work, which a busy machine may keep from it. After that it
    /// runs in real time, so that time-outs still come.
    /// </summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(5), LongestWork = TimeSpan.FromMinutes(1);

    readonly Stopwatch held = new(), paced = new(), frame = new();
    double pacedSeconds, outrun;

    /// <summary>Slows down to real time, for waits on something that a server may push at any moment.</summary>
    public bool RealTime { get; set; }

    /// <summary>The duels of the game's own servers, whose time passes with the frames; null when the servers run elsewhere.</summary>
    public DuelHall? Duels
    {
        get;
        set
        {
            field = value;
            field?.Speed = 0;
        }
    }

    /// <summary>
    /// The server whose clock keeps up with the frames, since it refuses fights that were shorter than its own time. Null leaves that clock to the script.
    /// </summary>
    public GameServer? Follower { get; set; }

    /// <summary>The driver keeps the frames in step with the fight server, so they wait only for the other servers' answers.</summary>
    public bool IsLed { get; set; }

    /// <summary>Of led clients. By default half as many as others have, since many run at a time; that is still more than the fight's steps.</summary>
    public double FrameRate { get; set; } = 30;

    /// <summary>Other clients play at the same time, so every frame takes as long as theirs.</summary>
    public bool IsShared { get; set; }

    /// <summary>Seconds a frame.</summary>
    double Step => 1 / (IsLed ? FrameRate : 60);

    static bool IsOnline => MatchSuperDialog.isMatching || VServer.current is { fightServer.closed: false };

    bool AnswerIsDue => Background.IsBusy || Any(static connection => connection.AwaitsReply);

    bool IsConnecting => Any(static connection => connection.IsConnecting);

    bool Any(Predicate<QelNetManager> isSo) => VServer.current is { } hub
        && (isSo(hub.manager) || isSo(hub.mainTalkServer!) || isSo(hub.talkServer!) || !IsLed && isSo(hub.fightServer));

    public void RunFrame()
    {
        if (IsShared || Duels is { HasBout: true } || Duels is null && IsOnline && !IsLed)
        {
            RunPacedFrame();
            return;
        }
        paced.Reset();
        pacedSeconds = 0;
        Duels?.Advance(Step);
        if (AnswerIsDue) held.Start();
        else held.Reset();
        while (AnswerIsDue && held.Elapsed < (Background.IsBusy ? LongestWork : LongestHold)) Thread.Sleep(1);
        if (RealTime || IsConnecting || AnswerIsDue) Thread.Sleep(TimeSpan.FromSeconds(Step));
        World.RunFrame(Step);
        if (Follower is not null) LetFollow(Follower);
    }

    void LetFollow(GameServer server)
    {
        // Often enough for the rules, which count in seconds; each time costs a transaction.
        const double Lag = 1;
        outrun += Math.Max(0, Step - frame.Elapsed.TotalSeconds);
        frame.Restart();
        if (outrun < Lag) return;
        server.Skip(TimeSpan.FromSeconds(outrun));
        GamePara.serverTimeDiff += outrun;
        outrun = 0;
    }

    /// <summary>Runs a frame in real time, like the other player and the server.</summary>
    void RunPacedFrame()
    {
        paced.Start();
        pacedSeconds += Step;
        Duels?.Advance(Step);
        var rest = TimeSpan.FromSeconds(pacedSeconds) - paced.Elapsed;
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        World.RunFrame(Step);
    }
}
