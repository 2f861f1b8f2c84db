using System.Collections;

namespace Keepfall.Game;

/// <summary>The waiting mask over the whole screen, and waits for the player's data.</summary>
public sealed partial class ZUITool
{
    ZWaitingMask? _waitingMask;

    /// <summary>Covers the screen until as many closes came as opens.</summary>
    /// <param name="hiddenCycle">While this level is open, no spinner shows.</param>
    /// <param name="name">Closing needs the same one.</param>
    public void OpenWaitingMask(bool hiddenCycle = false, string? name = null)
    {
        ZWaitingMask.Open(hiddenCycle, name);
        _waitingMask = _waitingMask.Live() ?? Open<ZWaitingMask>();
        if (_waitingMask is { } mask) mask.Object.Active = true;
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

    /// <summary>Calls back once the player's data has all that the getters ask for, at once if it has. Until then an object can be hidden.</summary>
    public Routine WaitRequest(Action? callback, SceneObject? topUI, params Func<bool, object?>[] funcs) => StartRoutine(WaitTask(callback, topUI, funcs));

    /// <summary>The same under the waiting mask.</summary>
    public Routine WaitRequestMask(string maskName, Action? callback, SceneObject? topUI, params Func<bool, object?>[] funcs)
    {
        var mask = "ZUITool.WaitRequestMask." + maskName;
        OpenWaitingMask(name: mask);
        return WaitRequest(() =>
        {
            try
            {
                callback?.Invoke();
            }
            finally
            {
                CloseWaitingMask(mask);
            }
        }, topUI, funcs);
    }

    public static IEnumerator WaitTask(Action? callBack, SceneObject? go, params Func<bool, object?>[] funcs)
    {
        var missing = Array.FindAll(funcs, static get => get(true) is null);
        if (missing.Length > 0)
        {
            if (go.Live() is { } hidden) hidden.Active = false;
            foreach (var get in missing) yield return new WaitDatas(get, nameof(WaitTask));
            if (go.Live() is { } shown) shown.Active = true;
        }
        callBack?.Invoke();
    }

    void HideUnneededMask()
    {
        if (ZWaitingMask.OPEN_COUNT < 1 && _waitingMask.Live() is { } mask) mask.Object.Active = false;
    }
}
