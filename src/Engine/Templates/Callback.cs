namespace Keepfall.Engine;

/// <summary>Calls that a template binds to an event: <c>onClick="#Shop.Open('gems')"</c>. A component has a field of this type and invokes it.</summary>
public sealed class Callback : Callback<ValueTuple>
{
    public void Invoke() => Invoke(default);
}

/// <summary>A callback with an event value, which is passed to bound methods that have no constant argument.</summary>
public class Callback<T> : ICallback
{
    (BoundCall Call, Action<EngineObject, T> Run)[] calls = [];

    public IEnumerable<BoundCall> Calls => calls.Select(static c => c.Call);

    public void Invoke(T value)
    {
        foreach (var (call, run) in calls)
            if (!call.Target.Destroyed) run(call.Target, value);
    }

    void ICallback.Bind(BoundCall call, Delegate run) => calls = [.. calls, (call, (Action<EngineObject, T>)run)];

    void ICallback.CopyFrom(ICallback source) =>
        calls = Array.ConvertAll(((Callback<T>)source).calls, static c => (c.Call with { Target = Copying.Twin(c.Call.Target)! }, c.Run));
}

/// <summary>One call of a callback, as content checks see it.</summary>
/// <param name="Constant">The argument given in the template, if any.</param>
public readonly record struct BoundCall(EngineObject Target, string Method, object? Constant);

public interface ICallback
{
    IEnumerable<BoundCall> Calls { get; }
    internal void Bind(BoundCall call, Delegate run);
    internal void CopyFrom(ICallback source);
}
