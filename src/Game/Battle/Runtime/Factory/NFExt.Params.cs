using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>How objects get the parameters that their definitions hold.</summary>
public partial class NFExt
{
    /// <summary>Kinds of parameters with a form of their own.</summary>
    static readonly Dictionary<Type, Func<object?, object?>> forms = new()
    {
        [typeof(KeyedCurve)] = value => KeyedCurve.FromFives(ZMethodTool.Split((string?)value, ',', 0f)),
        [typeof(IntRange)] = value => new IntRange(Number(value, "start"), Number(value, "length")),
        [typeof(RandomSeed)] = value => new RandomSeed(Number(value, "seed"), Number(value, "min"), Number(value, "max")),
        [typeof(Vector2)] = value => HashtableTool.ToList<float>(value) is { } parts ? new Vector2(parts[0], parts[1]) : null,
        [typeof(Vector3)] = value => HashtableTool.ToList<float>(value) is { } parts ? new Vector3(parts[0], parts[1], parts[2]) : null,
    };

    /// <summary>
    /// Gives an object the parameters of its definition. The first time they are converted for a template, which the definition
    /// keeps in their place: all objects copy from it.
    /// </summary>
    public static void SetParams(ISetParams target, NFBaseInfo info)
    {
        if (info.template is null)
        {
            var template = (ISetParams)QelCreater.CreateInstance(target.GetType());
            if (info is { fieldNames: { } names, fieldVals: { } values }) template.SetParams(names, values);
            info.template = template;
            (info.fieldNames, info.fieldVals) = (null, null);
        }
        target.CloneSet(info.template);
    }

    /// <summary>A configured value as a type that parameters have.</summary>
    public static object? GetValObject(object? val, Type type)
    {
        var value = forms.TryGetValue(type, out var read) ? read(val) : HashtableTool.ChangeType(val, type);
        if (type.IsEnum && value is not null) return Enum.ToObject(type, value);
        if (value is not null || !type.IsValueType && !type.IsAssignableTo(typeof(IList))) return value;
        return type.IsValueType ? throw new InvalidCastException($"No value for a {type.Name}") : QelCreater.CreateInstance(type);
    }

    static int Number(object? table, string key) => (table as Hashtable).GetVal(key, 0);
}
