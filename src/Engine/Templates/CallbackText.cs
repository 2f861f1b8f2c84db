/*
 * Turns the text that a template gives an event into a callback holding one bound delegate per
 * call. Read cuts the text at semicolons; for each piece Split separates target, method and
 * constant, FindMethod picks the component and overload, and Make wraps the method in a delegate.
 * Reflection and parsing of constants happen here once, so a wrong name or form throws a
 * TemplateException while the template is read, not when the event is raised. No state is kept
 * between calls.
 */
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>Parses calls like <c>#OptionalDialog.Ok; #tabs.Select(2)</c> into delegates, so that raising the event needs no reflection.</summary>
static class CallbackText
{
    /// <param name="caller">The control that raises the event, which can't call itself: a button's <c>#row.Click</c> is meant for the row.</param>
    public static object Read(Type type, string text, Func<string, Type, EngineObject> find, Control? caller)
    {
        var callback = (ICallback)Activator.CreateInstance(type)!;
        // Callback itself isn't generic, so its event type has to be named here; asking it for
        // generic arguments would give an empty array.
        var value = type == typeof(Callback) ? typeof(ValueTuple) : type.GetGenericArguments()[0];
        // The cut comes before quotes are looked at, so a constant can't contain a semicolon.
        // Empty pieces are dropped, and an empty text gives a callback without calls.
        foreach (var part in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var (target, method, constant) = Split(part);
            var (owner, found) = FindMethod((SceneObject)find(target, typeof(SceneObject)), method, constant, value, caller);
            var given = constant is null ? null : ValueText.Read(found.GetParameters()[0].ParameterType, constant);
            callback.Bind(new(owner, method, given), Make(owner.GetType(), found, value, given));
        }
        return callback;
    }

    static (string Target, string Method, string? Constant) Split(string call)
    {
        // "#tabs.Select(2)" gives constant "2", path "#tabs.Select" and dot 5, hence "#tabs" and
        // "Select". The constant is cut off first so that a dot inside it, as in 0.5, isn't taken
        // for the one before the method.
        var constant = call.EndsWith(')') && call.IndexOf('(') is > 0 and var open ? call[(open + 1)..^1] : null;
        var path = constant is null ? call : call[..^(constant.Length + 2)];
        var dot = path.LastIndexOf('.');
        if (!call.StartsWith('#') || dot < 2) throw new TemplateException($"'{call}' is no call like #object.Method or #object.Method(1)");
        // Empty parentheses count as no constant, while '' passes an empty text.
        return (path[..dot], path[(dot + 1)..], constant is "" ? null : constant?.Trim('\''));
    }

    /// <summary>The object's own methods count as well, and setting a property is a call too: <c>#panel.Active(false)</c>.</summary>
    static (EngineObject Owner, MethodInfo Method) FindMethod(SceneObject target, string name, string? constant, Type value, Control? caller)
    {
        // Search the transform after the other components: a shared member such as Enabled is meant for one of those.
        List<EngineObject> owners =
            [.. target.Components.ToArray().Where(component => component != caller).OrderBy(component => component is Transform), target];
        foreach (var owner in owners)
            foreach (var method in Callable(owner.GetType()))
                if (method.Name == name || method.Name == "set_" + name)
                {
                    var parameters = method.GetParameters();
                    // The first match wins. With a constant only the number of parameters is
                    // compared, not whether the text suits the parameter's type.
                    if (constant is null ? parameters is [] || parameters is [var only] && only.ParameterType.IsAssignableFrom(value) : parameters.Length == 1)
                        return (owner, method);
                }
        var all = owners.SelectMany(o => Callable(o.GetType())).Select(m => m.Name.Replace("set_", ""));
        var with = constant is not null ? " that takes one value" : value == typeof(ValueTuple) ? " that needs no value" : $" for a {value.Name} or no value";
        var own = caller?.Object == target ? $"; a {caller.GetType().Name} can't call itself" : "";
        throw new TemplateException($"{target.Name} has no method {name}{with} and returns nothing{Nearest.Hint(name, all)}{own}");
    }

    /// <summary>
    /// Property setters return void, so they are found here under their "set_" names.
    /// </summary>
    static IEnumerable<MethodInfo> Callable(Type type) => type.GetMethods().Where(m => m.ReturnType == typeof(void) && !m.IsGenericMethod);

    static Delegate Make(Type owner, MethodInfo method, Type value, object? constant)
    {
        var parameter = method.GetParameters() is [var only] ? only.ParameterType : null;
        // The event value goes on only to a method that has a parameter and got no constant.
        var (maker, types, arguments) = (parameter, constant) switch
        {
            (null, _) => (nameof(Plain), new[] { owner, value }, new object[] { method }),
            (_, null) => (nameof(WithValue), [owner, value], [method]),
            _ => (nameof(WithConstant), [owner, value, parameter], [method, constant]),
        };
        return (Delegate)typeof(CallbackText).GetMethod(maker, BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(types).Invoke(null, arguments)!;
    }

    static Action<EngineObject, TValue> Plain<TOwner, TValue>(MethodInfo method) where TOwner : EngineObject
    {
        // The owner stays an argument instead of being captured, because Callback.CopyFrom reuses
        // the same delegate with the copy's target.
        var call = method.CreateDelegate<Action<TOwner>>();
        return (owner, _) => call((TOwner)owner);
    }

    static Action<EngineObject, TValue> WithValue<TOwner, TValue>(MethodInfo method) where TOwner : EngineObject
    {
        var call = method.CreateDelegate<Action<TOwner, TValue>>();
        return (owner, value) => call((TOwner)owner, value);
    }

    static Action<EngineObject, TValue> WithConstant<TOwner, TValue, TConstant>(MethodInfo method, TConstant constant) where TOwner : EngineObject
    {
        var call = method.CreateDelegate<Action<TOwner, TConstant>>();
        return (owner, _) => call((TOwner)owner, constant);
    }
}
