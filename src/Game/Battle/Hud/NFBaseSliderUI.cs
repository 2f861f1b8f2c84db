using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A bar over a unit. It shows one value of another, which functions give; for a while, others can put functions of their own in their
/// place, of which those on the highest layer count.
/// </summary>
public abstract class NFBaseSliderUI : Component
{
    readonly SortedDictionary<int, (Func<float> Max, Func<float> Current)> replaceDatas = [];
    Routine? runTask;

    [RunTime] public Func<float>? GetMaxValueFunc;
    [RunTime] public Func<float>? GetCurrentValueFunc;
    [RunTime] public Func<bool>? GetVisableFunc;
    [RunTime] public Func<float>? GetReplaceMaxValueFunc;
    [RunTime] public Func<float>? GetReplaceCurrentValueFunc;
    [RunTime] public bool replaceState;
    [RunTime] public bool inited;

    protected Canvas? canvas { get; private set; }

    protected NFUnit? nFUnit { get; private set; }

    /// <summary>Its unit can't be seen, so neither can it.</summary>
    [RunTime] public bool SubjectHidden { get; set; }

    public bool Visable => GetVisableFunc?.Invoke() ?? false;

    /// <summary>Binds the bar and lets it run.</summary>
    public virtual void Init(NFUnit? unit)
    {
        nFUnit = unit;
        runTask?.Stop();
        runTask = StartRoutine(RunTask());
        inited = true;
    }

    public virtual void SetCurrentFunc(Func<float> value) => GetCurrentValueFunc = value;

    public virtual void SetMaxFunc(Func<float> value) => GetMaxValueFunc = value;

    public virtual void SetVisable(Func<bool>? value) => GetVisableFunc = () => !SubjectHidden && (value?.Invoke() ?? true);

    public virtual void SetCanvas(Canvas value) => canvas = value;

    /// <summary>Something that only some bars understand.</summary>
    public virtual void SetData(object data) { }

    /// <summary>False when the layer has one already, or a function is missing.</summary>
    public bool AddReplace(int layer, Func<float>? max, Func<float>? current)
    {
        if (max is null || current is null || !replaceDatas.TryAdd(layer, (max, current))) return false;
        ResetReplaceFunc();
        return true;
    }

    public bool RemoveReplace(int layer)
    {
        if (!replaceDatas.Remove(layer)) return false;
        ResetReplaceFunc();
        return true;
    }

    public virtual void ResetReplaceFunc()
    {
        replaceState = replaceDatas.Count > 0;
        (GetReplaceMaxValueFunc, GetReplaceCurrentValueFunc) = replaceState ? replaceDatas.Last().Value : (null, null);
    }

    public virtual void MyDestroy()
    {
        runTask?.Stop();
        replaceDatas.Clear();
        ResetReplaceFunc();
        inited = false;
    }

    /// <summary>Shows the values, frame by frame.</summary>
    protected abstract IEnumerator RunTask();
}
