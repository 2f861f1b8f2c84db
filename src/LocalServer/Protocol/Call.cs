/*
 * Binds a client's untyped arguments by position to the parameters of a static method and runs it.
 * The constructor reads the signature once; Invoke then walks the stored parameters, and arguments
 * that don't fit end in a RefusedException before the method runs.
 */
using System.Reflection;

namespace Keepfall.LocalServer;

/// <summary>A method marked with <see cref="CallAttribute"/>, ready to be called with a client's arguments.</summary>
sealed class Call
{
    readonly MethodInvoker invoker;
    readonly Parameter[] parameters;

    public Call(MethodInfo method, CallAttribute attribute)
    {
        Attribute = attribute;
        invoker = MethodInvoker.Create(method);
        var nullability = new NullabilityInfoContext();
        parameters = [.. method.GetParameters().Select(info => new Parameter(
            info, nullability.Create(info).WriteState == NullabilityState.Nullable, info.IsDefined(typeof(ParamArrayAttribute))))];
    }

    public CallAttribute Attribute { get; }

    public object? Invoke(Session session, Realm realm, object?[] arguments)
    {
        var values = new object?[parameters.Length];
        // Counts only the client's arguments; supplied parameters use none. For (Player, int,
        // params int[]) and the arguments 5, 7, 8, the int gets 5 and the array 7 and 8.
        var next = 0;
        for (var i = 0; i < values.Length; i++)
        {
            // A default stands in only for an argument left out at the end. An explicit null stays
            // null where the parameter is nullable and is refused otherwise, default or not.
            var (info, takesNull, takesRest) = parameters[i];
            var type = info.ParameterType;
            if (type == typeof(Player)) values[i] = realm.GetPlayer(session.PlayerId);
            else if (type == typeof(Realm)) values[i] = realm;
            else if (type == typeof(Session)) values[i] = session;
            else if (takesRest)
            {
                values[i] = Convert(arguments[next..], info);
                next = arguments.Length;
            }
            else if (next == arguments.Length) values[i] = info.HasDefaultValue ? info.DefaultValue : throw Wrong(info.Name);
            else if (arguments[next++] is { } argument) values[i] = Convert(argument, info);
            else if (!takesNull) throw Wrong(info.Name);
        }
        // Arguments left over refuse the call. MethodInvoker doesn't wrap exceptions, so a
        // RefusedException from the method reaches the session as it is.
        return next == arguments.Length ? invoker.Invoke(null, values.AsSpan()) : throw Wrong("参数过多");
    }

    static object Convert(object argument, ParameterInfo info) => Arguments.Convert(argument, info.ParameterType) ?? throw Wrong(info.Name);

    static RefusedException Wrong(string? what) => new("参数错误:" + what);

    readonly record struct Parameter(ParameterInfo Info, bool TakesNull, bool TakesRest);
}
