using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The rankings of the two camps: of all who take part, and of each camp.</summary>
public sealed class ActivityRank : OnceDialog
{
    static readonly string[] lists = ["all", "right", "left"], titles = ["总排名", "元素排名", "机械排名"];

    public Label panelName = null!;

    /// <summary>All, elements, machines.</summary>
    public ButCommonItem[] tabs = [];
    public AllRank allRank = null!;

    /// <summary>The player's own place, below the list.</summary>
    public RankItem myInfoItem = null!;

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
        panelName.Text = titles[tab];
        Player.GetCampRanking(lists[tab], ranking =>
        {
            // Another tab may have been chosen meanwhile.
            if (Destroyed || tab != current) return;
            allRank.Load(HashtableTool.GetValList<Hashtable>(ranking, "rank_info") ?? []);
            myInfoItem.Load(ranking["user_info"] ?? new Hashtable());
        });
    }
}
