using System.Collections;

namespace Keepfall.Game;

/// <summary>The beast's health with its chests, and the player's place.</summary>
public sealed partial class DBWidget
{
    /// <summary>Seconds between two looks at the ranking.</summary>
    const int RANK_FLUSH_TIME = 300;

    const int MostRanks = 1000;

    /// <summary>The shares of its health that open the chests.</summary>
    static readonly float[] hpRates = [.3f, .6f, 1];

    /// <summary>Its fill is the share that is gone.</summary>
    public Image img_hp = null!;

    /// <summary>In the order of their shares.</summary>
    public DBHPAward[] hpAwards = [];

    public Label text_bossHp = null!, text_myRank = null!;
    public SceneObject trans_eff = null!;

    float bossHpRate;
    Hashtable? rankData;
    Routine? rankCoro;

    /// <summary>A place as all of the raid's lists show it.</summary>
    internal static string PlaceText(int place) => place == 0 ? "未上榜" : place <= 5000 ? $"{place}" : "5000+";

    void ShowHealth()
    {
        bossHpRate = Math.Clamp(1 - (float)serverData.GetVal("boss_left_hp", 0) / Math.Max(1, serverData.GetVal("boss_all_hp", 0)), 0, 1);
        text_bossHp.Text = $"{(int)(bossHpRate * 1000) / 10f}%";
        img_hp.FillAmount = bossHpRate;
        var taken = serverData.GetVal("prize", "")!;
        foreach (var (i, award) in hpAwards.Index())
        {
            var state = taken.Contains($"{i + 1}") ? DBHPAward.State.Taken : bossHpRate < hpRates[i] ? DBHPAward.State.Closed : DBHPAward.State.Open;
            award.Load(serverData.GetVal("boss_info", 0), i, hpRates[i], state);
        }
    }

    IEnumerator RankTask()
    {
        while (true)
        {
            GetRankData();
            yield return new WaitSeconds(RANK_FLUSH_TIME);
        }
    }

    void GetRankData() => ZServer.instance?.CallWithoutMask("GetBossRank", (code, data) =>
    {
        if (this.Live() is null) return;
        if (code != 0)
        {
            Log.Error("获取排行数据出错");
            return;
        }
        rankData = data as Hashtable;
        var place = (rankData?["user"] as Hashtable).GetVal("rank", 0);
        text_myRank.Text = PlaceText(place);
        if (place > 0) ZResTool.ShowEffect("UI_Boss_IconShow10", trans_eff);
        if (panel_ranking.Object.Active) panel_ranking.Load(rankData);
    }, 1, MostRanks);

    void ClickRanking()
    {
        panel_ranking.Open();
        panel_ranking.Load(rankData);
    }
}
