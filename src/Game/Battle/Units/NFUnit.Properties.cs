using System.Globalization;

namespace Keepfall.Game;

/// <summary>The named values of a unit. A name is looked up in the collecters first, then in the row.</summary>
public partial class NFUnit : IHasCollecter
{
    static readonly Dictionary<string, float?> _StringToFloatDic = [];

    public Dictionary<string, NFCollecterBase> collecters { get; private set; } = [];

    readonly Dictionary<string, NFExpressionItem> _expres = [];

    /// <summary>Parses a number, with a cache; null when the text isn't one.</summary>
    public static float? String2Float(string text)
    {
        // A failed parse is cached as null too, so a formula text is tried only once. With the
        // invariant culture "1.5" gives 1.5 on every system, and "1,5" gives null.
        if (!_StringToFloatDic.TryGetValue(text, out var number))
            _StringToFloatDic[text] = number = float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;
        return number;
    }

    public NFUnit GetUnit() => this;

    public bool HasCollecter(string name) => collecters.ContainsKey(name);

    /// <summary>Whether a collecter or a key of the row has that name.</summary>
    public bool HasP(string name) => HasCollecter(name) || info.ContainsKey(name);

    public NFCollecterBase? GetCollecter(string name) => collecters.GetValueOrDefault(name);

    /// <summary>False when nothing has that name.</summary>
    public bool GetP<T>(string name, out T? value, bool noSec = false)
    {
        // A collecter of another type throws instead of counting as missing, so GetDefP doesn't
        // hide the mismatch behind its default.
        if (collecters.TryGetValue(name, out var collecter))
            return collecter.TryRead(noSec, out value) ? true : throw WrongKind<T>($"单位({Name})的采集器类型错误,采集器的类型为:", collecter);
        value = info.GetVal<T>(name);
        // An unknown number may be modified here as well, starting from 0; the false returned
        // below tells callers to ignore it.
        if (!noSec && secVals.Count > 0 && (typeof(T).IsValueType || value is not null)) value = CalculateSecVal(value, name, false);
        return info.ContainsKey(name);
    }

    public T? GetP<T>(string name, bool noSec = false) => GetP<T>(name, out var value, noSec) ? value : throw new QelException($"单位({Name})没有这个读写器或属性:{name}");

    /// <summary>The value, or <paramref name="def"/> when the name is unknown.</summary>
    public T? GetDefP<T>(string name, T? def, bool noSec = false) => GetP<T>(name, out var value, noSec) ? value : def;

    public object? GetObjP(string name, bool noSec = false)
    {
        if (collecters.TryGetValue(name, out var collecter)) return collecter.GetObjVal(noSec);
        // A key that holds null counts as unknown. A number keeps its own type unless a modifier
        // changes it: an int then comes back as a float.
        return info[name] switch
        {
            null => throw NotFound(Name, name),
            bool value when !noSec => CalculateSecVal(value, name, false),
            string value when !noSec => CalculateSecVal(value, name, false),
            int or byte or float when !noSec && secVals.GetValueOrDefault(name) is { ChangeNumber: true } => GetP<float>(name),
            var value => value,
        };
    }

    public void SetP<T>(string name, T val)
    {
        if (!collecters.TryGetValue(name, out var collecter)) SetRow(name, val, Name);
        else if (!collecter.TryWrite(val)) throw WrongKind<T>($"单位({Name})的采集器类型错误,读写器的类型为:", collecter);
    }

    public void SetObjP(string name, object? val)
    {
        if (collecters.TryGetValue(name, out var collecter)) collecter.SetObjVal(val);
        else SetRow(name, val, templateId);
    }

    /// <summary>Sets the unit's collecter of that name, creating it if needed.</summary>
    /// <param name="canSecondData">Status modifiers of the same name apply to it.</param>
    public void CreateOrSetP<C, V>(string name, V initial, bool canSecondData = false) where C : NFCollecterSetable<V>
    {
        // For an existing collecter canSecondData has no effect, and one that isn't an
        // NFCollecterSetable of V fails the cast below.
        if (!collecters.TryGetValue(name, out var collecter)) collecters[name] = collecter = NFCollecterBase.Create<C>(this, name, canSecondData);
        ((NFCollecterSetable<V>)collecter).SetValInit(initial);
    }

    public NFExpressionItem? GetExpression(string text)
    {
        if (String2Float(text) is not null) return null;
        // The inner lambda reads the value when it is called, so a cached expression follows later
        // changes.
        if (!_expres.TryGetValue(text, out var expression)) _expres[text] = expression = new(text, name => () => GetP<float>(name));
        return expression;
    }

    /// <summary>
    /// GetExpression returns null only for plain numbers, which the left side has already answered.
    /// </summary>
    public float GetExpressionVal(string text) => String2Float(text) ?? GetExpression(text)!.GetResult();

    void SetRow(string name, object? val, string? unit)
    {
        // An unknown name throws before the row or a status is touched.
        if (!info.ContainsKey(name)) throw NotFound(unit, name);
        info[name] = val;
        if (StatusKind.Find(name) is { } status) ReSetSecVal(status.Type);
    }

    static QelException NotFound(string? unit, string name) => new($"单位({unit})没有这个读写器:{name}");

    static QelException WrongKind<T>(string text, NFCollecterBase collecter) => new($"{text}{collecter.GetType().Name}\n需要的类型为:{typeof(T).Name}");
}
