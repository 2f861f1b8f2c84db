/*
 * Builds two delegates for a record class by reflection, once, and keeps them by type for the
 * GetVals and SetVals of INFSerializable. Of compiles a plan on first demand, while Prepare fills
 * the same cache ahead of time. A value is tied to its field by its position alone, so adding,
 * removing or moving a field changes what the other client and stored replays must match.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>Compiled delegates that serialize and deserialize the fields of one <see cref="INFSerializable"/> class.</summary>
sealed class RecordPlan
{
    static readonly ConcurrentDictionary<Type, RecordPlan> known = new();

    public readonly Func<object, object?[]> Read;
    public readonly Action<object, object?[]> Write;

    RecordPlan(Type type)
    {
        var record = Expression.Parameter(typeof(object));
        var values = Expression.Parameter(typeof(object[]));
        // Reflection promises no order of fields, so they are sorted by metadata token, which
        // follows their declaration.
        MemberExpression[] fields =
        [
            .. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
                .Where(field => !field.IsDefined(typeof(NonSerializedAttribute)))
                .OrderBy(field => field.MetadataToken)
                .Select(field => Expression.Field(Expression.Convert(record, type), field)),
        ];
        var read = fields.Select(field => Call(nameof(NFSerialized.Serialize), null, Expression.Convert(field, typeof(object))));
        // Field i takes element i, so an array with too few values throws, while surplus ones are
        // ignored.
        var write = fields.Select(Expression (field, i) => Expression.Assign(
            field, Call(nameof(NFSerialized.UnSerialize), [field.Type], Expression.ArrayIndex(values, Expression.Constant(i)))));
        Read = Expression.Lambda<Func<object, object?[]>>(Expression.NewArrayInit(typeof(object), read), record).Compile();
        // The assignments run in order, so a value that doesn't fit leaves the fields before it
        // already set.
        Write = Expression.Lambda<Action<object, object?[]>>(Expression.Block([.. write, Expression.Empty()]), record, values).Compile();

        static Expression Call(string method, Type[]? typeArguments, Expression value) =>
            Expression.Call(typeof(NFSerialized), method, typeArguments, value);
    }

    /// <summary>
    /// Two threads may compile the same plan at once, but only one is kept and both get that one.
    /// </summary>
    public static RecordPlan Of(Type type) => known.GetOrAdd(type, static type => new(type));

    /// <summary>Compiles the plans of all classes on another thread, so that the first events of a fight stall no frame.</summary>
    public static void Prepare()
    {
        // Has an effect only before the first plan exists; after that, classes are compiled when
        // first used.
        if (!known.IsEmpty) return;
        Task.Run(() =>
        {
            foreach (var type in GameCode.Types)
                if (type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(INFSerializable))) TryCompile(type);
        });
    }

    /// <summary>Logs a failure: nobody waits for the other thread.</summary>
    static void TryCompile(Type type)
    {
        // Caught for each class, so that one failure doesn't keep the rest from compiling. No plan
        // is kept for the failed class, so a later Of tries again and throws to its caller.
        try
        {
            Of(type);
        }
        catch (Exception e)
        {
            Log.Error($"{type.Name}: {e}");
        }
    }
}
