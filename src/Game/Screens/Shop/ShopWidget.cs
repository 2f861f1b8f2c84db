namespace Keepfall.Game;

/// <summary>The shop, with a panel for each kind of goods.</summary>
public sealed class ShopWidget : ZWidget<ShopWidget>
{
    public List<ShopBase> BaseItems = [];

    public void FlushTargetPanelDisplay(SystemType system) => BaseItems.Find(panel => panel.systemType == system)?.Init();
}
