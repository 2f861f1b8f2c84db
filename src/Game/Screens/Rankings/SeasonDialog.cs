/*
 * Shows the running season from its config row and the player's points. Open works out the time
 * left, the tier with its prizes, the points after the reset and the progress in wins, and passes
 * each set of prizes as a string to the local Show, which fills tiles with them. The reset comes
 * from SeasonSettlementDialog.PointsAfter, so both dialogs name the same number.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The running season: when it ends, and what the player gets then and for his wins.</summary>
public sealed class SeasonDialog : OnceDialog
{
    public Label title = null!, end = null!, tierName = null!, reset = null!, condition = null!;
    public Image tierIcon = null!;
    public Slider wins = null!;
    public AwardTemp awardTemp = null!;

    /// <summary>The prizes of the tier and of the season, and the chests that duels of this tier bring.</summary>
    public SceneObject tierPrizes = null!, seasonPrizes = null!, chests = null!;

    public void Explain() => Ui.Open<SeasonSettlementDialog>()?.Open();

    /// <summary>
    /// The setting separates groups by "|", so the prizes within a group use ";" and are turned
    /// back here: "1:a;b|3:c" gives rank 1 with "a|b" and rank 3 with "c". Entries without exactly
    /// one colon are dropped, so an empty setting gives no rows; a rank that isn't a number throws.
    /// </summary>
    public void ShowPlaces() => Ui.Open<RankGroupAwardShow>()?.Open(
    [
        .. from range in GamePara.gameConfig.GetVal("season_place_prize", "").Split('|')
           let parts = range.Split(':')
           where parts.Length == 2
           select new Hashtable { ["rank"] = int.Parse(parts[0]), ["prize"] = parts[1].Replace(';', '|') },
    ]);

    public void Open(Hashtable season)
    {
        var points = Player.GetUser().GetVal("weiwang", 0);
        var tier = GamePara.duanweitb[GamePara.GetDuanWei(points)];
        var close = season.GetVal<DateTime>("season_end");
        var left = close - GamePara.GetServerTime();
        title.Text = $"第{GamePara.GetCurrentSeasonNum()}赛季";
        // Hours are what remains beyond the whole days: 50 hours read as 2 days and 2 hours.
        end.Text = $"{close:M月d日}结束，还有{left.Days}天{left.Hours}小时";

        tierIcon.Sprite = ZResTool.GetRankIcon(points);
        tierName.Text = MWCupAward.RankName(points);
        var after = SeasonSettlementDialog.PointsAfter(points, tier);
        reset.Text = after == points ? "结算后威望不变" : $"结算后威望回到{after}";
        Show(tierPrizes, tier.GetVal("seasonprize", ""));

        var (needed, won) = (season.GetVal("lowest_win", 0), Player.GetUser().GetVal("season_prize_winnum", 0));
        condition.Text = $"在{GamePara.duanweitb[season.GetVal("rank_qualification", 1)].GetVal("name", "").Replace(",", "")}及以上段位赢得{needed}场后可以领取";
        wins.Max = needed;
        wins.Value = won;
        // The text stops at the goal: 7 wins of 5 needed read "5/5".
        wins.Object.Child("label")!.Get<Label>()!.Text = $"{Math.Min(won, needed)}/{needed}";
        Show(seasonPrizes, season.GetVal("season_rewards", ""));
        // Chest ids are put into the form of a prize string, one of each, so that Show can take
        // them: 3 and 4 become "3,1|4,1".
        Show(chests, string.Join('|', GamePara.GetDuelBoxes(GamePara.GetDuanWei(points)).Select(static chest => $"{chest},1")));
        FadeIn();

        void Show(SceneObject parent, string prizes)
        {
            foreach (var (tile, prize) in parent.Fill(awardTemp, Prize.StrToPrizeList(prizes))) tile.Load(prize);
        }
    }
}
