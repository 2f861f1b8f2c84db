namespace Keepfall.Game;

/// <summary>The named values of a tree. Lookup order: the tree's collecter, the unit's collecter, the blackboard, the unit's row.</summary>
public partial class NFActionTree
{
    public readonly Blackboard blackboard = new();

    readonly Dictionary<string, NFExpressionItem> expres = [];
    readonly Dictionary<string, NFLogicalExpreItem> logicalExpres = [];

    public NFUnit GetUnit() => unit;

    public bool HasCollecter(string name) => collecters.ContainsKey(name);

    public NFCollecterBase? GetCollecter(string name) => collecters.GetValueOrDefault(name) ?? unit.GetCollecter(name);

    public T? GetP<T>(string name, bool noSec = false) => TryGetP<T>(name, noSec, out var value) ? value
        : throw new QelException($"单位({unit.templateId})的行为树({this.name})没有这个读写器或属性:{name}  树ID:{id}");

    /// <summary>The value, or <paramref name="def"/> when the name is unknown.</summary>
    public T? GetDefP<T>(string name, T? def, bool noSec = false) => TryGetP<T>(name, noSec, out var value, isOptional: true) ? value : def;

    /// <summary>Sets an existing value. To create one, use <see cref="CreateP{T}"/>.</summary>
    public void SetP<T>(string name, T val)
    {
        if (collecters.TryGetValue(name, out var collecter))
        {
            if (!collecter.TryWrite(val)) throw new QelException($"{this.name}采集器类型错误,读写器的类型为:{collecter.GetType().Name}\n需要的类型为:{typeof(T).Name}");
        }
        else if (blackboard.ContainsKey(name)) blackboard.Set(name, val);
        else unit.SetP(name, val);
    }

    /// <inheritdoc cref="GetP{T}"/>
    public object? GetObjP(string name, bool noSec = false) => GetCollecter(name) is { } collecter ? collecter.GetObjVal(noSec) : GetObjP2(name);

    /// <summary>Reads the blackboard or the unit's row, skipping collecters.</summary>
    public object? GetObjP2(string name) => blackboard.ContainsKey(name) ? blackboard[name]
        : unit.info.ContainsKey(name) ? unit.info.GetVal<object>(name)
        : throw new QelException($"单位({unit.templateId})的行为树({this.name})没有这个读写器或属性:{name}");

    /// <inheritdoc cref="SetP{T}"/>
    public void SetObjP(string name, object? val)
    {
        if (collecters.TryGetValue(name, out var collecter)) collecter.SetObjVal(val);
        else if (blackboard.ContainsKey(name)) blackboard[name] = val;
        else unit.SetObjP(name, val);
    }

    /// <summary>Puts an empty value on the blackboard.</summary>
    public void CreateP<T>(string name) => blackboard.Set(name, default(T));

    /// <inheritdoc cref="CreateP{T}"/>
    public void CreateP(string name, Type type) => blackboard[name] = type.IsValueType ? QelCreater.CreateInstance(type) : null;

    /// <summary>Sets the tree's collecter of that name, creating it if needed.</summary>
    public void CreateOrSetP<C, V>(string name, V defaultVal) where C : NFCollecterSetable<V>
    {
        if (!collecters.TryGetValue(name, out var collecter)) collecters[name] = collecter = NFCollecterBase.Create<C>(this, name);
        ((NFCollecterSetable<V>)collecter).SetValInit(defaultVal);
    }

    /// <summary>Filters the names down to the writable values.</summary>
    public List<string> GetAllSetableNeedPropertys(IEnumerable<string> names) => [.. names.Distinct().Where(CanSet)];

    public bool CanSet(string name) =>
        GetCollecter(name) is { } collecter ? collecter.SetableType is not null : blackboard.ContainsKey(name) || unit.info.ContainsKey(name);

    public NFExpressionItem GetExpression(string text)
    {
        if (!expres.TryGetValue(text, out var expression)) expres[text] = expression = new(text, NumberReader);
        return expression;
    }

    public float GetExpressionVal(string text) => NFUnit.String2Float(text) ?? GetExpression(text).GetResult();

    /// <summary>Whether a logical expression over the tree's conditions holds.</summary>
    public bool GetLogicalExpreVal(string text)
    {
        if (!logicalExpres.TryGetValue(text, out var expression)) logicalExpres[text] = expression = new(text, GetCondition);
        return expression.GetResult();
    }

    public bool GetCondition(string name)
    {
        if (!conditions.TryGetValue(name, out var condition)) throw new QelException($"行为({unit.Name})的树({this.name})没有这个条件:{name}");
        try
        {
            return condition.GetResult();
        }
        catch (Exception e)
        {
            throw new QelException($"{condition}{e.Message}", e);
        }
    }

    /// <param name="isOptional">For the text of an error: the caller has a value of its own for an unknown name.</param>
    bool TryGetP<T>(string name, bool noSec, out T? value, bool isOptional = false)
    {
        if (GetCollecter(name) is { } collecter)
        {
            if (collecter.TryRead(noSec, out value)) return true;
            var kind = $"采集器的类型为:{collecter.GetType().Name}";
            throw new QelException((isOptional ? $"单位({unit.Name})的行为树({this.name})的采集器类型错误,{kind}"
                : $"单位({unit.templateId})的行为树({this.name})的采集器({name})类型错误,{kind}\n{HashtableTool.ToJsonWithType(collecter.GetObjVal(noSec), 0)}")
                + $"\n需要的类型为:{typeof(T).Name}");
        }
        // Status modifiers always apply to row values read through a tree.
        return blackboard.TryGet(name, out value) || unit.GetP(name, out value, noSec: false);
    }

    /// <summary>Returns the getter for a variable of an expression. The tree's own collecters don't change, so they are looked up only once.</summary>
    Func<float> NumberReader(string name) => collecters.GetValueOrDefault(name) switch
    {
        NFCollecter<float> number => number.GetVal,
        NFCollecter<int> number => () => number.GetVal(),
        _ => () => ReadNumber(name),
    };

    float ReadNumber(string name)
    {
        if (GetCollecter(name) is { } collecter && collecter.TryRead<float>(noSec: false, out var number)) return number;
        if (blackboard.TryGetNumber(name, out number)) return number;
        return GetObjP2(name) switch
        {
            float value => value,
            int value => value,
            var value => throw new InvalidCastException($"{name} is no number but {value ?? "nothing"}"),
        };
    }
}
