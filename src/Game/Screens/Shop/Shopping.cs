using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the shop's screens share.</summary>
static class Shopping
{
    public static bool GuideShows => Novice.current is { BlocksScreen: true };

    public static PriceType PriceTypeOf(Hashtable? goods) => GamePara.CurrencyTypeToPriceType(goods.GetVal("currency_type", 0), goods.GetVal("price", 0));

    /// <summary>The item that pays such a price; 0 for free goods and real money.</summary>
    public static int CurrencyItem(this PriceType type) => type switch
    {
        PriceType.金币 => ItemId.Coin,
        PriceType.钻石 => ItemId.Gem,
        PriceType.代币券 => ItemId.Coupon,
        _ => 0,
    };

    public static bool Affords(PriceType type, int total) =>
        type.CurrencyItem() == 0 || Player.UserFieldEnough(ZUserData.CurrencyTypeToFieldType((int)type - 1), total);

    /// <summary>Whether the player can pay. If not, opens the dialog that offers what is missing.</summary>
    public static bool CanPay(Hashtable goods, int count = 1) =>
        PriceTypeOf(goods).CurrencyItem() == 0 || Player.UserFieldEnoughAndNeedDialog(goods.GetVal("currency_type", 0), goods.GetVal("price", 0) * count);

    public static void FlushWallet() => Player.FlushUserInfo(ZUITool.FlushAnyoneCoinAndGem);

    public static void Confirm(string question, Action confirmed) => Ui.DialogOpen(question, confirmed, cancelBtn: true);

    public static Sprite? ShopSprite(string name) => ZResTool.GetSprite(ZResTool.AtlasType.shopicon, name, canNull: true);

    /// <summary>Makes a row's contents smaller when they are wider than the row.</summary>
    public static void ShrinkToFit(this SceneObject row) => Prop.Zoom.Set(row.Transform, Math.Min(1, row.Rect.Size.X / Layouts.Preferred(row, axis: 0)));

    /// <summary>Flips goods in one after the other.</summary>
    /// <param name="step">Seconds between two of them.</param>
    public static void FlipIn(this IEnumerable<Component> goods, float seconds = .3f, float step = .1f)
    {
        foreach (var (index, item) in goods.Index())
        {
            item.Transform.StopTweens();
            Prop.ScaleX.Set(item.Transform, 0);
            item.Transform.Tween(Prop.ScaleX, 1, seconds).After(index * step);
        }
    }

    public static void FlipIn(this Component item, float seconds = .3f) => new[] { item }.FlipIn(seconds);

    /// <summary>Shows a sprite of the shop, or downloads the picture at a web address.</summary>
    public static void ShowPicture(this Image image, string picture, string fallback)
    {
        image.Sprite = ShopSprite(picture) ?? ShopSprite(fallback);
        if (!picture.Contains("http", StringComparison.Ordinal)) return;
        ZUITool.instance?.StartRoutine(Download(image.Sprite));

        IEnumerator Download(Sprite? standIn)
        {
            var request = ZResTool.GetSpriteByURL(picture, checkOldMD5: false);
            yield return request;
            if (request.data is not Sprite sprite) Log.Info("下载图片失败:" + picture);
            else if (image.IsLive() && image.Sprite == standIn) image.Sprite = sprite;
        }
    }
}
