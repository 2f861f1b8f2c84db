using System.Collections;
using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>Serializes tables. Each value's type name is stored beside it, under "_$key$_".</summary>
static class TypedTable
{
    const string Open = "_$", Close = "$_", Null = "~NULL~";

    static readonly ConcurrentDictionary<Type, string> names = new();

    public static Hashtable Write(Hashtable table)
    {
        var written = new Hashtable(table.Count * 2);
        foreach (DictionaryEntry entry in table)
        {
            written[entry.Key] = NFSerialized.Serialize(entry.Value);
            written[$"{Open}{entry.Key}{Close}"] = entry.Value is null ? Null : names.GetOrAdd(TypeOf(entry.Value), NameOf);
        }
        return written;
    }

    public static Hashtable Read(Hashtable written)
    {
        var table = new Hashtable(written.Count / 2);
        foreach (DictionaryEntry entry in written)
        {
            var key = $"{entry.Key}";
            if (key.Contains(Open) && key.Contains(Close) || written[$"{Open}{key}{Close}"] is not string { Length: > 0 } name) continue;
            var type = name == Null ? null : Find(name) ?? throw new TypeLoadException($"{key}: there is no type {name}");
            table[entry.Key] = type is null ? null : NFSerialized.UnSerialize(entry.Value, type);
        }
        return table;
    }

    /// <summary>Subclasses of trees are written as the base type: the reader looks the tree up by index.</summary>
    static Type TypeOf(object value) => value is NFActionTree ? typeof(NFActionTree) : value.GetType();

    static string NameOf(Type type) => type switch
    {
        { IsSZArray: true } => Simple(type.GetElementType()!) + "[]",
        { IsGenericType: true } => $"{type.FullName!.Split('`')[0]}<{string.Join(',', type.GetGenericArguments().Select(Simple))}>",
        _ => Simple(type),
    };

    /// <summary>The game's own classes go by their names alone. A type that the reader couldn't find is refused: the value would be lost.</summary>
    static string Simple(Type type)
    {
        var name = GameCode.Assemblies.Contains(type.Assembly) && !type.IsNested ? type.Name : type.FullName!;
        return !type.IsGenericType && !type.IsArray && Find(name) == type ? name : throw new QelException("不支持的序列化类型: " + type);
    }

    static Type? Find(string name) => name.EndsWith("[]", StringComparison.Ordinal)
        ? HashtableTool.StringToType(name[..^2])?.MakeArrayType()
        : HashtableTool.StringToType(name);
}
