using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows in the studio how the player receives prizes, over the home screen and without a server.</summary>
public sealed class RewardSamples : Component
{
    /// <summary>The prizes by button.</summary>
    static readonly Dictionary<string, string> gifts = new() { ["coins"] = "1000100,500", ["gems"] = "1000200,18", ["stamina"] = "1000511,30" };

    static ZUITool Ui => ZUITool.instance!;

    static Hashtable Record => ZUserData.instance!.GetUser();

    /// <summary>The prizes fly from the button to their counters.</summary>
    public void Give(string button)
    {
        var prizes = Prize.StrToPrizeList(gifts[button]);
        prizes.ForEach(Own);
        Ui.ShowPrizeTip(prizes, trans: PlaceOf(button));
    }

    /// <summary>As a server answers a claim.</summary>
    public void Claim(string button)
    {
        List<Hashtable> skills = [new() { ["skillid"] = 2030260, ["fragments"] = 3 }];
        Hashtable table = new() { ["coin"] = 1200, ["gem"] = 20, ["build_goods"] = 60, ["skills"] = skills };
        foreach (var prize in Ui.HashtableToPrizes(table)) Own(prize);
        Ui.OpenShowAwardWidget(table, PlaceOf(button));
    }

    /// <summary>Prizes that the player has paid for.</summary>
    public void Buy()
    {
        var (bought, cost) = (new Prize(1000100, 600), new Prize(1000200, 6));
        Own(bought);
        Own(new(cost.type, cost.id, -cost.count));
        ZUITool.FlushAnyoneCoinAndGem();
        Ui.ShowPrizeTip([bought], cost);
    }

    public void Yield() => Ui.NewPveGuaJiTip([(new(1000100, 480), new(1000100, 600)), (new(1000160, 36), new(1000160, 45))]);

    /// <summary>Items without a counter on the screen fly as tiles.</summary>
    public void Items(string button) => Ui.OpenGemAndCoinFlyPanel(
        [.. from item in (int[])[7013, 2030260, 100005] select new GemAndCoinFlyPanel.FlyData(new(item, 4), PlaceOf(button).GetCenterPos())]);

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        Ui.OpenWidget<MainWidget>();
        Object.SetLayer(Layers.UI);
    }

    protected override void OnDestroy()
    {
        ZUITool.instance?.UnLoadAllUi(includeOpen: true);
        ZUITool.instance?.ClearSCanvas();
    }

    UiRect PlaceOf(string button) => Object.Child("buttons/" + button)!.Rect;

    static void Own(Prize prize)
    {
        if (prize.type == PrizeType.explore_tili) ZUserData.instance!.exploreTiLi!["tili"] = ZUserData.instance.exploreTiLi.GetVal("tili", 0) + prize.count;
        string? key = prize.type switch
        {
            PrizeType.coin => "coin",
            PrizeType.gem => "gem",
            PrizeType.build_goods => "build_goods",
            PrizeType.coupon => "rmb_ticket",
            _ => null,
        };
        if (key is not null) Record[key] = Record.GetVal(key, 0) + prize.count;
    }
}
