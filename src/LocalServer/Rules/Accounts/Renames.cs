namespace Keepfall.LocalServer;

/// <summary>Changing one's name, at a price that rises with each change.</summary>
[SavedAs("renames")]
public sealed class Renames : PlayerRecord
{
    public int Count { get; private set; }

    public DateTimeOffset? Last { get; private set; }

    public void Rename(string name)
    {
        Refuse.Unless(Tables.Parameters.Int("can_change_name") == 1, "现在不能改名");
        Refuse.If(Player.Now < Last?.AddHours(Tables.Parameters.Int("change_name_time")), "过一段时间才能再次改名");
        // An item, then the price of each change: 1000200|0,50,100.
        var cost = Tables.Parameters.Text("change_name_cost").Split('|');
        var prices = ZMethodTool.Split(cost[1], ',', 0);
        Player.Inventory.Pay(int.Parse(cost[0]), prices[Math.Min(Count, prices.Length - 1)]);
        Player.Rename(name);
        Player.Get<GuildMembership>().Guild?.TellChange(by: Player.Id);
        Count++;
        Last = Player.Now;
    }
}
