/*
 * Deals random fragments by picking cards from the player's CardPool and granting the fragments of
 * those cards through the inventory, so the result names real cards.
 */
namespace Keepfall.LocalServer;

/// <summary>Random fragments are never held: they are dealt at once, in stacks.</summary>
sealed class RandomFragmentKind : ItemKind
{
    const int LargestStack = 10, Qualities = 5;

    public override bool Covers(int item, PrizeType type) =>
        type is PrizeType.randomSkillCard or PrizeType.randomPartCard || item - ItemId.RandomSkillFragment is >= 0 and < Qualities || IsOfParts(item);

    public override Prizes Give(Player player, int item, int count)
    {
        // Types that are random by themselves ask for quality 0. Otherwise the quality is the
        // distance from the first id of the range, 0 to 4.
        var (kind, quality) = Prize.GetTypeById(item) switch
        {
            PrizeType.randomSkillCard => (CardKind.Skill, 0),
            PrizeType.randomPartCard => (CardKind.Part, 0),
            _ when IsOfParts(item) => (CardKind.Part, item - ItemId.RandomPartFragment),
            _ => (CardKind.Skill, item - ItemId.RandomSkillFragment),
        };
        var pool = new CardPool(player);
        Prizes stacks = [];
        // Each stack is a pick of its own: 25 fragments become stacks of 10, 10 and 5.
        for (var left = count; left > 0; left -= LargestStack) stacks.Add(pool.Pick(kind, quality).Fragment, Math.Min(left, LargestStack));
        return player.Inventory.Grant(stacks);
    }

    protected override bool Has(int item) => true;

    static bool IsOfParts(int item) => item - ItemId.RandomPartFragment is >= 0 and < Qualities;
}
