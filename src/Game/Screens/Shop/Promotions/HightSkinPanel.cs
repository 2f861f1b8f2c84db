namespace Keepfall.Game;

public sealed class HightSkinPanel : PromotionPanel
{
    protected override string ClickName => "高级皮肤";
}
