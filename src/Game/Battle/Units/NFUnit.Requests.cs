using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the logic of a unit asks of others: its view is to play animations, its trees are to know something.</summary>
public partial class NFUnit
{
    /// <summary>The animation, where it points, whether it repeats, whether others end with it, and how fast it plays.</summary>
    public event QelEvent<string, Vector3, bool, bool, float>? OnPlayAnim;

    /// <summary>The layer, the animations one after the other, where they point, and whether the last one repeats.</summary>
    public event QelEvent<int, string[], float, bool>? OnPlayAnimSequence;

    public event QelEvent<int>? OnClearAnimLayer;

    /// <summary>Plays an animation while the unit waits for something, and gives what ends it.</summary>
    public Func<string, bool, QelEvent?, bool, QelEvent?>? OnPlayStayAnim;

    /// <summary>The name of an animator's parameter, its kind and the value.</summary>
    public event QelEvent<string, NFA_Set3DAnimState.AnimType, object?>? OnSet3DAnimState;

    /// <summary>A tree of the unit has sent a notice to its scripts.</summary>
    public event QelEvent<string, NFActionTree>? OnNoticeEvent;

    public event QelEvent<string, object?>? OnNoticeToTreeEvent;

    public virtual void PlayAnim(string? action, Vector3 angle, bool isLoop, bool isStop, float playSpeed)
    {
        if (!action.IsNullOrEmpty()) RaisePlayAnim(action, angle, isLoop, isStop, playSpeed);
    }

    protected void RaisePlayAnim(string action, Vector3 angle, bool isLoop, bool isStop, float playSpeed) =>
        OnPlayAnim?.Invoke(action, angle, isLoop, isStop, playSpeed);

    public virtual void PlayAnimSequence(int layer, string[] actions, float angle, bool isLoop) => OnPlayAnimSequence?.Invoke(layer, actions, angle, isLoop);

    public virtual void ClearAnimLayer(int layer) => OnClearAnimLayer?.Invoke(layer);

    /// <summary>Null when nothing plays: then there is nothing to end either.</summary>
    public virtual QelEvent? PlayStayAnim(string? action, bool loop, bool isStop)
    {
        if (action.IsNullOrEmpty()) return null;
        try
        {
            return OnPlayStayAnim?.Invoke(action, loop, null, isStop);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
            return null;
        }
    }

    public virtual void Set3DAnimState(string key, NFA_Set3DAnimState.AnimType animType, object? value) => OnSet3DAnimState?.Invoke(key, animType, value);

    public void NoticeEvent(string name, NFActionTree tree) => OnNoticeEvent?.Invoke(name, tree);

    public void NoticeToTreeEvent(string key, object? data) => OnNoticeToTreeEvent?.Invoke(key, data);
}
