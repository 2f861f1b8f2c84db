namespace Keepfall.Game;

/// <summary>
/// The named values of a tree. A name means the collecter of that name, the tree's before the unit's, else the value on the
/// blackboard, else what the unit has under it.
/// </summary>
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

    /// <summary>The value, or another one where nothing has that name.</summary>
    public T? GetDefP<T>(string name, T? def, bool noSec = false) => TryGetP<T>(name, noSec, out var value) ? value : def;

    /// <summary>Sets what has that name. Nothing is made: see <see cref="CreateP{T}"/>.</summary>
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

    /// <summary>The value on the blackboard or in the unit's row, whatever collecters there are.</summary>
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

    /// <summary>Gives a value to the tree's collecter of that name, which is made where there is none.</summary>
    public void CreateOrSetP<C, V>(string name, V defaultVal) where C : NFCollecterSetable<V>
    {
        if (!collecters.TryGetValue(name, out var collecter)) collecters[name] = collecter = NFCollecterBase.Create<C>(this, name);
        ((NFCollecterSetable<V>)collecter).SetValInit(defaultVal);
    }

    /// <summary>Those of the names whose values can be set.</summary>
    public List<string> GetAllSetableNeedPropertys(IEnumerable<string> names) =>
        [.. names.Distinct().Where(name => GetCollecter(name) is { } collecter ? collecter.SetableType is not null : blackboard.ContainsKey(name) || unit.info.ContainsKey(name))];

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
            throw new QelException($"{condition}{e}");
        }
    }

    bool TryGetP<T>(string name, bool noSec, out T? value)
    {
        if (GetCollecter(name) is { } collecter)
        {
            return collecter.TryRead(noSec, out value) ? true : throw new QelException(
                $"单位({unit.templateId})的行为树({this.name})的采集器({name})类型错误,采集器的类型为:{collecter.GetType().Name}\n{HashtableTool.ToJsonWithType(collecter.GetObjVal(noSec), 0)}\n需要的类型为:{typeof(T).Name}");
        }
        // What changes the unit's own values counts for all who read them through a tree.
        return blackboard.TryGet(name, out value) || unit.GetP(name, out value, noSec: false);
    }

    /// <summary>What gives the number of a name. The tree's own collecters stay the same, so they are looked up only once.</summary>
    Func<float> NumberReader(string name) => collecters.GetValueOrDefault(name) switch
    {
        NFCollecter<float> number => number.GetVal,
        NFCollecter<int> number => () => number.GetVal(),
        _ => () => ReadNumber(name),
    };

    float ReadNumber(string name)
    {
        if (GetCollecter(name) is { } collecter && collecter.TryRead<float>(noSec: false, out var number) || blackboard.TryGetNumber(name, out number)) return number;
        return GetObjP2(name) switch
        {
            float value => value,
            int value => value,
            var value => throw new InvalidCastException($"{name} is no number but {value ?? "nothing"}"),
        };
    }
}
