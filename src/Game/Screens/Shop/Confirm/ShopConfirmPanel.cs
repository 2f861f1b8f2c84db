/*
 * Shows the prizes and price of one shop offer and passes the confirmed number to the caller's
 * action. The static opener obtains a panel from the base class and fills it through Show, which
 * stores the action and the record. The buttons, wired once on waking, read those two fields when
 * clicked.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Asks before goods of the shop are bought: what they give, and for how much.</summary>
public sealed class ShopConfirmPanel : DialogBase<ShopConfirmPanel>
{
    static readonly Color money = Color.Parse("#444444");

    public AwardTemp awardTemp = null!;
    public SceneObject awardTemps = null!;

    /// <summary>免费, 人民币, and 初始状态 for prices in a currency of the game.</summary>
    public VStatusController statusController = null!;
    public Image costIma = null!, buyIma = null!;
    public Label costCount = null!, buyCount = null!;
    public Button maskBut = null!, cancelBut = null!, confirmBut = null!;

    Action<int>? _buyAction;
    Hashtable _data = [];

    /// <param name="buyAction">Buys the given number.</param>
    public static void OpenShopConfirmPanel(List<Prize> prizes, Action<int> buyAction, Hashtable data) => Next()?.Show(prizes, buyAction, data);

    protected override void OnWake()
    {
        maskBut.Clicked += Close;
        cancelBut.Clicked += Close;
        confirmBut.Clicked += () =>
        {
            // Goods with "buy_some" 1 go through the number dialog, and its result comes back to
            // Buy; others are bought singly.
            if (_data.GetVal("buy_some", 0) == 1) Ui.OpenBuySomeDialog(_data)?.Buy += Buy;
            else Buy(1);
        };
    }

    void Show(List<Prize> prizes, Action<int> buyAction, Hashtable data)
    {
        Load();
        _buyAction = buyAction;
        _data = data;
        foreach (var (tile, prize) in awardTemps.Fill(awardTemp, prizes)) tile.Load(prize);
        ShowPrice(PriceTypeOf(data), data.GetVal("price", 0));
        // The first prize gives the picture and the colour of the name, so the list must not be
        // empty.
        var goods = prizes[0].itemId;
        buyIma.Sprite = ZResTool.GetToolIcon(goods, useSmall: true);
        buyCount.Text = data.GetVal("ShopName", "");
        buyCount.Color = WCSystemMessage.GetQualityColor(GamePara.GetToolQuality(goods));
    }

    void ShowPrice(PriceType type, int price)
    {
        statusController.Apply(type is PriceType.免费 or PriceType.人民币 ? type.ToString() : "初始状态");
        // Without a currency item above 0, the price is read as hundredths of a yuan: 650 shows as
        // 6.5元.
        if (type.CurrencyItem() is not (> 0 and var currency))
        {
            costCount.Text = $"{price / 100m}元";
            costCount.Color = money;
            return;
        }
        costIma.Sprite = ZResTool.GetToolIcon(currency, useSmall: true);
        costCount.Text = $"{GamePara.GetToolName(currency)}x{price}";
        costCount.Color = WCSystemMessage.GetToolIdColor(currency);
    }

    void Buy(int count)
    {
        // The action is taken out of the field first, so a second call finds null and buys
        // nothing. It runs after Close, when this panel has already been told to go.
        var buy = _buyAction;
        _buyAction = null;
        Close();
        buy?.Invoke(count);
    }
}
