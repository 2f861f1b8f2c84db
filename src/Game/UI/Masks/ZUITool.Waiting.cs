using System.Collections;

namespace Keepfall.Game;

/// <summary>The waiting mask over the whole screen, and waits for the player's data.</summary>
public sealed partial class ZUITool
{
    /// <summary>Extra time that a data wait allows for a reload started elsewhere.</summary>
    const float ReloadSeconds = 2;

    ZWaitingMask? _waitingMask;

    /// <summary>Shows the waiting mask until every open has been matched by a close.</summary>
    /// <param name="hiddenCycle">While this level is open, no spinner shows.</param>
    /// <param name="name">Pass the same name to <see cref="CloseWaitingMask"/>.</param>
    public void OpenWaitingMask(bool hiddenCycle = false, string? name = null)
    {
        ZWaitingMask.Open(hiddenCycle, name);
        _waitingMask = _waitingMask.Live() ?? Open<ZWaitingMask>();
        if (_waitingMask is { } mask) Cover(mask.Object);
    }

    /// <summary>Lowers the mask by one level; a name that isn't open changes nothing.</summary>
    public void CloseWaitingMask(string? name = null)
    {
        ZWaitingMask.Close(name);
        HideUnneededMask();
    }

    public void CloseAllWaitingMask()
    {
        ZWaitingMask.CloseAll();
        HideUnneededMask();
    }

    public bool ContainWaitingMask(string name) => ZWaitingMask.Contains(name);

    /// <summary>Calls back once every getter returns data, at once if they all do. <paramref name="topUI"/> is hidden meanwhile.</summary>
    public Routine WaitRequest(Action? callback, SceneObject? topUI, params Func<bool, object?>[] funcs) => StartRoutine(WaitTask(callback, topUI, funcs));

    /// <summary><see cref="WaitRequest"/> under the waiting mask.</summary>
    public Routine WaitRequestMask(string maskName, Action? callback, SceneObject? topUI, params Func<bool, object?>[] funcs) =>
        StartRoutine(WaitMaskedTask("ZUITool.WaitRequestMask." + maskName, callback, topUI, funcs));

    /// <summary>Data still missing after the load is retried once; if that fails, a toast is shown and the callback is dropped.</summary>
    public static IEnumerator WaitTask(Action? callBack, SceneObject? go, params Func<bool, object?>[] funcs)
    {
        var missing = Array.FindAll(funcs, static get => get(true) is null);
        if (missing.Length > 0)
        {
            if (go.Live() is { } hidden) hidden.Active = false;
            var player = ZUserData.instance;
            var load = player?.loadDataTask;
            // A logout ends the wait as well: it drops the load.
            bool LoadIsOver() => player?.loadDataTask2Complete == true || player?.loadDataTask != load;
            yield return new WaitDatas(_ => AllThere() || LoadIsOver() ? missing : null, nameof(WaitTask));
            if (!AllThere() && player is not null) yield return player.RetryFailedLoads();
            for (var waited = 0f; !AllThere() && !IsOver(waited); waited += Time.Delta) yield return null;
            if (go.Live() is { } shown) shown.Active = true;
            if (player?.loadDataTask != load) yield break;
            if (!AllThere())
            {
                instance?.ShowMessage("数据加载失败，请稍后重试");
                yield break;
            }
        }
        callBack?.Invoke();

        bool AllThere() => Array.TrueForAll(missing, static get => get(true) is not null);

        // On a slow line the answer may still be on its way.
        static bool IsOver(float waited) =>
            waited >= ReloadSeconds && (waited >= QelNetManager.TIME_OUT || VServer.current is not { manager.AwaitsReply: true });
    }

    IEnumerator WaitMaskedTask(string mask, Action? callback, SceneObject? topUI, Func<bool, object?>[] funcs)
    {
        OpenWaitingMask(name: mask);
        var waiting = StartRoutine(WaitTask(callback, topUI, funcs));
        if (waiting.Running) yield return waiting;
        CloseWaitingMask(mask);
    }

    void HideUnneededMask()
    {
        if (ZWaitingMask.OPEN_COUNT < 1 && _waitingMask.Live() is { } mask) mask.Object.Active = false;
    }
}
