using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The rankings of the two camps: of all who take part, and of each camp.</summary>
public sealed class ActivityRank : CampTabsDialog
{
    static readonly string[] lists = ["all", "right", "left"], titles = ["总排名", "元素排名", "机械排名"];

    public Label panelName = null!;
    public AllRank allRank = null!;

    /// <summary>The player's own place, above the list.</summary>
    public RankItem myInfoItem = null!;

    public bool ShowsAll => Current == All;

    protected override void Show(int tab)
    {
        panelName.Text = titles[tab];
        Player.GetCampRanking(lists[tab], ranking =>
        {
            // Another tab may have been chosen meanwhile.
            if (Destroyed || tab != Current) return;
            myInfoItem.Load(ranking["user_info"] ?? new Hashtable());
            FitPage(myInfoItem.Object);
            allRank.Load(HashtableTool.GetValList<Hashtable>(ranking, "rank_info") ?? []);
        });
    }
}
