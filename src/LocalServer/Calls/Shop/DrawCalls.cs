/*
 * Tells what is left and how many tickets the player holds for each pool, numbered from 1, and
 * turns the client's flags into booleans for Draws, where anything but 1 means no.
 */
namespace Keepfall.LocalServer;

/// <summary>The card draws.</summary>
static class DrawCalls
{
    [Call]
    static object GetChooseInfo(Player player) =>
        from pool in Enumerable.Range(1, Draws.Pools)
        select new { choose_id = pool, left_num = player.Get<Draws>().Left(pool), cards_num = player.Inventory.Count(Draws.TicketOf(pool)) };

    /// <summary>The last three are flags, 0 or 1.</summary>
    [Call]
    static object ChooseSkillPartPrize(Player player, int pool, int ten, int discount, int tickets) =>
        player.Get<Draws>().Draw(pool, ten == 1, discount == 1, tickets == 1).Select(stack => stack.ToTable());
}
