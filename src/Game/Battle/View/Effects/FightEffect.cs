using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of all fight effects: started, stopped, and taken back by its owner when it raises its end event. By itself it never ends.</summary>
public class FightEffect : QelComponent, IHasLife
{
    readonly LifeScope lives = new();

    /// <summary>Raised on every start, so that add-ons can reset a pooled instance.</summary>
    public event QelEvent? OnMyStart;

    /// <summary>Raised when the effect has ended and may be reused.</summary>
    public event QelEvent<FightEffect>? OnMyDestroy;

    /// <summary>Started and neither stopped nor over.</summary>
    public bool effectActive => lives.Alive;

    /// <summary>The pool reuses ended effects: keep a reference with <c>Hold()</c>.</summary>
    public Lifetime Life => lives.Current;

    public bool effectInverted { get; protected set; }

    public virtual void MyStart()
    {
        OnMyStart?.Invoke();
        if (!effectActive) lives.Begin();
        effectInverted = false;
    }

    /// <summary>Plays it backwards from its end.</summary>
    public virtual void MyStartInverted() => throw NotSupported();

    /// <summary>In seconds.</summary>
    public virtual float GetDuration() => throw NotSupported();

    public virtual void SetOrderLayer(int order) => throw NotSupported();

    public virtual void MyStop() => lives.End();

    /// <summary>Hides the first child for two frames, until its animation has its first pose.</summary>
    public void StartHidden() => StartRoutine(HiddenTask(Object.Child(0).Transform));

    public override string ToString() => $"{base.ToString()}   {Object?.Id}";

    protected override void OnDestroy() => lives.End();

    protected void End()
    {
        lives.End();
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
