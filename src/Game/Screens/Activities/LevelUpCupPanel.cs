/*
 * Lists point goals with what the player has claimed, and shows the skills and parts tied to the
 * next goal. Refresh reads the player's highest points and the claimed ids, orders and fills the
 * rows, then hands one goal to ShowCards. OnWake sets the title and the dates, which count from
 * the creation of the account and so differ between players.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Prizes for the points that a new player reaches, and the cards that the next of these goals opens.</summary>
public sealed class LevelUpCupPanel : FestivalPage
{
    const int Activity = 17, TitleText = 796;

    public Label title = null!, date = null!, best = null!, nextGoal = null!;
    public LevelUpCupItem cupItem = null!;
    public SceneObject cupParent = null!;
    public HeroDisplayItem hero = null!;
    public UnlockList skills = null!, parts = null!;

    /// <summary>These goals stand last. A row that is taken now keeps its place until the festival opens anew.</summary>
    int[]? takenBefore;

    protected override Func<bool, object?> Data => Player.GetLevelUpCupData;

    public override void Refresh()
    {
        var points = Player.GetUserField(UserDataFieldType.最大威望);
        var taken = Player.GetLevelUpCupData()!;
        // Copied once, so a later Refresh marks a new claim in its row without moving that row.
        takenBefore ??= [.. taken];
        // False sorts before true and the sort is stable, so unclaimed goals lead and both groups
        // keep their configured order.
        var goals = GamePara.levelUpCupConfig.Values.OrderBy(goal => takenBefore.Contains(goal.GetVal("id", 0))).ToList();
        foreach (var (row, goal) in cupParent.Fill(cupItem, goals)) row.Load(goal, points, IsTaken(goal));
        best.Text = "最高威望 " + points;
        hero.Init(HeroDisplayItem.PlayedSkin);
        // Once every goal is taken, the first row stands in; with no goals at all the cards stay
        // as they are.
        if ((goals.Find(goal => !IsTaken(goal)) ?? goals.FirstOrDefault()) is { } next) ShowCards(next.GetVal("count", 0), points);

        bool IsTaken(Hashtable goal) => taken.Contains(goal.GetVal("id", 0));
    }

    protected override void OnWake()
    {
        title.Text = Language.Get(TitleText);
        var created = GamePara.AccountTime;
        date.Text = $"活动时间: {created:yyyy.MM.dd}-{created.AddDays(GamePara.GetActivityDataByHuoDongId(Activity).continuousDays):MM.dd}";
    }

    /// <summary>The cards of the tier that begins there.</summary>
    void ShowCards(int goal, int points)
    {
        // FindLast goes by list order, so the rows must rise by "weiwang". With rows at 100, 200
        // and 300, a goal of 250 picks 200, or 100 if the row at 200 names no skills.
        var tier = GamePara.duanweiunlocklist.FindLast(row => row.GetVal("weiwang", 0) <= goal && row.GetVal("skillids", "") != "");
        var isReached = points >= goal;
        nextGoal.Text = isReached ? "已经加入宝箱" : $"威望{goal}时加入宝箱";
        Show(skills, UnlockList.Skills, "skillids");
        Show(parts, UnlockList.Parts, "castlecom");

        void Show(UnlockList list, string type, string column)
        {
            list.Load(type, tier.GetVal(column, "").Split('|', StringSplitOptions.RemoveEmptyEntries), isReached);
            list.SetEffect(isReached);
        }
    }
}
