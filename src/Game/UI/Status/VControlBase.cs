namespace Keepfall.Game;

/// <summary>A setter of a status.</summary>
public abstract class VControlBase : ViewAction
{
    public abstract void Apply();

    /// <summary>Captures the target's current value.</summary>
    public virtual void SetValue() { }
}
