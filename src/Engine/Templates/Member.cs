using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>
/// A public, writable field or property of an authorable type: templates set it and copies inherit it. Run-time state is private or marked
/// <see cref="RunTimeAttribute"/>.
/// </summary>
public sealed class Member
{
    static readonly ConcurrentDictionary<Type, Member[]> Known = new();

    Member(MemberInfo info, Type type) => (Info, Type) = (info, type);

    public MemberInfo Info { get; }
    public string Name => Info.Name;
    public Type Type { get; }

    bool IsList => Authored.Kind(Type) == AuthoredKind.List;

    Type ItemType => Authored.ItemOf(Type) ?? Type;

    public object? Get(object owner) => Info is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)Info).GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (Info is FieldInfo field) field.SetValue(owner, value);
        else ((PropertyInfo)Info).SetValue(owner, value);
    }

    /// <summary>The members of a class, inherited ones first.</summary>
    public static Member[] Of(Type type) => Known.GetOrAdd(type, static t => [.. Collect(t)]);

    /// <summary>Finds a member by name, ignoring the case of the first letter.</summary>
    public static Member Find(Type type, string name) => TryFind(type, name)
        ?? throw new TemplateException($"{type.Name} has no field {name}{Nearest.Hint(name, Of(type).Select(m => InTemplates(m.Name)))}");

    public static Member? TryFind(Type type, string name)
    {
        Member? near = null;
        foreach (var member in Of(type))
        {
            if (member.Name == name) return member;
            if (SameName(member.Name, name)) near = member;
        }
        return near;
    }

    /// <summary>The member that holds objects of that class, singly or in a list. If none does, the first list of references or records.</summary>
    public static Member? TryFindHolder(Type type, string className)
    {
        var holders = Array.FindAll(Of(type), static m =>
            Authored.Kind(m.ItemType) == AuthoredKind.Reference || m.IsList && Authored.Kind(m.ItemType) == AuthoredKind.Record);
        return Array.Find(holders, m => ClassNames.TryFind(className, m.ItemType) is not null) ?? Array.Find(holders, static m => m.IsList);
    }

    /// <summary>Whether they differ at most in the case of their first letter.</summary>
    public static bool SameName(string a, string b) =>
        a.Length == b.Length && char.ToLowerInvariant(a[0]) == char.ToLowerInvariant(b[0]) && a.AsSpan(1).SequenceEqual(b.AsSpan(1));

    static string InTemplates(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    static List<Member> Collect(Type type)
    {
        // Of Component's own members, templates may set only Enabled.
        if (type == typeof(Component)) return [new(type.GetProperty(nameof(Component.Enabled))!, typeof(bool))];
        if (type == typeof(object) || type == typeof(ValueType) || type == typeof(EngineObject)) return [];

        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var declared = type.GetMembers(own).Select(info => info switch
        {
            FieldInfo { IsInitOnly: false } field => new Member(info, field.FieldType),
            PropertyInfo { GetMethod.IsPublic: true, SetMethod.IsPublic: true } property when property.GetIndexParameters().Length == 0 =>
                new Member(info, property.PropertyType),
            _ => null,
        });
        var found = Of(type.BaseType!).ToList();
        foreach (var member in declared.OfType<Member>())
        {
            if (member.Info.IsDefined(typeof(RunTimeAttribute)) || !Authored.Allows(member.Type)) continue;
            // An override takes the place of what it overrides.
            var same = found.FindIndex(m => m.Name == member.Name);
            if (same >= 0) found[same] = member;
            else found.Add(member);
        }
        return found;
    }
}
