using System.Collections;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>Calls a method by name on every component of an object that has it, with one argument or none. A list is spread over several parameters.</summary>
public sealed class NFA_SendMessageToSceneObject : NFInstantAction
{
    static readonly Dictionary<(Type Class, string Name), (MethodInfo? Method, int Parameters)> receivers = [];

    [NFReads<NFUnitInfo>] public string? targetInfo;

    /// <summary>Names a scene object or a component; takes precedence over the unit.</summary>
    [NFParam] public string? targetObj;

    [NFParam] public string? methodName;

    /// <summary>Names a value of any kind.</summary>
    [NFParam] public string? sendData;

    /// <summary>Sends an array of the sender's record and the value.</summary>
    [NFParam] public bool additionUnitInfo;

    protected override void Run(object? arg)
    {
        if (methodName.IsNullOrEmpty()) return;
        var receiver = targetObj.IsNullOrEmpty() ? UnitAt(targetInfo) : tree.GetObjP(targetObj, noSec: true);
        if ((receiver as SceneObject ?? (receiver as Component)?.Object).Live() is not { } target) return;
        var value = sendData.IsNullOrEmpty() ? null : tree.GetObjP(sendData);
        if (additionUnitInfo) value = new[] { unit.GetInfo(), value };

        foreach (var component in target.Components.ToArray())
            if (Receiver(component.GetType(), methodName) is ({ } method, var parameters))
                method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, Arguments(value, parameters), null);
    }

    static object?[]? Arguments(object? value, int parameters) => parameters switch
    {
        0 => null,
        > 1 when value is IList list => [.. list],
        _ => [value],
    };

    static (MethodInfo? Method, int Parameters) Receiver(Type type, string name)
    {
        if (receivers.TryGetValue((type, name), out var known)) return known;
        // Of several overloads the one with a single parameter, else the one with the fewest.
        var method = type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(method => method.Name == name).MinBy(method => method.GetParameters().Length switch { 1 => -1, var count => count });
        return receivers[(type, name)] = (method, method?.GetParameters().Length ?? 0);
    }
}
