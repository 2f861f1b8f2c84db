using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Keepfall.Game;

/// <summary>The parameter fields of a class, with emitted code that copies them between instances.</summary>
public sealed class ParamPlan
{
    static readonly ConcurrentDictionary<Type, ParamPlan> known = new();
    static readonly MethodInfo copyList = typeof(ParamPlan).GetMethod(nameof(CopyList), BindingFlags.NonPublic | BindingFlags.Static)!;

    readonly Action<object, object> copy;

    ParamPlan(Type type)
    {
        Fields = type.GetFields().Where(field => field.IsDefined(typeof(NFParamAttribute))).ToDictionary(field => field.Name);
        copy = EmitCopy(type, Fields.Values);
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
                throw new QelException($"{target.GetType().Name}的参数{names[i]}: {e.Message}", e);
            }
        }
    }

    /// <summary>Both objects must be of the plan's class. Lists are copied, everything else is shared.</summary>
    public void Copy(object source, object target) => copy(source, target);

    /// <summary>Emits <c>target.field = source.field</c> for each field.</summary>
    static Action<object, object> EmitCopy(Type type, IEnumerable<FieldInfo> fields)
    {
        // Without a module it is compiled as soon as its delegate is made, not at its first call.
        var method = new DynamicMethod($"copy {type.Name}", null, [typeof(object), typeof(object)], restrictedSkipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in fields)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            if (field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(List<>))
                code.Emit(OpCodes.Call, copyList.MakeGenericMethod(field.FieldType.GetGenericArguments()));
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }

    static List<T>? CopyList<T>(List<T>? list) => list is null ? null : [.. list];
}
