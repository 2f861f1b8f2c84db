using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of all fight effects: started, stopped, and taken back by its owner when it raises its end event. By itself it never ends.</summary>
public class FightEffect : QelComponent
{
    /// <summary>Raised on every start, so that add-ons can reset a pooled instance.</summary>
    public event QelEvent? OnMyStart;

    /// <summary>The effect is over and may be used again.</summary>
    public event QelEvent<FightEffect>? OnMyDestroy;

    /// <summary>Started and neither stopped nor over. Holders test it before they stop an effect.</summary>
    public bool effectActive { get; private set; }

    public bool effectInverted { get; protected set; }

    public virtual void MyStart()
    {
        OnMyStart?.Invoke();
        effectActive = true;
        effectInverted = false;
    }

    /// <summary>Plays it backwards from its end.</summary>
    public virtual void MyStartInverted() => throw NotSupported();

    /// <summary>In seconds.</summary>
    public virtual float GetDuration() => throw NotSupported();

    public virtual void SetOrderLayer(int order) => throw NotSupported();

    public virtual void MyStop() => effectActive = false;

    /// <summary>Hides the first child for two frames, until its animation has its first pose.</summary>
    public void StartHidden() => StartRoutine(HiddenTask(Object.Child(0).Transform));

    public override string ToString() => $"{base.ToString()}   {Object?.Id}";

    protected void End()
    {
        effectActive = false;
        OnMyDestroy?.Invoke(this);
    }

    protected void SortAll(int order)
    {
        foreach (var visual in Object.FindAllBelow<Visual>(inactiveToo: true)) visual.Order = order;
    }

    static QelException NotSupported() => new("未实现");

    static IEnumerator HiddenTask(Transform child)
    {
        var scale = child.LocalScale;
        child.LocalScale = Vector3.Zero;
        yield return null;
        yield return null;
        child.LocalScale = scale;
    }
}
