using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>The parameter fields of a class, with a compiled delegate that copies them between instances.</summary>
public sealed class ParamPlan
{
    static readonly ConcurrentDictionary<Type, ParamPlan> known = new();

    readonly Action<object, object> copy;

    ParamPlan(Type type)
    {
        Fields = type.GetFields().Where(field => field.IsDefined(typeof(NFParamAttribute))).ToDictionary(field => field.Name);
        copy = CompileCopy(type, Fields.Values);
    }

    public IReadOnlyDictionary<string, FieldInfo> Fields { get; }

    public static ParamPlan Of(Type type) => known.GetOrAdd(type, static type => new(type));

    public void Set(object target, string[] names, object?[] values)
    {
        for (var i = 0; i < names.Length; i++)
        {
            if (!Fields.TryGetValue(names[i], out var field)) continue;
            try
            {
                field.SetValue(target, NFExt.GetValObject(values[i], field.FieldType));
            }
            catch (Exception e)
            {
                throw new QelException($"{target.GetType().Name}的参数{names[i]}: {e.Message}");
            }
        }
    }

    /// <summary>Both objects must be of the plan's class. Lists are copied, everything else is shared.</summary>
    public void Copy(object source, object target) => copy(source, target);

    static Action<object, object> CompileCopy(Type type, IEnumerable<FieldInfo> fields)
    {
        var source = Expression.Parameter(typeof(object));
        var target = Expression.Parameter(typeof(object));
        var assignments = fields.Select(Expression (field) => Expression.Assign(
            Expression.Field(Expression.Convert(target, type), field),
            CopyOf(Expression.Field(Expression.Convert(source, type), field))));
        return Expression.Lambda<Action<object, object>>(Expression.Block([.. assignments, Expression.Empty()]), source, target).Compile();
    }

    static Expression CopyOf(Expression value) => value.Type.IsGenericType && value.Type.GetGenericTypeDefinition() == typeof(List<>)
        ? Expression.Call(typeof(ParamPlan), nameof(CopyList), value.Type.GetGenericArguments(), value)
        : value;

    static List<T>? CopyList<T>(List<T>? list) => list is null ? null : [.. list];
}
