using System.Collections;

namespace Keepfall.Game;

/// <summary>What screens show of the player's rank.</summary>
public sealed partial class ZUITool
{
    /// <summary>The unlock table's first row for a rank.</summary>
    public static Hashtable? GetDuanWeiDataByRank(int rank) => GamePara.duanweiunlock.Values.FirstOrDefault(step => step.GetVal("jiewei", 0) == rank);

    public void ShowRankMessage(RankChangeTipsInfo rank_info) => RankChangeTipsManager.Instance.ShowMessage(rank_info);

    /// <summary>Whether a change of rank points led into another rank.</summary>
    public static bool CheckUpDuanWei(int before, int now) => GamePara.GetDuanWei(before) != GamePara.GetDuanWei(now);

    /// <summary>Lights the stars earned in the current rank and hides the surplus ones. A star's first child is its lit image.</summary>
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

    /// <summary>The fight background for these rank points.</summary>
    public static Sprite? GetPKBG(int weiwang)
    {
        var name = GamePara.GetDuanWeiConfig(weiwang).GetVal("map", "");
        var picture = Assets.Load<Sprite>("imageatlas", "fightbg", name, canNull: true);
        if (picture is null) Log.Error("ImageAtlas/fightbf 下缺少对应图片 ：" + name);
        return picture;
    }
}
