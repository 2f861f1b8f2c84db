using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What places bring in the two camps: among all who take part, and in each camp. Below stands what the player's own place brings at least.</summary>
public sealed class ActivityAward : CampTabsDialog
{
    public RankAwardPanel awards = null!;
    public SceneObject myAwardItem = null!, content = null!;
    public Label myRank = null!;
    public AwardTemp rankAward = null!;

    protected override void Show(int tab)
    {
        var ofCamp = tab != All;
        // Each camp's prizes come under the name of the other one.
        var rows = tab switch { Elements => Player.left_camp_rewards, Machines => Player.right_camp_rewards, _ => Player.rank_rewards };
        var isMine = Player.camp != "" && (!ofCamp || Player.camp == (tab == Elements ? "right" : "left"));
        var rank = !isMine ? 0 : ofCamp ? Player.camp_user_rank : Player.camp_all_rank;
        var mine = awards.Load(rows ?? [], ofCamp, rank);
        myAwardItem.Active = mine is not null;
        FitPage(myAwardItem);
        if (mine is null) return;
        myRank.Text = $"你现在第{rank}名，{(ofCamp ? "至少能得到" : "能得到")}";
        RankAwardItem.ShowPrizes(content, rankAward, mine.GetVal(ofCamp ? "fail_rewards" : "rewards", ""));
    }
}
