using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Recommends a tab of the shop: an activity's picture, and in front of it something that is sold there.</summary>
public abstract class PromotionPanel : Component
{
    public Image image = null!;
    public Button skipBT = null!;

    /// <summary>Shows until the picture is there.</summary>
    public Label itemDescribe = null!;
    public HotTemp05? goodsTile;
    public Label? goodsName;
    public PriceBtn? priceBtn;

    ActivityData activity;

    /// <summary>What analytics calls a click on the button.</summary>
    protected abstract string ClickName { get; }

    /// <summary>The best that the shop sells there; null when nothing is left.</summary>
    protected abstract Hashtable? GoodsOn(int tab);

    /// <param name="id">The activity's "huodongid". Its "value" is the tab, its "picture" a sprite of the shop or a web address.</param>
    public void Load(int id)
    {
        activity = GamePara.GetActivityDataByHuoDongId(id);
        Object.Active = true;
        if (int.TryParse(activity.value, out var tab)) ShowGoods(GoodsOn(tab));
        if (activity.pictrue is not { Length: > 0 } myUrl) return;
        if (ShopSprite(myUrl) is { } own) ShowPicture(own);
        else StartRoutine(Download(myUrl));
    }

    public void SkipFunc()
    {
        DataRangersTool.ClickBtn(ClickName);
        if (activity.value is not { Length: > 0 } tab) return;
        Ui.SkipWidget(activity.systemType, tab);
    }

    protected override void OnWake() => skipBT.Clicked += SkipFunc;

    void ShowGoods(Hashtable? goods)
    {
        Object.Active = goods is not null;
        if (goods is null) return;
        var item = goods.GetVal("item", 0);
        if (item == 0) item = Prize.StrToPrizeList(goods.GetVal("items", ""))[0].itemId;
        goodsTile?.Load(item, is_show_highlight: true);
        goodsName?.Text = goods.GetVal("ShopName", "");
        priceBtn?.Load(goods);
    }

    void ShowPicture(Sprite picture)
    {
        itemDescribe.Object.Active = false;
        image.Color = Color.White;
        image.Sprite = picture;
    }

    IEnumerator Download(string url)
    {
        var request = ZResTool.GetSpriteByURL(url, checkOldMD5: false);
        yield return request;
        if (request is { code: 0, data: Sprite picture }) ShowPicture(picture);
        else ZUITool.instance?.ShowMessage($"{request.data}", canPlaySound: true);
    }
}
