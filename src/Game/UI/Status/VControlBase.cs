namespace Keepfall.Game;

/// <summary>A setter of a status.</summary>
public abstract class VControlBase : ViewAction
{
    public abstract void Apply();

    /// <summary>Stores what the target shows now.</summary>
    public virtual void SetValue() { }
}
