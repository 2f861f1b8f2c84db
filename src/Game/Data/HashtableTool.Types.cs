using System.Numerics;

namespace Keepfall.Game;

public static partial class HashtableTool
{
    /// <summary>The names under which data knows basic types and those of the engine.</summary>
    static readonly Dictionary<string, Type> defaultTypeDic = DefaultTypes();

    /// <summary>
    /// The type of a name such as "float", "Vector3", a class of the game, or "System.Collections.Generic.List&lt;System.Int32&gt;". Null for an unknown one.
    /// </summary>
    public static Type? StringToType(string typeStr)
    {
        if (defaultTypeDic.TryGetValue(typeStr, out var type))
            return type;
        var open = typeStr.IndexOf('<');
        var close = typeStr.IndexOf('>');
        if (open < 0 || close < 0)
            return DataTypes.Named(typeStr);
        if (close < open)
            return null;
        var arguments = typeStr[(open + 1)..close]
            .Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(name => DataTypes.Named(name) ?? defaultTypeDic[name])
            .ToArray();
        return DataTypes.Named($"{typeStr[..open]}`{arguments.Length}")?.MakeGenericType(arguments);
    }

    /// <summary>Whether a type or one of its bases before <paramref name="stopType"/> is built from a generic definition.</summary>
    public static bool IsSubGenericType(Type? type, Type targetType, Type? stopType) => GetSubGenericType(type, targetType, stopType) is not null;

    /// <summary>The generic arguments of the type that <see cref="IsSubGenericType"/> finds, or null.</summary>
    public static Type[]? GetSubGenericType(Type? type, Type targetType, Type? stopType)
    {
        for (var tried = type; tried is not null; tried = tried.BaseType == stopType ? null : tried.BaseType)
        {
            if (tried.IsGenericType && tried.GetGenericTypeDefinition() == targetType)
                return tried.GetGenericArguments();
        }
        return null;
    }

    static Dictionary<string, Type> DefaultTypes()
    {
        var types = new Dictionary<string, Type>
        {
            ["bool"] = typeof(bool),
            ["byte"] = typeof(byte),
            ["short"] = typeof(short),
            ["int"] = typeof(int),
            ["uint"] = typeof(uint),
            ["long"] = typeof(long),
            ["float"] = typeof(float),
            ["string"] = typeof(string),
            ["object"] = typeof(object),
        };
        foreach (var type in typeof(Log).Assembly.ExportedTypes.Concat([typeof(Vector2), typeof(Vector3), typeof(Quaternion)]))
            types[type.Name] = types[type.FullName!] = type;
        return types;
    }
}
