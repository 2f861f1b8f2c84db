using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The chests for sale.</summary>
public sealed class ShopBoxPanel : ShopBase
{
    public ShopBoxItem shopBoxItem = null!;
    public SceneObject ItemParent = null!;

    List<ShopBoxItem> shopBoxItems = [];

    public static List<ShopBoxItem> ShowChests(SceneObject parent, ShopBoxItem template)
    {
        var chests = Player.shopToolBoxsDatas ?? [];
        var items = parent.Fill(template, chests.Count);
        foreach (var (item, goods) in items.Zip(chests)) item.Load(goods);
        return items;
    }

    public override void Init() => shopBoxItems = ShowChests(ItemParent, shopBoxItem);

    public override void Open()
    {
        base.Open();
        shopBoxItems.FlipIn(.5f, .2f);
    }
}
