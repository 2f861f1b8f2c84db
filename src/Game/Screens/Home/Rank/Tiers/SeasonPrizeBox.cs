using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The season's prize for wins: how many are missing, and the way to claim it.</summary>
public sealed class SeasonPrizeBox : Component
{
    public Label SeasonDesribeText = null!, SeasonStatusText = null!, title = null!;
    public SceneObject Tips_game = null!;

    /// <summary>Gets the prize table of a claim, or null if it failed.</summary>
    public event Action<Hashtable?>? Claimed;

    static Hashtable Season => GamePara.GetCurrentSeason() ?? [];

    static int Needed => Season.GetVal("lowest_win", int.MaxValue);

    static int Wins => Player.GetUser().GetVal("season_prize_winnum", 0);

    static bool IsTaken => Player.seasonPrizeStatus == 2;

    public static bool Waits => !IsTaken && Wins >= Needed;

    public void Load()
    {
        title.Text = $"S{GamePara.GetCurrentSeasonNum()} 赛季宝箱";
        var tier = GamePara.duanweitb.GetValueOrDefault(Season.GetVal("rank_qualification", 0)).GetVal("name", "").Replace(",", "");
        SeasonDesribeText.Text = Language.Get(LanguageValueType.赛季奖励领取条件描述).QelFormat(tier, "", Needed);
        SeasonStatusText.Text = IsTaken ? "已领取" : Waits ? "可领取" : $"{Wins}/{Needed}";
        Tips_game.Active = Waits;
    }

    public void GetSeasonAward() => Click(prizes => Claimed?.Invoke(prizes));

    /// <summary>Claims the prize, or tells about the season.</summary>
    public static void Click(Action<Hashtable?> claimed)
    {
        if (Waits) Player.GetSeasonAward(claimed);
        else if (Season.Count > 0) Ui.Open<SeasonDialog>()?.Open(Season);
    }
}
