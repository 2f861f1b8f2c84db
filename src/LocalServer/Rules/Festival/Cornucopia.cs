namespace Keepfall.LocalServer;

/// <summary>A pot that gives back more gems than were put in, a few times a round. The first time costs nothing.</summary>
[SavedAs("cornucopia")]
public sealed class Cornucopia : FestivalRecord
{
    public int Uses { get; private set; }

    /// <summary>What the last use has brought, and whether it still lies in the pot.</summary>
    public int Gems { get; private set; }
    public bool IsFull { get; private set; }

    protected override SystemType Activity => SystemType.聚宝盆;

    protected override Prizes Left => IsFull ? new(ItemId.Gem, Gems) : [];

    public void Use()
    {
        RequireOn();
        Refuse.If(IsFull, "先收下盆里的宝石");
        var stakes = Goods.Steps("jubaopen_conf");
        Refuse.Unless(Uses < stakes.Count, "这一轮的次数用完了");
        var stake = stakes[++Uses];
        if (Uses > 1) Player.Inventory.Pay(ItemId.Gem, stake);
        // As a decimal, because 200 × 1.1f is less than 220.
        Gems = (int)(stake * (decimal)Tables.Get("jubaopen_conf").Where(row => row.Int("type") == Uses).ToArray().Draw(Player.Chance).Float("beilv"));
        IsFull = true;
        Player.Realm.Shared<CornucopiaResults>().Add(Player.Id, Gems, Round);
    }

    public Prizes Empty()
    {
        Refuse.Unless(IsFull, "盆里没有宝石");
        IsFull = false;
        return Player.Inventory.Grant(ItemId.Gem, Gems);
    }

    protected override void Clear() => (Uses, Gems, IsFull) = (0, 0, false);
}
