using System.Reflection;

namespace Keepfall.Game;

/// <summary>Base of effect steps and status setters, authored in templates with a target and values.</summary>
public abstract class ViewAction : Component
{
    /// <summary>One line for authors: what it does, on which object, with which values.</summary>
    public abstract string GetName();

    /// <summary>Shallow-copies the public fields of another action of the same class.</summary>
    public virtual void CloneFrom(ViewAction from)
    {
        if (from.GetType() != GetType()) throw new ArgumentException($"类型不匹配 this:{GetType().Name}, from:{from.GetType().Name}");
        foreach (var field in GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(this, field.GetValue(from));
    }

    /// <summary>The target; throws if it is missing or destroyed.</summary>
    protected T Need<T>(T? target) where T : EngineObject =>
        target.Live() ?? throw new InvalidOperationException($"{GetType().Name} on {Name} has no {typeof(T).Name} to act on");

    /// <summary>Shown in place of a missing target's name.</summary>
    protected virtual string Nobody => "空";

    protected string NameOf(EngineObject? target) => target.Live() is { } there ? (there as Component)?.Name ?? ((SceneObject)there).Name : Nobody;
}
