using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The rules of the seasons, with what they mean for the player's own points.</summary>
public sealed class SeasonSettlementDialog : OnceDialog
{
    const int FirstText = 701, CarryOverFrom = 6000;

    /// <summary>The title, then a heading and a text for each of the three rules.</summary>
    public Label[] texts = [];

    /// <summary>The points now, what the end pays, the points after it, and what keeping the tier pays again.</summary>
    public Label[] contentTable_Texts2 = [];

    /// <summary>The points, those of the tier, of a streak and of a strong opponent, each for a win and then for a loss.</summary>
    public Label[] contentTable_Texts3 = [];

    public void Open()
    {
        foreach (var (i, text) in texts.Index()) text.Text = Language.Get(FirstText + i);
        var user = Player.GetUser();
        var points = user.GetVal("weiwang", 0);
        var tier = GamePara.GetDuanWeiConfig(points);
        var coins = Prize.StrToPrizeList(tier.GetVal("seasonprize", "")).FirstOrDefault()?.count ?? 0;
        Show(contentTable_Texts2, points, coins, PointsAfter(points, tier), coins);

        var rules = GamePara.pipeiduanweiguize.GetValueOrDefault(tier.GetVal("id", 0));
        var streak = Math.Min(Rule("continue_win_max_score"), Rule("continue_win_score") * user.GetVal("continuewin", 0));
        Show(contentTable_Texts3,
            Rule("win_score"), Rule("lose_score"), Rule("duanwei_score"), 0, streak, 0, Rule("qiangdi_win_score"), Rule("qiangdi_lose_score"));
        FadeIn();

        int Rule(string column) => rules.GetVal(column, 0);
    }

    /// <summary>The points with which the next season would begin.</summary>
    public static int PointsAfter(int points, Hashtable? tier)
    {
        var reset = tier.GetVal("seasonscore", 0) is not 0 and var score ? score : points;
        return GamePara.SEASON_SCORE_ADD is [> 0 and var step, var kept] ? reset + Math.Max(0, points - CarryOverFrom) / step * kept : reset;
    }

    static void Show(Label[] cells, params int[] numbers)
    {
        foreach (var (cell, number) in cells.Zip(numbers)) cell.Text = number.ToString();
    }
}
