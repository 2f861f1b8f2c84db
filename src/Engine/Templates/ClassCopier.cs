using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Keepfall.Engine;

/// <summary>
/// Creates instances of one class, and copies their authored members with IL emitted on first use. That takes a millisecond, often in the middle of a
/// fight, so nothing is emitted that the runtime can do as fast.
/// </summary>
sealed class ClassCopier
{
    static readonly ConcurrentDictionary<Type, ClassCopier> Known = new();

    public required Func<object> Create { get; init; }
    public required Action<object, object> CopyMembers { get; init; }

    public static ClassCopier Of(Type type) => Known.GetOrAdd(type, static t => new ClassCopier
    {
        Create = () => Activator.CreateInstance(t, nonPublic: true)!,
        CopyMembers = MakeCopyMembers(t),
    });

    /// <summary>Emits <c>target.Member = Copy(source.Member)</c> for each member.</summary>
    static Action<object, object> MakeCopyMembers(Type type)
    {
        // Without a module it is compiled as soon as its delegate is made, not at its first call.
        var method = new DynamicMethod($"copy {type.Name}", null, [typeof(object), typeof(object)], restrictedSkipVisibility: true);
        var il = method.GetILGenerator();
        foreach (var member in Member.Of(type))
        {
            LoadOwner(OpCodes.Ldarg_1);
            LoadOwner(OpCodes.Ldarg_0);
            if (member.Info is FieldInfo read) il.Emit(OpCodes.Ldfld, read);
            else EmitCall(((PropertyInfo)member.Info).GetMethod!);
            if (CopyOf(member.Type) is { } copy) il.Emit(OpCodes.Call, copy);
            if (member.Info is FieldInfo write) il.Emit(OpCodes.Stfld, write);
            else EmitCall(((PropertyInfo)member.Info).SetMethod!);
        }
        il.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();

        // A struct is read and set inside its box.
        void LoadOwner(OpCode argument)
        {
            il.Emit(argument);
            if (type.IsValueType) il.Emit(OpCodes.Unbox, type);
        }

        void EmitCall(MethodInfo accessor) => il.Emit(accessor.IsVirtual ? OpCodes.Callvirt : OpCodes.Call, accessor);
    }

    /// <summary>The method that copies a value of this type; null if plain assignment will do.</summary>
    static MethodInfo? CopyOf(Type type)
    {
        return Authored.Kind(type) switch
        {
            AuthoredKind.Reference => Method(typeof(Copying), nameof(Copying.Twin), type),
            AuthoredKind.Callback => Method(typeof(ClassCopier), nameof(CopyCallback), type),
            AuthoredKind.Record => Method(typeof(ClassCopier), nameof(CopyRecord), type),
            AuthoredKind.List => Method(typeof(ClassCopier), type.IsArray ? nameof(CopyArray) : nameof(CopyList), Authored.ItemOf(type)!),
            _ => null,
        };

        static MethodInfo Method(Type type, string name, Type argument) =>
            type.GetMethod(name, BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(argument);
    }

    static T? CopyCallback<T>(T? source) where T : class, ICallback, new()
    {
        if (source is null) return null;
        var copy = new T();
        copy.CopyFrom(source);
        return copy;
    }

    static T? CopyRecord<T>(T? source)
    {
        if (source is null) return default;
        var copier = Of(source.GetType());
        var copy = copier.Create();
        copier.CopyMembers(source, copy);
        return (T)copy;
    }

    static T[]? CopyArray<T>(T[]? source) => source is null or [] ? source : Array.ConvertAll(source, Item<T>.Copy);

    static List<T>? CopyList<T>(List<T>? source) => source?.ConvertAll(Item<T>.Copy);

    static class Item<T>
    {
        public static readonly Converter<T, T> Copy = CopyOf(typeof(T))?.CreateDelegate<Converter<T, T>>() ?? (static item => item);
    }
}
