using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What places bring in the two camps: among all who take part, and in each camp. Below stands what the player's own place brings at least.</summary>
public sealed class ActivityAward : OnceDialog
{
    const int ElementTab = 1;

    /// <summary>All, elements, machines.</summary>
    public ButCommonItem[] tabs = [];
    public RankAwardPanel awards = null!;
    public SceneObject myAwardItem = null!, content = null!;
    public Label myRank = null!;
    public AwardTemp rankAward = null!;

    int current = -1;

    public void Load()
    {
        foreach (var (i, tab) in tabs.Index()) tab.Init(() => OnClick(i));
        OnClick(0);
        FadeIn();
    }

    void OnClick(int tab)
    {
        if (tab == current) return;
        current = tab;
        foreach (var (i, button) in tabs.Index()) button.Load(i == tab);
        var ofCamp = tab > 0;
        // Each camp's prizes come under the name of the other one.
        var rows = !ofCamp ? Player.rank_rewards : tab == ElementTab ? Player.left_camp_rewards : Player.right_camp_rewards;
        var isMine = Player.camp != "" && (!ofCamp || Player.camp == (tab == ElementTab ? "right" : "left"));
        var rank = !isMine ? 0 : ofCamp ? Player.camp_user_rank : Player.camp_all_rank;
        var mine = awards.Load(rows ?? [], ofCamp, rank);
        myAwardItem.Active = mine is not null;
        if (mine is null) return;
        myRank.Text = $"你现在第{rank}名，{(ofCamp ? "至少能得到" : "能得到")}";
        foreach (var (tile, prize) in content.Fill(rankAward, Prize.StrToPrizeList(mine.GetVal(ofCamp ? "fail_rewards" : "rewards", "")))) tile.Load(prize, showCount: true);
    }
}
