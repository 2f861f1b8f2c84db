using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The sign-in: seven gifts, one for each day on which the player comes.</summary>
public sealed class SevenDayControl : FestivalPage
{
    const int TipText = 814;

    public Label tip = null!;

    /// <summary>The days in their order.</summary>
    public SevenDayInstance[] sevenDayInstance = [];

    protected override Func<bool, object?> Data => Player.GetSignData;

    public override void Refresh()
    {
        tip.Text = Language.Get(TipText);
        var record = Player.GetSignData();
        var gifts = GamePara.GetSignConfig(record.GetVal("sign_type", 1));
        var taken = record.GetVal("sign_num", 0);
        foreach (var (i, day) in sevenDayInstance.Index())
            day.Load(i + 1, gifts.GetVal($"{i + 1}", ""), isTaken: i < taken, isReady: i == taken && Player.GetSevenDayRedPoint());
    }
}
