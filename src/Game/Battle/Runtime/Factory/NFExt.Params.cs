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
        [typeof(MyBezierLineStruct)] = value => MyBezierLineStruct.GetDataLine((string?)value),
        [typeof(IntRange)] = value => new IntRange(Number(value, "start"), Number(value, "length")),
        [typeof(RandomSeed)] = value => new RandomSeed(Number(value, "seed"), Number(value, "min"), Number(value, "max")),
        [typeof(Vector2)] = value => HashtableTool.ToList<float>(value) is { } parts ? new Vector2(parts[0], parts[1]) : null,
        [typeof(Vector3)] = value => HashtableTool.ToList<float>(value) is { } parts ? new Vector3(parts[0], parts[1], parts[2]) : null,
        [typeof(List<Vector3>)] = value => (value as object[])?.Select(place => (Vector3)forms![typeof(Vector3)](place)!).ToList(),
    };

    /// <summary>Gives an object the parameters of its definition.</summary>
    public static void SetParams(ISetParams target, NFBaseInfo info) => target.CloneSet(info.template ??= MakeTemplate(info, target.GetType()));

    /// <summary>Reads a definition's parameters before a fight needs them.</summary>
    public static void Prepare(NFBaseInfo info)
    {
        // A class that isn't there is an error of the tree that is built with it, which can name the place.
        if (info.template is null && DataTypes.Named(info.className ?? "") is { } type && type.IsAssignableTo(typeof(ISetParams))) info.template = MakeTemplate(info, type);
    }

    /// <summary>Converts the parameters once, for an object that all others copy from; it takes their place.</summary>
    static ISetParams MakeTemplate(NFBaseInfo info, Type type)
    {
        var template = (ISetParams)QelCreater.CreateInstance(type);
        if (info is { fieldNames: { } names, fieldVals: { } values }) template.SetParams(names, values);
        (info.fieldNames, info.fieldVals) = (null, null);
        return template;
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
