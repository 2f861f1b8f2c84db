namespace Keepfall.Game;

/// <summary>A panel of the shop.</summary>
public abstract class ShopBase : Component
{
    public SystemType systemType;

    /// <summary>Fills the panel anew.</summary>
    public abstract void Init();
}
