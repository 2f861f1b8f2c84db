using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Asks before goods of the shop are bought: what they give, and for how much.</summary>
public sealed class ShopConfirmPanel : DialogBase<ShopConfirmPanel>
{
    public AwardTemp awardTemp = null!;
    public SceneObject awardTemps = null!;
    public Label question = null!;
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
        var (type, price) = (PriceTypeOf(data), data.GetVal("price", 0));
        var cost = type switch
        {
            PriceType.免费 => "免费",
            PriceType.人民币 => $"花费<color=#c0432f>{price / 100m}元</color>",
            _ => $"花费<color=#c0432f>{GamePara.GetToolName(type.CurrencyItem())}x{price}</color>",
        };
        question.Text = $"是否{cost}购买<color=#2f7fd6>{data.GetVal("ShopName", "")}</color>？";
    }

    void Buy(int count)
    {
        var buy = _buyAction;
        _buyAction = null;
        Close();
        buy?.Invoke(count);
    }
}
