using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One of the hero screen's two action buttons, whose meaning changes with the hero and the skin.</summary>
public sealed class HeroStateBut : Component
{
    /// <summary>What a hero or a skin is paid with. With 商店数据购买 the count is the shop id of a gift pack.</summary>
    public enum UnlockType { 空, 金币, 钻石, 英雄碎片, 点券, 特殊英雄碎片, 皮肤碎片, 商店数据购买 }

    public Label butText = null!, toolText = null!;
    public Image toolIcon = null!;
    public SceneObject price = null!;

    Action? pressed;

    /// <param name="dimmed">Greys the button. Its action still runs, and tells the player why he can't have it.</param>
    public void SetValue(string butStr, Action action, bool dimmed = false)
    {
        Object.Active = true;
        pressed = action;
        butText.Text = butStr;
        price.Active = false;
        Get<Image>()!.Material = dimmed ? Material.Grey : null;
    }

    public void SetValue(int needCount, UnlockType unlockType, string butName, Action action, bool dimmed = false)
    {
        SetValue(butName, action, dimmed);
        if (unlockType != UnlockType.商店数据购买)
        {
            var field = ZUserData.HeroUnlockTypeToFieldType(unlockType);
            ShowPrice(field, $"{Player.GetUserField(field)}/{needCount}");
            return;
        }
        var pack = GamePara.GetSkinShopConfig(needCount);
        if (CurrencyOf(pack) is { } currency) ShowPrice(currency, pack.GetVal("price", ""));
        else butText.Text = "￥" + pack.GetVal("price", "");
    }

    /// <summary>Null for a pack that costs money.</summary>
    public static UserDataFieldType? CurrencyOf(Hashtable pack) => pack.GetVal("price_type", 0) switch
    {
        1 => UserDataFieldType.金币,
        2 => UserDataFieldType.钻石,
        4 => UserDataFieldType.点券,
        _ => null,
    };

    protected override void OnWake() => Get<Button>()!.Clicked += () => pressed?.Invoke();

    void ShowPrice(UserDataFieldType field, string text)
    {
        price.Active = true;
        toolIcon.Sprite = ZResTool.GetUserFieldSmallIcon(field);
        toolText.Text = text;
    }
}
