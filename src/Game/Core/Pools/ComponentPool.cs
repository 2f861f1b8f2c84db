namespace Keepfall.Game;

/// <summary>A pool of deactivated components, such as lightning segments. They are destroyed with the pool.</summary>
public abstract class ComponentPool<T> : Component where T : Component
{
    readonly Stack<T> pools = new();
    Func<T>? InitFunc;

    /// <summary>Sets the factory; call it from OnWake.</summary>
    protected virtual void Prepare(Func<T> InitFunc)
    {
        pools.Clear();
        this.InitFunc = InitFunc;
    }

    public void Push(T? t)
    {
        if (!t.IsLive()) return;
        t.Object.Active = false;
        pools.Push(t);
    }

    public T Pop()
    {
        while (pools.TryPop(out var t))
        {
            if (!t.IsLive()) continue;
            t.Object.Active = true;
            return t;
        }
        return InitFunc!();
    }

    protected override void OnDestroy()
    {
        foreach (var t in pools) t.Live()?.Object.Destroy();
        pools.Clear();
    }
}
