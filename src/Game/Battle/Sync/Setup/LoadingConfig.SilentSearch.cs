using System.Collections;

namespace Keepfall.Game;

/// <summary>The search without a screen: no texts, no overlay and no time limit.</summary>
public static partial class LoadingConfig
{
    static Routine? matchTask_dontShow;

    /// <summary>Starts a silent search, replacing an earlier one.</summary>
    /// <param name="close">Called when the server refuses.</param>
    /// <param name="complete">Gets the room that was found.</param>
    /// <param name="inFight">Enters that room too.</param>
    public static void StartMatchTask_DontShow(string type, Action? close, Action<Hashtable>? complete, int retry, bool inFight) =>
        StopMatchTask_DontShow(type, cancelled =>
        {
            // Otherwise the earlier search has its match, and goes on.
            if (cancelled) matchTask_dontShow = VLaunch.instance?.StartRoutine(MatchTask_DontShow(type, close, complete, retry, inFight));
        });

    /// <param name="close">Gets false when the match is made already.</param>
    public static void StopMatchTask_DontShow(string type, Action<bool> close)
    {
        if (matchTask_dontShow is not { Running: true })
        {
            close(true);
            return;
        }
        CancelMatching(type, cancelled =>
        {
            if (cancelled)
            {
                matchTask_dontShow?.Stop();
                Log.Info("取消匹配成功");
            }
            close(cancelled);
        });
    }

    static IEnumerator MatchTask_DontShow(string type, Action? close, Action<Hashtable>? complete, int retry, bool inFight)
    {
        var request = AskForMatch(type, retry);
        yield return request;
        while (request.code == 0)
        {
            yield return request = VServer.current!.manager.Invok("CheckMatching");
            if (request is { code: 0, data: Hashtable { Count: > 0 } room })
            {
                complete?.Invoke(room);
                yield return null;
                if (inFight) EnterRoom(room, type, close ?? (static () => { }));
                yield break;
            }
            if (request.code == 0) yield return new WaitSeconds(1);
        }
        close?.Invoke();
    }
}
