using System.Collections;

namespace Keepfall.Engine;

/// <summary>
/// A behaviour on a scene object. Its hooks run in this order: wake (once, inside the call that first makes it active),
/// enable (each time it becomes active), start (once, before its first frame), frame, motion, late frame, disable, destroy.
/// </summary>
public abstract class Component : EngineObject
{
    const Hooks EachFrame = Hooks.Frame | Hooks.Motion | Hooks.LateFrame;

    bool enabled = true;
    bool woken;
    bool started;
    Ties? ties;

    /// <summary>The object this component sits on. Set before any hook runs.</summary>
    public SceneObject Object { get; private set; } = null!;

    internal ComponentClass Class { get; private set; } = null!;

    public Transform Transform => Object.Transform;

    public string Name => Object.Name;

    /// <summary>The component's own switch; off, it gets no enable, start or frame hooks.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (value)
            {
                TryEnable();
                return;
            }
            TryDisable();
            Watcher?.SwitchedOff();
        }
    }

    /// <summary>Told when this component or its object is switched off or destroyed.</summary>
    public ISwitchWatcher? Watcher
    {
        get => ties?.Watcher;
        set => Ties.Watcher = value;
    }

    /// <summary>Head of the list of tweens that target this component, oldest first.</summary>
    internal TweenJob? Tweens
    {
        get => ties?.Tweens;
        set => Ties.Tweens = value;
    }

    /// <summary>Created on first use: most components never need it.</summary>
    internal Ties Ties => ties ??= new();

    /// <summary>True while enabled and on an object that is active in the scene.</summary>
    public bool Running { get; private set; }

    protected virtual void OnWake() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnFrame() { }
    /// <summary>For animations: runs after frame hooks, routines and tweens, and before late hooks.</summary>
    protected virtual void OnMotion() { }
    protected virtual void OnLateFrame() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    /// <summary>A child of this object was added, removed or moved among its siblings.</summary>
    protected virtual void OnChildrenChanged() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>
    /// Runs <paramref name="body"/> up to its first yield now and resumes it in later frames. It stops when the object is deactivated or destroyed.
    /// </summary>
    public Routine StartRoutine(IEnumerator body)
    {
        if (!Object.ActiveInScene)
        {
            Log.Error($"{Object.Path}: a routine can't start on an inactive object ({body.GetType().Name})");
            return Routine.Ended;
        }
        var routine = new Routine(this, body);
        (Ties.Routines ??= []).Add(routine);
        Routines.Start(routine);
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines()
    {
        if (ties?.Routines is not { } routines) return;
        for (var i = routines.Count - 1; i >= 0; i = Math.Min(i, routines.Count) - 1) routines[i].Stop();
    }

    internal void Forget(Routine routine) => ties?.Routines?.Remove(routine);

    /// <summary>Removes this component alone, at the end of the frame.</summary>
    public void Destroy() => World.DestroyLater(this, 0);

    public void DestroyNow()
    {
        if (Destroyed) return;
        Object.Remove(this);
        End();
    }

    public override string ToString() => $"{Object?.Path} ({GetType().Name})";

    internal void Attach(SceneObject owner, ComponentClass? known = null)
    {
        Object = owner;
        Class = known ?? ComponentClass.Of(GetType());
    }

    internal void ObjectActivated()
    {
        if (!woken)
        {
            woken = true;
            if ((Class.Hooks & Hooks.Wake) != 0) Guard(this, static c => c.OnWake());
        }
        TryEnable();
    }

    internal void ObjectDeactivated()
    {
        TryDisable();
        StopRoutines();
    }

    internal void End()
    {
        if (Destroyed) return;
        TryDisable();
        StopRoutines();
        if (woken && (Class.Hooks & Hooks.Destroy) != 0) Guard(this, static c => c.OnDestroy());
        Destroyed = true;
        Watcher?.SwitchedOff();
    }

    internal void ChildrenChanged()
    {
        if (woken && (Class.Hooks & Hooks.ChildrenChanged) != 0) Guard(this, static c => c.OnChildrenChanged());
    }

    internal void RunStart()
    {
        if (started || !Running) return;
        started = true;
        Guard(this, static c => c.OnStart());
    }

    internal void RunStep(Hooks hook)
    {
        try
        {
            if (hook == Hooks.Frame) OnFrame();
            else if (hook == Hooks.Motion) OnMotion();
            else OnLateFrame();
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }

    /// <summary>Called before the enable and disable hooks. Engine classes use it so that their subclasses can override those hooks freely.</summary>
    private protected virtual void RunningChanged() { }

    void TryEnable()
    {
        if (Running || !woken || !enabled || Destroyed || !Object.ActiveInScene) return;
        Running = true;
        RunningChanged();
        if (!started && (Class.Hooks & Hooks.Start) != 0) World.StartLater(this);
        if ((Class.Hooks & Hooks.Frame) != 0) World.FrameSteps.Add(this);
        if ((Class.Hooks & Hooks.Motion) != 0) World.MotionSteps.Add(this);
        if ((Class.Hooks & Hooks.LateFrame) != 0) World.LateSteps.Add(this);
        if ((Class.Hooks & Hooks.Enable) != 0) Guard(this, static c => c.OnEnable());
    }

    void TryDisable()
    {
        if (!Running) return;
        Running = false;
        RunningChanged();
        if ((Class.Hooks & EachFrame) != 0)
        {
            World.FrameSteps.Remove(this);
            World.MotionSteps.Remove(this);
            World.LateSteps.Remove(this);
        }
        if ((Class.Hooks & Hooks.Disable) != 0) Guard(this, static c => c.OnDisable());
    }

    static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception e)
        {
            Log.Error(component, e);
        }
    }
}
