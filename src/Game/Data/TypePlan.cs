using System.Collections;
using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>How the values of one type are written and read. Made once for each type, so that no value needs reflection.</summary>
abstract class TypePlan(Type type)
{
    static readonly ConcurrentDictionary<Type, TypePlan> plans = new();
    readonly ConcurrentDictionary<TypePlan, TypePlan> dictionaries = new();
    TypePlan? array;
    TypePlan? list;

    public Type Type => type;

    /// <summary>The plan of arrays whose elements are of this type.</summary>
    public TypePlan Array => array ??= Of(type.MakeArrayType());

    public TypePlan List => list ??= Of(typeof(List<>).MakeGenericType(type));

    public static TypePlan Of(Type type) => plans.TryGetValue(type, out var plan) ? plan : plans.GetOrAdd(type, Make);

    /// <summary>The plan of dictionaries with keys of this type.</summary>
    public TypePlan DictionaryTo(TypePlan value)
        => dictionaries.GetOrAdd(value, static (value, key) => Of(typeof(Dictionary<,>).MakeGenericType(key.Type, value.Type)), this);

    /// <summary>Writes the tag and, where the stream describes its containers, what else names the type.</summary>
    public abstract void WriteType(QelStreamWriter writer);

    /// <summary>Writes the tag and the body of a value.</summary>
    public abstract void Write(QelStreamWriter writer, object value);

    /// <summary>Reads what follows the type.</summary>
    public abstract object Read(QelStreamReader reader);

    static TypePlan Make(Type type)
    {
        if (ScalarPlan.TagOf(type) is { } tag)
            return new ScalarPlan(type, tag);
        var registered = DataTypes.Find(type.FullName ?? "") == type;
        if (type.IsEnum && registered)
            return Generic(typeof(EnumPlan<>), type);
        if (type.IsSZArray)
            return Generic(typeof(ArrayPlan<>), type.GetElementType()!);
        if (type.IsValueType)
            return new RefusedPlan(type, "undefined serialize type:");
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Generic(typeof(ListPlan<>), type.GetGenericArguments());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return Generic(typeof(DictionaryPlan<,>), type.GetGenericArguments());
        // A class that is itself a collection would lose its elements.
        if (!registered || type.IsAssignableTo(typeof(IEnumerable)))
            return new RefusedPlan(type, "cant class serialize type:");
        return type.IsAbstract || type.GetConstructor(Type.EmptyTypes) is null
            ? new RefusedPlan(type, "class has para type:")
            : new ClassPlan(type);
    }

    static TypePlan Generic(Type definition, params Type[] arguments) => (TypePlan)Activator.CreateInstance(definition.MakeGenericType(arguments))!;
}
