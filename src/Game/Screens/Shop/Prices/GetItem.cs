using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>One way to get an item, perhaps with a button that leads there.</summary>
public sealed class GetItem : Component
{
    public const string BuyHeroFragments = "YXSP", TopUpGems = "BCBS";
    const int FragmentsShortText = 136;

    public Label msg = null!, btnText = null!;
    public Button btn = null!;

    /// <summary>Dims a way that is still locked.</summary>
    public CanvasGroup group = null!;

    /// <summary>Runs after a top-up of gems.</summary>
    [RunTime] public Action? specialAction;

    string button_jump = "";
    int needCount;

    /// <summary>Raised when the player has followed a way that is open.</summary>
    public event Action? Followed;

    public static bool IsOpen(string jump) => jump is BuyHeroFragments or TopUpGems || Player.SystemIsUnlock(jump.Split(',')[0]);

    /// <param name="btnJump">One of the two constants, or a jump for <see cref="ZUITool.SkipWidget(string)"/>.</param>
    public void Load(string text, string btnJump, bool hasButton, int needcount)
    {
        button_jump = btnJump;
        needCount = needcount;
        var system = btnJump.Split(',')[0];
        if (hasButton && system is not (BuyHeroFragments or TopUpGems) && !Enum.TryParse<SystemType>(system, out _)) Log.Error("不存在获取方式系统" + system);
        msg.Text = text;
        btn.Object.Active = hasButton;
        group.Alpha = IsOpen(btnJump) ? 1 : .55f;
        btnText.Text = btnJump switch
        {
            BuyHeroFragments => "购买",
            TopUpGems => "补充宝石",
            _ => IsOpen(btnJump) ? "前往" : "未解锁",
        };
    }

    public void OnClick()
    {
        if (button_jump == BuyHeroFragments) OfferFragments(Math.Max(1, needCount));
        else if (button_jump == TopUpGems) Ui.OpenMoneySupplyDialog(MoneySupplyType.钻石, needCount, specialAction);
        else Ui.SkipWidget(button_jump);
        if (IsOpen(button_jump)) Followed?.Invoke();
    }

    static void OfferFragments(int missing)
    {
        var gems = GamePara.gameConfig.GetVal("hero_part_money", 0) * missing;
        Confirm(Language.Get(FragmentsShortText, gems), () =>
        {
            if (Player.UserFieldDiff(UserDataFieldType.钻石, gems) is not (> 0 and var lacking)) Player.BuyHeroFragments(missing, FragmentsBought);
            else Ui.OpenMoneySupplyDialog(MoneySupplyType.钻石, lacking, () => OfferFragments(missing));
        });
    }

    /// <summary>Fragments that were missing for the locked hero on the screen unlock him at once.</summary>
    static void FragmentsBought()
    {
        FlushWallet();
        if (HeroWidget.instance is not { Object.Active: true } hall || hall.GetCurrentHeroData() is not { } hero || hero.GetVal("is_unlock", false)) return;
        var way = Array.FindLastIndex(hero.GetVal("unlock_type_num", "").Split('|'),
            static way => ZMethodTool.Split(way, ',', 0) is [(int)HeroStateBut.UnlockType.英雄碎片, ..]);
        if (way >= 0) hall.ConfirmUnlockHero(way);
    }
}
