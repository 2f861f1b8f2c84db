/*
 * Serialize picks a written form by the value's run-time type, and UnSerialize undoes it from the
 * type that the caller asks for, so a case added on one side needs its counterpart on the other.
 * Lists, arrays and dictionaries pass their elements through the same two methods again, while the
 * small fixed layouts are read by the table of readers. RecordPlan calls both methods for the
 * fields of records and TypedTable for the values of tables, and both are called back when a
 * record or table lies inside another value.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Converts fight values to and from the primitives that the binary object format carries. Units and their parts are sent as ids and looked up on the
/// other side. Only tables carry type names; otherwise the reader supplies the type.
/// </summary>
public static class NFSerialized
{
    /// <summary>
    /// Replays hold this text, so with another value their nulls would come back as plain strings.
    /// </summary>
    const string Null = "~NULL~";

    /// <summary>Readers for the types that are serialized as an array of primitives.</summary>
    static readonly Dictionary<Type, Func<object?[], object?>> forms = new()
    {
        [typeof(Vector2)] = parts => new Vector2(Plain<float>(parts[0]), Plain<float>(parts[1])),
        [typeof(Vector3)] = parts => new Vector3(Plain<float>(parts[0]), Plain<float>(parts[1]), Plain<float>(parts[2])),
        [typeof(IntRange)] = parts => new IntRange(Plain<int>(parts[0]), Plain<short>(parts[1])),
        [typeof(RandomSeed)] = parts => new RandomSeed(Plain<int>(parts[0]), Plain<int>(parts[1]), Plain<int>(parts[2])),
        [typeof(NFUnitInfo)] = FindInfo,
        [typeof(NFTransform)] = parts => (UnitOf(parts) as NFHarmableUnit)?.trans ?? throw new UnknownUnitException($"单位{parts[0]}-{parts[1]}没有运动组件"),
        [typeof(NFActionTree)] = parts => UnitOf(parts)?.actionTrees.ElementAtOrDefault(Plain<int>(parts[2])),
        [typeof(NFSkillInfo)] = parts => UnitOf(parts)?.GetSkillInfo(Plain<int>(parts[2]), Plain<int>(parts[3])),
        [typeof(Transform)] = parts => parts.Skip(2).Aggregate(UnitOf(parts)?.Object, static (parent, name) => parent?.Child(Plain<string>(name)!))?.Transform,
        [typeof(NFTag)] = parts => new NFTag(parts.Select(Plain<string>)!),
    };

    /// <summary>
    /// The first matching case wins, so Hashtable must stand before the general dictionary case.
    /// Types without a case, such as double, long or ArrayList, throw, and so does a Transform that
    /// has no unit above it.
    /// </summary>
    public static object Serialize(object? value) => value switch
    {
        null => Null,
        byte or short or int or float or bool or string => value,
        Vector2 place => Parts(place.X, place.Y),
        Vector3 place => Parts(place.X, place.Y, place.Z),
        NFUnit unit => Parts(unit.clientId, unit.id),
        NFUnitInfo unit => Parts(unit.clientId, unit.id),
        NFTag tags => tags.Values,
        NFActionTree tree => Parts(tree.unit.clientId, tree.unit.id, tree.Index),
        NFTransform { unit: var unit } => Parts(unit.clientId, unit.id),
        NFSkillInfo { unit: var unit } skill => Parts(unit.clientId, unit.id, skill.id, skill.skillAddIndex),
        Transform part when part.Object.FindAbove<NFUnit>() is { } unit => (object?[])[unit.clientId, unit.id, .. NamesBelow(unit.Object, part.Object)],
        IntRange range => Parts(range.Start, unchecked((short)range.Length)),
        RandomSeed random => Parts(random.seed, random.min, random.max),
        Hashtable table => TypedTable.Write(table),
        INFSerializable record => record.GetVals(),
        Enum member => Convert.ToInt32(member),
        IDictionary entries when value.GetType().IsGenericType => WritePairs(entries),
        IList list when value is Array || value.GetType().IsGenericType => WriteList(list),
        _ => throw Unsupported(value.GetType()),
    };

    /// <summary>Throws when the value doesn't fit the type.</summary>
    public static object? UnSerialize(object? value, Type type)
    {
        if (value is null or Null) return null;
        // The caller knows no type here, so the value stays in its written form: a Vector2 remains
        // an array of two floats.
        if (type == typeof(object)) return value;
        if (type.IsPrimitive || type == typeof(string)) return ValueConversion.Convert(value, type);
        if (type.IsEnum) return Enum.ToObject(type, Plain<int>(value));
        if (type == typeof(Hashtable)) return TypedTable.Read((Hashtable)value);

        // Each type handled from here on is written as an array, so anything else means that
        // writer and reader disagree about the type.
        var parts = value as object?[] ?? throw new InvalidCastException($"类型错误:{value}\n{HashtableTool.ToJson(value, 0)}");
        if (forms.TryGetValue(type, out var read)) return read(parts);
        // The readers above are found by exact type, so units need this test to cover their
        // subclasses too.
        if (type.IsAssignableTo(typeof(NFUnit))) return UnitOf(parts);
        if (type.IsAssignableTo(typeof(INFSerializable)))
        {
            // The record starts out empty and gets its fields by position from the array.
            var record = (INFSerializable)QelCreater.CreateInstance(type);
            record.SetVals(parts);
            return record;
        }
        if (type.IsArray) return ReadArray(parts, type.GetElementType()!);
        // With only the bare interface known, keys and values both stay in their written form.
        if (type == typeof(IDictionary)) return ReadPairs(parts, typeof(object), typeof(object));
        // One type argument is read as a list, as for List<int>; two are read as pairs, provided
        // the type is a dictionary.
        return type.IsGenericType ? type.GetGenericArguments() switch
        {
            [var element] => ReadList(parts, element),
            [var key, var element] when type.IsAssignableTo(typeof(IDictionary)) => ReadPairs(parts, key, element),
            _ => throw Unsupported(type),
        } : throw Unsupported(type);
    }

    /// <summary>
    /// Null passes only where T can hold it: the null marker gives null for a string, but throws
    /// for an int or a Vector2.
    /// </summary>
    public static T UnSerialize<T>(object? value) => UnSerialize(value, typeof(T)) switch
    {
        T result => result,
        null when default(T) is null => default!,
        var other => throw new InvalidCastException($"{other ?? "null"} is no {typeof(T).Name}"),
    };

    static object?[] Parts(params object?[] values) => values;

    static T Plain<T>(object? value) => ValueConversion.Convert<T>(value)!;

    /// <summary>
    /// Gives null for an unknown unit, where UnitOf throws. The first two parts are the client id
    /// and the unit id in all forms that refer to a unit.
    /// </summary>
    static NFUnitInfo? FindInfo(object?[] parts) => NFUnit.GetUnit(Plain<byte>(parts[0]), Plain<int>(parts[1]));

    /// <summary>Null when the unit is gone; throws when it never existed on this client.</summary>
    static NFUnit? UnitOf(object?[] parts) => (FindInfo(parts) ?? throw new UnknownUnitException($"找不到单位:{parts[0]}-{parts[1]}")).unit.Live();

    static object[] WriteList(IList list)
    {
        var values = new object[list.Count];
        for (var i = 0; i < values.Length; i++) values[i] = Serialize(list[i]);
        return values;
    }

    /// <summary>
    /// Keys and values alternate in one flat array: {1: "a", 2: "b"} becomes [1, "a", 2, "b"].
    /// </summary>
    static object[] WritePairs(IDictionary entries)
    {
        var values = new List<object>(entries.Count * 2);
        foreach (DictionaryEntry entry in entries) values.AddRange([Serialize(entry.Key), Serialize(entry.Value)]);
        return [.. values];
    }

    static Array ReadArray(object?[] parts, Type element)
    {
        // The array needs its real element type, because an object[] couldn't be assigned to a
        // field of type int[].
        var array = QelCreater.CreateArray(element, parts.Length);
        for (var i = 0; i < parts.Length; i++) array.SetValue(UnSerialize(parts[i], element), i);
        return array;
    }

    static IList ReadList(object?[] parts, Type element)
    {
        var list = QelCreater.CreateList(element, parts.Length);
        foreach (var part in parts) list.Add(UnSerialize(part, element));
        return list;
    }

    static IDictionary ReadPairs(object?[] parts, Type key, Type element)
    {
        var entries = (IDictionary)QelCreater.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, element), parts.Length / 2);
        // Takes two parts per entry, so the length must be even. Of two equal keys the later
        // counts, and a null key throws.
        for (var i = 0; i < parts.Length; i += 2) entries[UnSerialize(parts[i], key)!] = UnSerialize(parts[i + 1], element);
        return entries;
    }

    static QelException Unsupported(Type type) => new("不支持的序列化类型: " + type.Name);

    /// <summary>
    /// The path leaves out the root and ends with the part: for Body/Gun below the unit it is
    /// ["Body", "Gun"], and for the unit's own object it is empty. The root must be the part itself
    /// or stand above it, or the recursion runs out of parents.
    /// </summary>
    static IEnumerable<string> NamesBelow(SceneObject root, SceneObject part) => part == root ? [] : [.. NamesBelow(root, part.Parent!), part.Name];
}
