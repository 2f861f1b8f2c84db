using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>Makes new objects of one class and copies authored members between them, in code compiled at the first copy.</summary>
sealed class ClassCopier
{
    static readonly ConcurrentDictionary<Type, ClassCopier> Known = new();

    public required Func<object> Create { get; init; }
    public required Action<object, object> CopyMembers { get; init; }

    public static ClassCopier Of(Type type) => Known.GetOrAdd(type, static t => new ClassCopier
    {
        Create = Expression.Lambda<Func<object>>(Expression.Convert(Expression.New(t), typeof(object))).Compile(),
        CopyMembers = Compile(t),
    });

    static Action<object, object> Compile(Type type)
    {
        var (from, to) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(object)));
        // A struct is set inside its box, so it must not be taken out.
        var (source, target) = type.IsValueType ? (Expression.Unbox(from, type), Expression.Unbox(to, type)) : (Expression.Convert(from, type), Expression.Convert(to, type));
        var steps = Member.Of(type).Select(member =>
            Expression.Assign(Expression.MakeMemberAccess(target, member.Info), CopyOf(Expression.MakeMemberAccess(source, member.Info))));
        return Expression.Lambda<Action<object, object>>(Expression.Block([.. steps, Expression.Empty()]), from, to).Compile();
    }

    static Expression CopyOf(Expression value)
    {
        var type = value.Type;
        return Authored.Kind(type) switch
        {
            AuthoredKind.Reference => Call(nameof(Copying.Twin), type),
            AuthoredKind.Callback => Call(nameof(CopyCallback), type),
            AuthoredKind.Record => Call(nameof(CopyRecord), type),
            AuthoredKind.List when type.IsArray => Call(nameof(CopyArray), type.GetElementType()!),
            AuthoredKind.List => Call(nameof(CopyList), type.GetGenericArguments()[0]),
            _ => value,
        };

        Expression Call(string method, Type argument) => Expression.Call(
            (method == nameof(Copying.Twin) ? typeof(Copying) : typeof(ClassCopier)).GetMethod(method, BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(argument), value);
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

    static T[]? CopyArray<T>(T[]? source) => source is null ? null : source.Length == 0 ? source : Array.ConvertAll(source, Item<T>.Copy);

    static List<T>? CopyList<T>(List<T>? source) => source?.ConvertAll(Item<T>.Copy);

    static class Item<T>
    {
        public static readonly Converter<T, T> Copy = Compile();

        static Converter<T, T> Compile()
        {
            var item = Expression.Parameter(typeof(T));
            return Expression.Lambda<Converter<T, T>>(CopyOf(item), item).Compile();
        }
    }
}
