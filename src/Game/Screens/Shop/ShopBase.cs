namespace Keepfall.Game;

/// <summary>A panel of the shop.</summary>
[Placeholder("shop")]
public abstract class ShopBase : Component
{
    public SystemType systemType;

    /// <summary>Fills the panel anew.</summary>
    public abstract void Init();

    /// <summary>Shows one of the panel's tabs, if it has any: kinds of gift packs, of resources.</summary>
    public virtual void SwitchTab(int tab) { }
}
