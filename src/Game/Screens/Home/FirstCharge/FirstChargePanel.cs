using System.Collections;

namespace Keepfall.Game;

/// <summary>The first top-up's gift with a hero of choice in place of the one that it names.</summary>
public sealed class FirstChargePanel : OnceDialog
{
    const int NotToppedUp = 0, ToppedUp = 1, Claimed = 2;

    /// <summary>The button's text in the first state; those of the other two follow it.</summary>
    const int PriceText = 26;

    public Image bg = null!;
    public Button buy = null!;
    public Label price = null!;

    /// <summary>Has the button's two looks.</summary>
    public VStatusController looks = null!;

    int firstPay;

    public void Load()
    {
        // Older servers only send the state.
        var record = ZUserData.instance!.FirstPay();
        ShowState(record is [_, _, > 0, ..] ? Claimed : (int)record.ElementAtOrDefault(0));
        bg.ShowPicture(GamePara.libaoConfig[MWFirstPanel.Gift].GetVal("picture_small", ""), "firstPayLiBao");
        FadeIn();
    }

    public void Buy()
    {
        if (firstPay != ToppedUp) ZUITool.instance!.SkipWidget(SystemType.购买资源, ResourceType.Coupon.GetEnumToIndexStr());
        else ZUITool.instance!.OpenSixUnLockHeroPanel(OptionalDialog.NoLevel, isFirst: true)?.Flush += Flush;
    }

    void Flush(Hashtable? rewards)
    {
        ZUserData.instance!.FlushUserInfo();
        ZUITool.instance!.OpenShowAwardWidget(rewards);
        if (Destroyed) return;
        ShowState(Claimed);
        Close();
    }

    void ShowState(int state)
    {
        firstPay = state;
        if (state is >= NotToppedUp and <= Claimed) price.Text = Language.Get(PriceText + state);
        else Log.Error("首充状态越界 " + state);
        looks.Apply(state == ToppedUp ? "canGet" : "cantGet");
        buy.Interactable = state != Claimed;
    }
}
