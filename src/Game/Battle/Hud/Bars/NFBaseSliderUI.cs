using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A bar over a unit that reads its values from callbacks. Other code can temporarily replace them; the replacement on the highest layer wins.
/// </summary>
public abstract class NFBaseSliderUI : Component
{
    /// <summary>From a hero's feet to where he and the middle of a bar no longer meet.</summary>
    static readonly Vector3 heroReach = new(1.9f, 3, 0);

    /// <summary>World units from a unit to its bar, at most.</summary>
    const float LargestOffset = 3;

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

    /// <summary>True while the unit is hidden, which hides the bar too.</summary>
    [RunTime] public bool SubjectHidden { get; set; }

    public bool Visable => GetVisableFunc?.Invoke() ?? false;

    /// <summary>The index of a unit's sprites: 0 the player's hero, 1 an ally, 2 an opponent.</summary>
    public static int SideOf(NFUnit unit) =>
        unit == NFController.current?.role ? 0 : unit.team == (NFController.current?.role?.team ?? NFFight.current?.currentTeam) ? 1 : 2;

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

    /// <summary>Passes a message to the bar; bars ignore those that they don't know.</summary>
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

    /// <summary>A hero of the unit's side stands where the bar is.</summary>
    protected bool LiesAcrossHero()
    {
        if (canvas is null || nFUnit?.team is not { } team) return false;
        var place = nFUnit.Transform.Position;
        foreach (var hero in team.roles)
        {
            // Most bars are far away: their places on the canvas needn't be known.
            var way = place - hero.Transform.Position;
            if (MathF.Abs(way.X) > heroReach.X + LargestOffset || MathF.Abs(way.Y) > heroReach.Y + LargestOffset) continue;
            var bar = Transform.Position;
            var feet = TrasformTool.WorldPostionToCanvas(hero.Transform.Position, canvas);
            var reach = TrasformTool.WorldPostionToCanvas(hero.Transform.Position + heroReach, canvas) - feet;
            if (bar.Y > feet.Y && bar.Y < feet.Y + reach.Y && Math.Abs(bar.X - feet.X) < reach.X) return true;
        }
        return false;
    }

    protected static float Share(float value, float max) => value <= 0 ? 0 : value >= max ? 1 : value / max;

    /// <summary>The routine that updates the bar every frame.</summary>
    protected abstract IEnumerator RunTask();
}
