namespace Keepfall.Game;

/// <summary>A tab of the shop itself, with a picture and a red dot.</summary>
public sealed class NewShopWidgetBtn : ShopLiBaoTypeBtn
{
    public SceneObject redPoint = null!;
    public Image icon = null!;

    public void SetRedPoint(bool show) => redPoint.Active = show;
}
