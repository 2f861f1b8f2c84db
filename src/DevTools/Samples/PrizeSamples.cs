/*
 * Loads fixed prizes into widgets that already lie below this object, which Part looks up by their
 * class. OnStart enters the sample player, fills the widgets, and starts a winner line that keeps
 * restarting itself through NextWinner.
 */
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Fills the small views of prizes, for the studio.</summary>
public sealed class PrizeSamples : Component
{
    public FlyAwardTipController flyTips = null!;

    public void ShowChestTip() => Ui.OpenToolDialog(39, Object.Rect.GetCenterPos());

    public void ShowTips() => flyTips.Open(Prize.StrToPrizeList("1000100,500|1000200,20|1000300,1"));

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        Part<LessHas>().Load(1000150, 40);
        Part<ShopLiBaoSubItem>().Load(1000300, 3);
        Part<CommonAwardItem>().Load("1000200,60");
        Part<KingBoxAward>().Load(ItemId.Coin, 800);
        // The tip is found and filled at each click, from the item's "describe" value, or with an
        // empty text if there is none.
        Part<SpecialSlotItem>().OnClick += id => Part<PrizeTip>().Load(GamePara.GetItemConf(id).GetVal("describe", ""));
        var winner = Part<PlayerAwardItem>();
        // Set before the first run, so that the end of one move can call NextWinner for the next.
        winner.animEnd = NextWinner;
        NextWinner(winner);
    }

    static void NextWinner(PlayerAwardItem line)
    {
        line.Load(new() { ["name"] = "云朵将军", ["count"] = 120 });
        line.MoveAnim(-48, 48, 3);
    }

    /// <summary>
    /// Also finds inactive widgets. The page must hold one of each requested class, as the result
    /// is used without a null check.
    /// </summary>
    T Part<T>() where T : Component => Object.FindBelow<T>(inactiveToo: true)!;
}
