using System.Reflection;

namespace Keepfall.Game;

/// <summary>What a template's author has a view do: a step of an effect or a setter of a status, with its target and its values.</summary>
public abstract class ViewAction : Component
{
    /// <summary>One line for authors: what it does, on which object, with which values.</summary>
    public abstract string GetName();

    /// <summary>Takes over the public fields of another one of its class; both then share what they refer to.</summary>
    public virtual void CloneFrom(ViewAction from)
    {
        if (from.GetType() != GetType()) throw new ArgumentException($"类型不匹配 this:{GetType().Name}, from:{from.GetType().Name}");
        foreach (var field in GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(this, field.GetValue(from));
    }

    /// <summary>The target, unless there is none (any more).</summary>
    protected T Need<T>(T? target) where T : EngineObject =>
        target.Live() ?? throw new InvalidOperationException($"{GetType().Name} on {Name} has no {typeof(T).Name} to act on");

    /// <summary>What stands for the name of a target that isn't there.</summary>
    protected virtual string Nobody => "空";

    protected string NameOf(EngineObject? target) => target.Live() is { } there ? (there as Component)?.Name ?? ((SceneObject)there).Name : Nobody;
}
