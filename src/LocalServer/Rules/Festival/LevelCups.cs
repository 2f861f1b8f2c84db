namespace Keepfall.LocalServer;

/// <summary>Prizes for best points that a new account reaches in its first days.</summary>
[SavedAs("level-cups")]
public sealed class LevelCups : PlayerRecord
{
    public SortedSet<int> Taken { get; } = [];

    static Table Goals => Tables.Get("huodong_chongfen");

    bool IsOver => Festival.At(SystemType.冲分活动, Player.Now).EndFor(Player.Created.DateTime) <= Player.Now.DateTime;

    public Prizes Take(int id)
    {
        var goal = Goals[id];
        Refuse.If(IsOver, "活动已结束");
        Refuse.Unless(IsReached(goal), "威望不足");
        Refuse.Unless(Taken.Add(id), "这份奖励已经领过了");
        return Player.Inventory.Grant(goal.Prizes("prize"));
    }

    /// <summary>At the end all count as taken: those that were reached come by letter, the others can't be reached any more.</summary>
    protected override void CatchUp()
    {
        if (!IsOver || Goals.All(goal => Taken.Contains(goal.Id))) return;
        Letters.SendLeft(Player, Festival.NameOf(SystemType.冲分活动, Player.Now),
            [.. Goals.Where(goal => IsReached(goal) && !Taken.Contains(goal.Id)).SelectMany(static goal => goal.Prizes("prize"))]);
        Taken.UnionWith(Goals.Select(static goal => goal.Id));
    }

    bool IsReached(Row goal) => Player.Get<Standing>().BestPoints >= goal.Int("count");
}
