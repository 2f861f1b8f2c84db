using System.Numerics;

namespace Keepfall.Game;

/// <summary>Events from the unit's logic to its view (animations), and notices between its trees and scripts.</summary>
public partial class NFUnit
{
    /// <summary>Arguments: animation, aim direction, loop, whether to stop other animations, speed.</summary>
    public event QelEvent<string, Vector3, bool, bool, float>? OnPlayAnim;

    /// <summary>Arguments: layer, animations in order, aim angle, whether the last one loops.</summary>
    public event QelEvent<int, string[], float, bool>? OnPlayAnimSequence;

    public event QelEvent<int>? OnClearAnimLayer;

    /// <summary>Plays a holding animation and returns a callback that ends it.</summary>
    public Func<string, bool, QelEvent?, bool, QelEvent?>? OnPlayStayAnim;

    /// <summary>Arguments: the animator parameter's name, type and value.</summary>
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

    /// <summary>Returns a callback that ends the animation; null when nothing plays.</summary>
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
