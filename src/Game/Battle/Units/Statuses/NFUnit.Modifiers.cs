using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Temporary status modifiers: overrides replace the row's value, bonuses and reductions scale it.</summary>
public partial class NFUnit
{
    public const string PostFix_Conver = "_Conver";
    public const string PostFix_Rate_Add = "_rateAdd";
    public const string PostFix_Rate_Diff = "_rateDiff";

    /// <summary>Modifiers by status key.</summary>
    readonly Dictionary<string, StatusModifiers> secVals = [];

    [RunTime] public StatusVal statusVal = null!;

    /// <summary>Raised when a modifier is added or removed.</summary>
    public event QelEvent<StatusType>? buffChange;

    /// <summary>Adds an override. Among numbers the largest wins, otherwise the latest.</summary>
    public void AddPConver<T>(StatusType t, T val) => AddPConver(t, StatusKind.Of(t).Key, val);

    public void AddPConver<T>(StatusType t, string key, T val)
    {
        if (val is null) throw new QelException("添加Status的值不能为Null");
        if (t == StatusType.FELL && GetStatusP<bool>(StatusType.IGNOREFELL))
        {
            ShowTitleAtUnitHeart("免疫倒地", default);
            return;
        }
        AddSecVal(key, PostFix_Conver, val);
        OverridesChanged(t, key);
    }

    /// <inheritdoc cref="AddPConver{T}(StatusType, T)"/>
    public void AddPConver(StatusType t, object? val)
    {
        switch (val)
        {
            case float number: AddPConver(t, number); break;
            case int number: AddPConver(t, number); break;
            case bool state: AddPConver(t, state); break;
            case string text: AddPConver(t, text); break;
        }
    }

    public void RemovePConver<T>(StatusType t, T val)
    {
        if (val is null) throw new QelException("移除Status的值不能为Null");
        var key = StatusKind.Of(t).Key;
        RemoveSecVal(key, PostFix_Conver, val);
        OverridesChanged(t, key);
    }

    public void RemovePConver(StatusType t, object? val)
    {
        switch (val)
        {
            case float number: RemovePConver(t, number); break;
            case int number: RemovePConver(t, number); break;
            case bool state: RemovePConver(t, state); break;
            case string text: RemovePConver(t, text); break;
        }
    }

    /// <summary>Adds a bonus; 0.2 means +20 %.</summary>
    public void AddPRateAdd(StatusType t, float val) => ChangeRate(t, PostFix_Rate_Add, val, add: true);

    public void RemovePRateAdd(StatusType t, float val) => ChangeRate(t, PostFix_Rate_Add, val, add: false);

    /// <summary>Adds a reduction; 0.2 means -20 %.</summary>
    public void AddPRateDiff(StatusType t, float val) => ChangeRate(t, PostFix_Rate_Diff, val, add: true);

    public void RemovePRateDiff(StatusType t, float val) => ChangeRate(t, PostFix_Rate_Diff, val, add: false);

    /// <summary>The unit's own list, not a copy; null when there is none of that kind.</summary>
    public List<T>? GetSecVal<T>(string key, string section) => secVals.GetValueOrDefault(key)?[section] as List<T>;

    public void AddSecVal<T>(string key, string section, T val)
    {
        if (!secVals.TryGetValue(key, out var modifiers)) secVals[key] = modifiers = new();
        ((List<T>)(modifiers[section] ?? (modifiers.Overrides = new List<T>()))).Add(val);
    }

    public void RemoveSecVal<T>(string key, string section, T val) => ((List<T>?)secVals.GetValueOrDefault(key)?[section])?.Remove(val);

    /// <summary>Recomputes the cached value of a status.</summary>
    public void ReSetSecVal(StatusType t) => statusVal.SetSecVal(t, info, this);

    /// <summary>Applies the current modifiers to a value. Keys that aren't statuses are left unchanged.</summary>
    /// <param name="ignoreMinValue">Ignores the status's lower limit on reductions.</param>
    public T CalculateSecVal<T>(T val, string key, bool ignoreMinValue)
    {
        if (!secVals.TryGetValue(key, out var modifiers) || StatusKind.Find(key) is not { } kind) return val;
        if (modifiers.Overrides is List<T> { Count: > 0 } overrides) val = PropertyNumber.Is<T>() ? Largest(overrides) : overrides[^1];
        if (!PropertyNumber.Is<T>() || modifiers is { Bonuses.Count: 0, Reductions.Count: 0 }) return val;
        var number = Rated((float)PropertyNumber.From(val), kind, modifiers, ignoreMinValue);
        return typeof(T) == typeof(float) ? Unsafe.BitCast<float, T>(number) : PropertyNumber.ToChecked<T>(MathF.Round(number));
    }

    /// <summary>Subclass hook, called with the status key after its overrides change.</summary>
    public virtual void PConverChanged(string key) => __PConverChanged__NFUNIT(key);

    /// <summary>Subclass hook, called with the status key after its bonuses or reductions change.</summary>
    public virtual void PRateChanged(string key) { }

    static float Rated(float val, StatusKind kind, StatusModifiers modifiers, bool ignoreMinValue)
    {
        if (modifiers.Bonuses.Count > 0)
        {
            var raised = 1 + Sum(modifiers.Bonuses);
            val *= kind.MostRate is { } most ? MathF.Min(most, raised) : MathF.Max(1, raised);
        }
        if (modifiers.Reductions.Count > 0)
        {
            var left = 1 - Sum(modifiers.Reductions);
            val *= MathF.Max(0, !ignoreMinValue && kind.LeastRate is { } least ? MathF.Max(least, left) : MathF.Min(1, left));
        }
        return val;
    }

    static float Sum(List<float> rates)
    {
        var sum = 0f;
        foreach (var rate in CollectionsMarshal.AsSpan(rates)) sum += rate;
        return sum;
    }

    static T Largest<T>(List<T> numbers)
    {
        var largest = numbers[0];
        foreach (var number in CollectionsMarshal.AsSpan(numbers))
            if (PropertyNumber.From(number) > PropertyNumber.From(largest)) largest = number;
        return largest;
    }

    void OverridesChanged(StatusType t, string key)
    {
        ReSetSecVal(t);
        PConverChanged(key);
        buffChange?.Invoke(t);
    }

    void ChangeRate(StatusType t, string section, float val, bool add)
    {
        var key = StatusKind.Of(t).Key;
        if (add) AddSecVal(key, section, val);
        else RemoveSecVal(key, section, val);
        ReSetSecVal(t);
        PRateChanged(key);
        buffChange?.Invoke(t);
    }
}
