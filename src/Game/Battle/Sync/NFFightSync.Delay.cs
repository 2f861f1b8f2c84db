using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>How long the fight server takes to answer, for developers.</summary>
public sealed partial class NFFightSync
{
    int answers;

    /// <summary>Round trips in ms: the last one, their mean and the longest. All are 0 before the first answer.</summary>
    [RunTime] public float lasTime, avgTime, maxTime;

    /// <summary>Sends one probe. A fight without a server sends none.</summary>
    public void MeasureDelay()
    {
        if (VServer.current?.fightServer is not { closed: false } server) return;
        var sent = Stopwatch.GetTimestamp();
        server.Call(QelNetManager.Probe, (code, _) =>
        {
            if (code != 0) return;
            lasTime = (float)Stopwatch.GetElapsedTime(sent).TotalMilliseconds;
            avgTime += (lasTime - avgTime) / ++answers;
            maxTime = MathF.Max(maxTime, lasTime);
        });
    }
}
