namespace Keepfall.Engine;

/// <summary>Set as a component's <see cref="Component.Watcher"/>, it learns at once what it would otherwise have to ask every frame.</summary>
public interface ISwitchWatcher
{
    /// <summary>The component or its object was switched off, or it was destroyed.</summary>
    void SwitchedOff();
}
