namespace Keepfall.Game;

/// <summary>A card of the share panel.</summary>
public abstract class ShareBase : Component
{
    public ShareType shareType;

    public virtual void Open(object?[] parameters) => Object.Active = true;

    public virtual void Close() => Object.Active = false;
}
