namespace Keepfall.LocalServer;

/// <summary>Prizes for best points that a new account reaches in its first days.</summary>
[SavedAs("level-cups")]
public sealed class LevelCups : PlayerRecord
{
    public SortedSet<int> Taken { get; } = [];

    public Prizes Take(int id)
    {
        var goal = Tables.Get("huodong_chongfen")[id];
        Refuse.If(Festival.At(SystemType.冲分活动, Player.Now).EndFor(Player.Created.DateTime) <= Player.Now.DateTime, "活动已结束");
        Refuse.If(Player.Get<Standing>().BestPoints < goal.Int("count"), "威望不足");
        Refuse.Unless(Taken.Add(id), "这份奖励已经领过了");
        return Player.Inventory.Grant(goal.Prizes("prize"));
    }
}
