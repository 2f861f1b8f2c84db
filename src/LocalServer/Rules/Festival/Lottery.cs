namespace Keepfall.LocalServer;

/// <summary>Draws for tickets, with a grand prize at the latest after so many, and chests for a number of draws.</summary>
[SavedAs("lottery")]
public sealed class Lottery : FestivalRecord
{
    public const int Ticket = 1000951;

    /// <summary>Draws since the last grand prize. Like tickets, they stay for the next round.</summary>
    public int Wish { get; private set; }

    /// <summary>Draws in this round, and the chests that they have opened.</summary>
    public int Draws { get; private set; }
    public SortedSet<int> Chests { get; } = [];

    protected override SystemType Activity => SystemType.抽奖活动;

    protected override Prizes Left =>
        [.. AllChests.Where(chest => Draws >= chest.Int("count") && !Chests.Contains(chest.Id)).SelectMany(static chest => chest.Prizes("prize"))];

    static Table AllChests => Tables.Get("huodong_choujiang_leiji");

    /// <param name="type">The first number of an entry of "choujiang_xiaohao", which goes on with the tickets and the draws.</param>
    public List<Prizes> Draw(int type)
    {
        RequireOn();
        var offer = Array.Find(Tables.Parameters.Text("choujiang_xiaohao").Split('|'), entry => entry.StartsWith($"{type},", StringComparison.Ordinal));
        if (offer is null || ZMethodTool.Split(offer, ',', 0) is not [_, var tickets, var draws]) throw new RefusedException("没有这种抽奖");
        Player.Inventory.Pay(Ticket, tickets);
        return [.. Enumerable.Range(0, draws).Select(_ => Player.Inventory.Grant(DrawOne()))];
    }

    public Prizes OpenChest(int id)
    {
        RequireOn();
        var chest = AllChests[id];
        Refuse.If(Draws < chest.Int("count"), "抽奖次数不足");
        Refuse.Unless(Chests.Add(id), "这个宝箱已经打开过了");
        return Player.Inventory.Grant(chest.Prizes("prize"));
    }

    protected override void Clear()
    {
        Draws = 0;
        Chests.Clear();
    }

    Prizes DrawOne()
    {
        Draws++;
        Wish++;
        var pool = Tables.Get("huodong_choujiang_conf");
        var drawn = Wish < Tables.Parameters.Int("choujiang_xinyuan") ? pool.Draw(Player.Chance) : pool.First(IsGrand);
        if (IsGrand(drawn)) Wish = 0;
        return drawn.Prizes("prize");
    }

    static bool IsGrand(Row prize) => prize.Int("is_special") == 1;
}
