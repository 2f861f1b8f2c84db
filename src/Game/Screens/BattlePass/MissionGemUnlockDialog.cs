/*
 * Asks whether to spend gems on the rest of a battle pass level or on the advanced pass. Open
 * stores the type, and Renew works out price, texts and server call for it, so it can run again
 * while the dialog is open. Buy sends that call, and Bought refreshes the battle pass screen when
 * it succeeds.
 */
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Sells for gems what the next level of the battle pass still takes, or the advanced pass.</summary>
public sealed class MissionGemUnlockDialog : OnceDialog, IRenewed
{
    const int MissingText = 688, NewLevelText = 863, Pass = 260001;

    public Label title = null!, buyText = null!, costCount = null!;
    public AwardTemp awardTemp = null!;

    GemBuyType type;
    int cost;
    /// <summary>
    /// Names the server call, and also tells Bought which of the two was sold.
    /// </summary>
    string call = "";

    public enum GemBuyType { UpLv, UpType }

    public void Open(GemBuyType gemBuyType)
    {
        type = gemBuyType;
        Renew();
        FadeIn();
    }

    public void Renew()
    {
        if (type == GemBuyType.UpLv) OfferLevel();
        else OfferAdvancedPass();
        costCount.Color = WCSystemMessage.GetToolIdColor(ItemId.Gem);
        costCount.Text = $"{GamePara.GetToolName(ItemId.Gem)}x{cost}";
    }

    public void Buy()
    {
        if (Player.UserFieldEnoughAndNeedDialog(UserDataFieldType.钻石, cost)) ZServer.instance?.CallWithoutMask(call, Bought);
        // Closes at once, even when gems are short; the answer reaches Bought later.
        Close();
    }

    void OfferLevel()
    {
        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(战令购买经验红点, false);
        var needed = GamePara.missionWarMedalMax;
        var missing = needed - Player.warMakeProgress;
        // The price per medal is rounded down before it is multiplied: 1000 gems for 300 medals
        // make 3 each, so 120 missing medals cost 360. A zero maximum would divide by zero, so it
        // costs 0.
        cost = needed == 0 ? 0 : GamePara.gameConfig.GetVal("buywar", 0) / needed * missing;
        call = "BuyWarLevel";
        title.Text = "升级战令";
        buyText.Text = Language.Get(MissingText, missing);
        awardTemp.Load(UserDataFieldType.战令奖章, missing);
    }

    void OfferAdvancedPass()
    {
        cost = GamePara.gameConfig.GetVal("lvupwar", 0);
        call = "UpTypeWar";
        title.Text = "获取高级战令";
        buyText.Text = "要花费宝石购买高级战令吗？";
        awardTemp.awardIcon.icon.Sprite = Shopping.ShopSprite(GamePara.libaoConfig[Pass].GetVal("picture_small", ""));
    }

    void Bought(int code, object? _)
    {
        if (code != 0) return;
        if (call == "BuyWarLevel")
        {
            Ui.ShowMessage(Language.Get(NewLevelText));
            ZSoundTool.PlaySound("Effect_roleup");
        }
        MissionWidget.instance?.FlushWarData();
    }
}
