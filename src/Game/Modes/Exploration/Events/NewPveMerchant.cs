/*
 * Shows the merchant's goods and passes a clicked one to the purchase routine of NewPveSale. That
 * routine calls React with the outcome, which picks the animation, and after a sale Show again
 * with the remaining goods.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The travelling merchant and his goods.</summary>
public sealed class NewPveMerchant : NewPveSale
{
    const int Greeting = 1164;

    public NewPveMerchantItem template = null!;
    public Label sayText = null!;
    public SceneObject prizeParent = null!;
    public Skeleton merchant = null!;

    protected override string Key => "map_shop";

    protected override string Title => "商人";

    public void Buy(NewPveMerchantItem good) => Buy(good.Price, "BuyEventShopGoods", good.ShopId);

    protected override void OnWake()
    {
        base.OnWake();
        ShowVista(NewPveMapData.MAP_ID);
        sayText.Text = Language.Get(Greeting);
        Act("greet");
    }

    protected override void Show(Hashtable data)
    {
        var goods = data.GetValList<Hashtable>("shop_list") ?? [];
        // The first good that isn't sold out gets the highlight. If all are sold out this is null
        // and none gets it.
        var first = goods.Find(static good => NewPveMerchantItem.LeftOf(good) > 0);
        foreach (var (item, good) in prizeParent.Fill(template, goods)) item.Load(this, good, isFirst: good == first);
    }

    protected override void React(bool sold) => Act(sold ? "sold" : "sorry");

    void Act(string animation)
    {
        // The gesture plays once, then the queued idle animation loops.
        merchant.Play(0, animation);
        merchant.Queue(0, "Standby", loop: true);
    }
}
