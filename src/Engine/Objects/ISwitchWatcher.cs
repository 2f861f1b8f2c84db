namespace Keepfall.Engine;

/// <summary>A callback for a component's <see cref="Component.Watcher"/>, which saves polling the component every frame.</summary>
public interface ISwitchWatcher
{
    /// <summary>The component or its object was switched off, or it was destroyed.</summary>
    void SwitchedOff();
}
