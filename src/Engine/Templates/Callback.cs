namespace Keepfall.Engine;

/// <summary>Calls that a template binds to an event: <c>onClick="#Shop.Open('gems')"</c>. A component has a field of this type and invokes it.</summary>
public sealed class Callback : Callback<ValueTuple>
{
    public void Invoke() => Invoke(default);
}

/// <summary>Bound calls of an event that brings a value along; a method without a constant of its own gets it.</summary>
public class Callback<T> : ICallback
{
    (EngineObject Target, Action<EngineObject, T> Run)[] calls = [];

    public void Invoke(T value)
    {
        foreach (var (target, run) in calls)
            if (!target.Destroyed) run(target, value);
    }

    void ICallback.Bind(EngineObject target, Delegate run) => calls = [.. calls, (target, (Action<EngineObject, T>)run)];

    void ICallback.CopyFrom(ICallback source) =>
        calls = Array.ConvertAll(((Callback<T>)source).calls, static c => (Copying.Twin(c.Target)!, c.Run));
}

interface ICallback
{
    void Bind(EngineObject target, Delegate run);
    void CopyFrom(ICallback source);
}
