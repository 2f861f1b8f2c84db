using System.Collections;

namespace Keepfall.Game;

/// <summary>What screens show of the player's rank.</summary>
public sealed partial class ZUITool
{
    /// <summary>The step with which a rank begins.</summary>
    public static Hashtable? GetDuanWeiDataByRank(int rank) => GamePara.duanweiunlock.Values.FirstOrDefault(step => step.GetVal("jiewei", 0) == rank);

    public void ShowRankMessage(RankChangeTipsInfo rank_info) => Open<RankChangeTips>()?.Show(rank_info);

    /// <summary>Whether a change of rank points led into another rank.</summary>
    public static bool CheckUpDuanWei(int before, int now) => GamePara.GetDuanWei(before) != GamePara.GetDuanWei(now);

    /// <summary>Lights as many stars as the player has of his rank, and hides those that the rank doesn't have. The first child of a star is its light.</summary>
    public static void ShowDuanweiStar(int weiwang, IReadOnlyList<UiRect> stars)
    {
        if (GamePara.GetStarts(weiwang) is not [var reached, var total and > 0]) return;
        foreach (var (i, star) in stars.Index())
            if (i < total) star.Object.Child(0).Active = i < reached;
            else star.Object.Active = false;
    }

    /// <summary>How many of the chests for rank points can be claimed.</summary>
    public static int GetCanGetRAItemCount()
    {
        var player = ZUserData.instance!;
        var (points, taken) = (player.GetMaxWeiWang(), player.GetAwardStatus());
        return MWCupAward.Road.Count(prize => MWCupAward.PointsOf(prize) <= points && !taken!.Contains(prize.GetVal("level", 0)));
    }

    /// <summary>The scenery in which players of so many rank points fight.</summary>
    public static Sprite? GetPKBG(int weiwang)
    {
        var name = GamePara.GetDuanWeiConfig(weiwang).GetVal("map", "");
        var picture = Assets.Load<Sprite>("imageatlas", "fightbg", name, canNull: true);
        if (picture is null) Log.Error("ImageAtlas/fightbf 下缺少对应图片 ：" + name);
        return picture;
    }
}
