/*
 * Adds heroes to the player's Heroes record, one at a time, and pays hero fragments for one that
 * is owned already.
 */
namespace Keepfall.LocalServer;

/// <summary>A hero that is owned already pays its price in hero fragments. Where nobody was asked to choose, "any hero" is a missing one by chance.</summary>
sealed class HeroKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type is PrizeType.role or PrizeType.rangdomRole;

    public override int Count(Player player, int item) => player.Get<Heroes>().Owns(item) ? 1 : 0;

    public override Prizes Give(Player player, int item, int count)
    {
        var heroes = player.Get<Heroes>();
        Prizes given = [];
        // Ownership is looked up anew in each round, so two of one missing hero give the hero
        // first and then its price in fragments.
        for (var i = 0; i < count; i++)
        {
            var hero = Prize.GetTypeById(item) == PrizeType.role ? item : AnyHero(player, heroes);
            if (heroes.TryAdd(hero)) given.Add(hero, 1);
            else given.Add(player.Inventory.Grant(ItemId.HeroFragment, Heroes.PriceOf(hero, HeroStateBut.UnlockType.英雄碎片)!.Value));
        }
        return given;
    }

    public override void Take(Player player, int item, int count) => throw new InvalidOperationException("Heroes can't be paid with.");

    protected override bool Has(int item) => Prize.GetTypeById(item) == PrizeType.rangdomRole || Heroes.All.Contains(item);

    static int AnyHero(Player player, Heroes heroes)
    {
        // With every hero owned, the first of all stands in, so the choice is never empty and Give
        // pays that hero's fragments.
        int[] choice = [.. Heroes.All.Where(hero => !heroes.Owns(hero)).DefaultIfEmpty(Heroes.All[0])];
        return choice[player.Chance.Next(choice.Length)];
    }
}
