using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Converts the parameters in definitions and copies them into objects.</summary>
public partial class NFExt
{
    /// <summary>Parsers for the parameter types that have their own data format.</summary>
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

    /// <summary>Copies a definition's parameters into an object.</summary>
    public static void SetParams(ISetParams target, NFBaseInfo info) => target.CloneSet(info.template ??= MakeTemplate(info, target.GetType()));

    /// <summary>Converts a definition's parameters ahead of the fight.</summary>
    public static void Prepare(NFBaseInfo info)
    {
        if (info.template is not null) return;
        // An unknown class is reported when the tree is built, where the error can name the node.
        if (DataTypes.Named(info.className ?? "") is { } type && type.IsAssignableTo(typeof(ISetParams))) info.template = MakeTemplate(info, type);
    }

    /// <summary>Converts the parameters once into a template that instances copy from, and drops the raw values.</summary>
    static ISetParams MakeTemplate(NFBaseInfo info, Type type)
    {
        var template = (ISetParams)QelCreater.CreateInstance(type);
        // Also without parameters: a fight would otherwise wait for the copying code at the first node of the class.
        template.SetParams(info.fieldNames ?? [], info.fieldVals ?? []);
        (info.fieldNames, info.fieldVals) = (null, null);
        return template;
    }

    /// <summary>Converts a configured value to a parameter's type.</summary>
    public static object? GetValObject(object? val, Type type)
    {
        var value = forms.TryGetValue(type, out var read) ? read(val) : HashtableTool.ChangeType(val, type);
        if (type.IsEnum && value is not null) return Enum.ToObject(type, value);
        if (value is not null || !type.IsValueType && !type.IsAssignableTo(typeof(IList))) return value;
        return type.IsValueType ? throw new InvalidCastException($"No value for a {type.Name}") : QelCreater.CreateInstance(type);
    }

    static int Number(object? table, string key) => (table as Hashtable).GetVal(key, 0);
}
