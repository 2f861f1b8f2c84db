using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The rank card: points, tier and season, the next prize of the cup road, and a mark when the next win would promote.</summary>
public sealed class MWCupAward : Component
{
    const int NextAwardText = 397;

    /// <summary>The emblem of a player who can't fight for points yet.</summary>
    const string NoTier = "00";

    public Label text_nowCup = null!, text_season = null!, text_name = null!, text_nextCup = null!;
    public Label? AwardDescribe;
    public Image img_icon = null!, CurrentAwardIcon = null!;
    public Slider img_slider = null!;
    public SceneObject CanGetAward = null!, jinJiSaiIma = null!;

    /// <summary>Holds the light round the tier's emblem. Only the cup road has it.</summary>
    public SceneObject? effPos;

    /// <summary>The bar leads to the next tier instead of the next prize.</summary>
    public bool leadsToTier;

    string shine = "";

    /// <summary>While the points of a won duel are counted up, nothing else changes the card.</summary>
    public bool Counts { get; set; }

    /// <summary>The rows of the road that hold a prize, from its start.</summary>
    public static IEnumerable<Hashtable> Road => GamePara.myDuanweiBoxPrize.Values.Where(static row => row.GetVal("reward", "") != "").OrderBy(PointsOf);

    public static int PointsOf(Hashtable row) => row.GetVal("weiwang", 0);

    public static string RankName(int points) => GamePara.GetDuanWeiUnLockConfig(points).GetVal("tag", "").Replace(",", "");

    /// <summary>A tier's name, whose second part is smaller and lower where the text can show that.</summary>
    /// <param name="name">Both parts, with a comma between them.</param>
    public static void ShowRankName(Label text, string name) => text.Text = text is RichText && name.Split(',') is [var first, var second]
        ? $"{first}<voffset=-0.08em><size=0.78em>{second}</size></voffset>"
        : name.Replace(",", "");

    public static void ShowRankName(Label text, int points) => ShowRankName(text, GamePara.GetDuanWeiUnLockConfig(points).GetVal("tag", ""));

    /// <summary>The tier of these points, as results and hints call it. Its badges show the "tag".</summary>
    public static void ShowTierName(Label text, int points) => ShowRankName(text, GamePara.GetDuanWeiUnLockConfig(points).GetVal("name", ""));

    /// <summary>The points with which each tier begins.</summary>
    public static IEnumerable<int> Tiers => GamePara.duanweitb.Values.Select(static tier => ZMethodTool.Split(tier.GetVal("weiwang", ""), '~', 0)[0]);

    /// <summary>The points with which the next tier begins; 0 in the last one.</summary>
    public static int NextTier(int points) =>
        Tiers.FirstOrDefault(from => from > points);

    /// <summary>Whether the points of one more win reach the next tier.</summary>
    public static bool IsPromotionAhead(Hashtable user)
    {
        var points = user.GetVal("weiwang", 0);
        var wins = user.GetVal("win", 0);
        var first = ZMethodTool.SplitEntries(GamePara.gameConfig.GetVal("npc_new", "")).ToList();
        var rule = GamePara.pipeiduanweiguize.GetValueOrDefault(GamePara.GetDuanWei(points));
        var streak = Math.Min(user.GetVal("continuewin", 0) * rule.GetVal("continue_win_score", 0), rule.GetVal("continue_win_max_score", 0));
        var gain = wins < first.Count
            ? first.Find(entry => entry.Length > 4 && entry[0] == wins)?[4] ?? 0
            : rule.GetVal("duanwei_score", 0) + rule.GetVal("win_score", 0) + streak;
        return GamePara.GetDuanWei(points + gain) > GamePara.GetDuanWei(points);
    }

    public void Refresh()
    {
        if (Counts || ZUserData.instance?.userInfo is not { } user) return;
        Launch(user.GetVal("weiwang", 0));
        CheckSecond(user);
    }

    public void Launch(int points)
    {
        Count(points);
        text_season.Text = "S" + Player.GetUser().GetVal("seasonid", GamePara.GetCurrentSeasonNum());
        ShowRankName(text_name, points);
        var icon = Player.SystemIsUnlock(SystemType.对战) ? GamePara.GetDuanWeiUnLockConfig(points).GetVal("icon", "") : NoTier;
        img_icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.rankicon, icon);
        ShowShine("UI_" + icon);
    }

    /// <summary>Shows points and the way to the next prize, but keeps the tier.</summary>
    public void Count(int points)
    {
        text_nowCup.Text = RankNumberOrStarLevelShow.Text(points);
        ShowFirstAward(points);
    }

    /// <summary>Flips the emblem to that of the present points.</summary>
    public Routine ShowAnim() => StartRoutine(CardTask());

    public void SeasonReset()
    {
        Sparkle("uiB_JSTB01");
        Refresh();
    }

    // The list of claimed prizes arrives after the screen has opened. A red dot depends on it, so its change tells that the list is there.
    protected override void OnWake() => JRedPointTools.AddListenter(Refresh);

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(Refresh);

    void Sparkle(string effect) => ZResTool.ShowEffect(effect, img_icon.Object)?.Object.Destroy(2);

    void ShowShine(string effect)
    {
        if (effPos is null || shine == effect) return;
        shine = effect;
        effPos.ClearChildren();
        ZResTool.ShowEffect(effect, effPos);
    }

    void CheckSecond(Hashtable user)
    {
        jinJiSaiIma.Active = IsPromotionAhead(user);
        var key = $"{Player.userId}_{user.GetVal("weiwang", 0)}";
        if (!jinJiSaiIma.Active || Settings.Int(key) != 0) return;
        Settings.Set(key, 1);
        Sparkle("JS_Arena_Iconshow" + GamePara.GetDuanWeiUnLockConfig(user.GetVal("weiwang", 0)).GetVal("texiao_icon", 1));
    }

    void ShowFirstAward(int points)
    {
        var taken = Player.GetAwardStatus(canNull: true);
        var open = Road.Where(row => taken is null ? PointsOf(row) > points : !taken.Contains(row.GetVal("level", 0))).ToList();
        var next = leadsToTier ? NextTier(points) : open.Select(PointsOf).FirstOrDefault(step => step > points);
        var previous = (leadsToTier ? Tiers : Road.Select(PointsOf)).LastOrDefault(step => step <= points);
        text_nextCup.Text = next > 0 ? $"{points}/{next}" : points.ToString();
        img_slider.Part = next > 0 ? (float)(points - previous) / (next - previous) : 1;

        CanGetAward.Active = open is [var lowest, ..] && PointsOf(lowest) <= Player.GetMaxWeiWang();
        var prize = Prize.StrToPrizeList((open.FirstOrDefault() ?? Road.Last()).GetVal("reward", ""))[0];
        CurrentAwardIcon.Sprite = ZResTool.GetToolIcon(prize.itemId);
        CurrentAwardIcon.Material = open.Count > 0 ? null : Material.Grey;
        AwardDescribe?.Text = open.Count > 0
            ? Language.Get(NextAwardText, $"\n<color=#49FFCE>{GamePara.GetToolName(prize.itemId)}x{prize.count}</color>")
            : "全部奖励已领取完毕";
    }

    IEnumerator CardTask()
    {
        Player.FlushShopAllFormations();
        Player.FlushDiscountGiftBagDatas(mask: false);
        yield return img_icon.Transform.Tween(Prop.ScaleX, 0, .3f).After(.5f);
        Refresh();
        Sparkle("UI_zjm_IconShow01");
        Sparkle("UI_zjm_RankGlow");
        yield return img_icon.Transform.Tween(Prop.ScaleX, 1, .3f).With(Ease.BackOut);
    }
}
