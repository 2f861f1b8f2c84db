namespace Keepfall.Game;

/// <summary>The tab of one type of gift packs, for templates that tell it from the shop's other tabs.</summary>
public sealed class ShopLiBaoTypeBtn : NewShopWidgetBtn;
