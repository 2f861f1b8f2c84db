/*
 * Serves the festival's lottery and its cornucopia, whose rules live in Lottery and Cornucopia.
 * The info calls only read state, while the others draw, open, use or empty and return prizes or
 * the new state. Results of the cornucopia are shared by the whole realm, so that list takes a
 * Realm instead of a Player.
 */
namespace Keepfall.LocalServer;

/// <summary>The festival's lottery and its cornucopia.</summary>
static class LuckCalls
{
    [Call]
    static object GetKuiLeiShiActivityInfo(Player player)
    {
        var lottery = player.Get<Lottery>();
        // The draws left are the tickets in the inventory, so spending or gaining tickets
        // elsewhere changes this number.
        return new
        {
            choose_num = lottery.Wish,
            left_choose_num = player.Inventory.Count(Lottery.Ticket),
            all_choose_num = lottery.Draws,
            box_prize = lottery.Chests.Join('|'),
        };
    }

    [Call]
    static object GetKuiLeiShiChoosePrize(Player player, int type) => player.Get<Lottery>().Draw(type).Select(static prizes => prizes.ToTable());

    [Call]
    static Hashtable GetKuiLeiShiBoxPrize(Player player, int id) => player.Get<Lottery>().OpenChest(id).ToTable();

    [Call]
    static object GetJuBaoPenInfo(Player player) => StateOf(player.Get<Cornucopia>());

    [Call]
    static object CheckJuBaoPenPrize(Player player)
    {
        var pot = player.Get<Cornucopia>();
        // Use comes before StateOf, so the answer shows the pot after this use.
        pot.Use();
        return StateOf(pot);
    }

    [Call]
    static Hashtable GetJuBaoPenPrize(Player player) => player.Get<Cornucopia>().Empty().ToTable();

    /// <summary>The newest first.</summary>
    [Call]
    static object GetJuBaoPenChouJianUserInfo(Realm realm) =>
        from result in realm.Shared<CornucopiaResults>().All.AsEnumerable().Reverse()
        let person = Person.Find(realm, result.Player)
        where person is not null
        select new { name = person.Name, count = result.Gems };

    static object StateOf(Cornucopia pot) => new { status = pot.IsFull ? 1 : 0, choose_num = pot.Uses, gem_count = pot.Gems };
}
