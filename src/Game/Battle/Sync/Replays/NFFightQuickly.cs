using System.Collections;

namespace Keepfall.Game;

/// <summary>Catches up on a fight already under way, by running its steps back to back.</summary>
public static class NFFightQuickly
{
    /// <summary>Seconds of events that a watcher leaves to be played in real time.</summary>
    const float WatchLead = 3;

    /// <summary>Seconds that a client's clock may be behind the server's frames.</summary>
    const float LongestFrameLag = 1;

    /// <summary>Fight time at which a catch-up stops, even if a faulty event claims to be later.</summary>
    const float Longest = 900;

    /// <summary>More unit ids than a client draws for each event of a fight.</summary>
    const int IdsPerEvent = 20;

    /// <summary>The fight events to catch up on, in the order in which the server got them.</summary>
    public static readonly List<Hashtable> saveDatas = [];

    /// <summary>The number of the next frame.</summary>
    public static int standaloneFrameCount;

    /// <summary>The events of the messages that the fight server has stored.</summary>
    public static IEnumerable<Hashtable> Unpack(IEnumerable messages) => messages.Cast<byte[]>().SelectMany(static bytes =>
    {
        const byte Values = 0;
        using var reader = new QelStreamReader(bytes);
        return (reader.ReadObject() as Hashtable)?[Values] is IList and [_, IList events] ? events.OfType<Hashtable>()
            : throw new InvalidDataException("A stored message holds no fight events.");
    });

    /// <summary>
    /// Takes over the messages that the server has stored; until the catch-up ends, events that arrive are added behind them. Null for a new fight.
    /// </summary>
    public static void SetSaveDatas(IEnumerable? datas)
    {
        saveDatas.Clear();
        standaloneFrameCount = 0;
        if (datas is null) return;
        saveDatas.AddRange(Unpack(datas));
        ZUserData.instance!.isQuickly = true;
    }

    public static IEnumerator StartQuickly()
    {
        Log.Info("StartQuickly=================================" + saveDatas.Count);
        // The fight is still starting.
        yield return null;
        Quickly(0);
        ZUserData.instance!.isQuickly = false;
        Log.Info($"EndQuickly============= standaloneFrameCount:{standaloneFrameCount}");
        if (ZUserData.instance.isWatch || NFFightSync.current is not { } relay || QelFixedUpdateManager.current is not { } clock) yield break;
        // The events end early if the other client was cut off. The server's next frame tells the time.
        var lastFrame = relay.frameCount;
        while (relay.frameCount == lastFrame) yield return null;
        while (QelFixedUpdateManager.time < Math.Min(relay.frameCount - LongestFrameLag, Longest)) clock.MyFixedUpdate();
    }

    public static void Quickly(int frameCount)
    {
        standaloneFrameCount = frameCount;
        if (saveDatas.Count == 0 || NFFightSync.current is not { } relay || QelFixedUpdateManager.current is not { } clock) return;
        // Trees draw ids while catching up and may use them afterwards. These must not be the ids of the run before the restart.
        NFUnit.SkipIDs(IdsPerEvent * saveDatas.Count);
        var until = ZUserData.instance is { isWatch: true } ? NFFightSync.TimeOf(saveDatas[^1]) - WatchLead : float.MaxValue;
        var nextFrame = QelFixedUpdateManager.time;
        foreach (var (index, ht) in saveDatas.Index())
        {
            var made = NFFightSync.TimeOf(ht);
            if (made > until)
            {
                Log.Info($"追帧完成,剩余:{saveDatas.Count - index}");
                foreach (var rest in saveDatas.Skip(index)) NFFightSave.current?.saveDatas.Enqueue(rest);
                return;
            }
            while (QelFixedUpdateManager.time < Math.Min(made, Longest))
            {
                if (QelFixedUpdateManager.time >= nextFrame)
                {
                    relay.ApplyFrame(standaloneFrameCount++);
                    nextFrame++;
                }
                clock.MyFixedUpdate();
            }
            relay.ReciveEvent(ht);
        }
    }
}
