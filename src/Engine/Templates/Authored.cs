using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>How a member's type is written in templates, and how it is copied.</summary>
public enum AuthoredKind
{
    /// <summary>Only code sets it: delegates, services, run-time data.</summary>
    None,
    /// <summary>Numbers, texts, enums, vectors, colours: written as text.</summary>
    Value,
    /// <summary>Sprites, sounds, templates: shared by all copies.</summary>
    Asset,
    /// <summary>A scene object or component. A reference within a copied tree is redirected to the copy.</summary>
    Reference,
    Callback,
    /// <summary>An array or a <see cref="List{T}"/>.</summary>
    List,
    /// <summary>A class or struct with <see cref="AuthoredAttribute"/>.</summary>
    Record,
}

static class Authored
{
    static readonly ConcurrentDictionary<Type, AuthoredKind> Known = new();

    public static bool Allows(Type type) => Kind(type) != AuthoredKind.None;

    public static AuthoredKind Kind(Type type) => Known.GetOrAdd(type, static t =>
        t.IsAssignableTo(typeof(EngineObject)) ? AuthoredKind.Reference
        : t.IsAssignableTo(typeof(ICallback)) ? AuthoredKind.Callback
        : t.IsAssignableTo(typeof(IAsset)) ? AuthoredKind.Asset
        : t.IsDefined(typeof(AuthoredAttribute)) ? AuthoredKind.Record
        : ItemOf(t) is { } item ? Allows(item) ? AuthoredKind.List : AuthoredKind.None
        : t == typeof(string) || ValueText.ParseOf(t) is not null || t.IsValueType && !HasReferences(t) ? AuthoredKind.Value
        : AuthoredKind.None);

    /// <summary>The item type of an array or list; null for other types.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    static bool HasReferences(Type type) =>
        !type.IsPrimitive && !type.IsEnum && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(field => !field.FieldType.IsValueType || field.FieldType != type && HasReferences(field.FieldType));
}
