namespace Keepfall.Game;

/// <summary>The shop, with a panel for each kind of goods.</summary>
[Placeholder("shop")]
public sealed class ShopWidget : ZWidget<ShopWidget>, IJumpTarget
{
    public List<ShopBase> BaseItems = [];

    public void FlushTargetPanelDisplay(SystemType system) => GetShopPanelItem(system)?.Init();

    public ShopBase? GetShopPanelItem(SystemType system) => BaseItems.Find(panel => panel.systemType == system);

    /// <summary>Shows a panel in the place of the others.</summary>
    public void SwitchPanel(SystemType system)
    {
        foreach (var panel in BaseItems) panel.Object.Active = panel.systemType == system;
    }

    /// <summary>A single parameter chooses the tab of the panel.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (system == SystemType.商城) system = SystemType.每日特惠;
        SwitchPanel(system);
        GetShopPanelItem(system)?.SwitchTab(parameters.Length == 1 ? parameters.Number() ?? 0 : 1);
    }
}
