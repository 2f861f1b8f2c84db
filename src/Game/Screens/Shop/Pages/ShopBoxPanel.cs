using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The chests for sale.</summary>
public sealed class ShopBoxPanel : ShopBase
{
    public ShopBoxItem shopBoxItem = null!;
    public SceneObject ItemParent = null!;

    List<ShopBoxItem> shopBoxItems = [];

    public override void Init()
    {
        var chests = Player.shopToolBoxsDatas ?? [];
        shopBoxItems = ItemParent.Fill(shopBoxItem, chests.Count);
        foreach (var (item, goods) in shopBoxItems.Zip(chests)) item.Load(goods);
    }

    public override void Open()
    {
        base.Open();
        shopBoxItems.FlipIn(.5f, .2f);
    }
}
