/*
 * Checks the inventory's grants, the card pool and the chests against the game's tables. Most
 * checks work on a logged-in player's save through Read and Edit, and the first also passes each
 * grant through the client's own conversion. Results that may be split or ordered differently are
 * summed by key and compared as sorted text. The random picks are judged by their pool and by a
 * wide range, not by exact results.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public class InventoryKindTests : ServerTest
{
    [Fact]
    public void Every_item_that_a_table_gives_reaches_the_client_as_it_was_granted()
    {
        var ann = LogIn();
        var client = UiContent.CreateManager();
        GameTables.Load();
        // These only stand for something on a screen; nobody is given them.
        PrizeType[] pictures =
            [PrizeType.turntableNum, PrizeType.specialShow, PrizeType.castle_skill, PrizeType.pveResultBox, PrizeType.pveSkill, PrizeType.skill_sp];
        foreach (var item in Tables.Get("item_conf").Select(row => row.Id).Where(id => !pictures.Contains(Prize.GetTypeById(id))))
        {
            // The grant is turned into a message value inside Read, together with the prizes
            // themselves, so both sides of the comparison come from one grant.
            var (granted, table) = ann.Read(player => player.Inventory.Grant(item, 2) is var prizes ? (prizes, Message.ValueOf(prizes.ToTable())) : default);
            var shown = client.HashtableToPrizes((Hashtable)table!).Select(prize => (prize.itemId, prize.count));
            // The contents of granted chests are added to the server's side, because the client's
            // list must account for them too.
            Assert.Equal(Sums(granted.Concat(granted.Chests.SelectMany(chest => chest.Contents))), Sums(shown));
            Assert.True(shown.Any(), $"{item} gave nothing");
        }

        // Adds up the counts per item, so two stacks of 10 and one of 20 compare as equal.
        static string Sums(IEnumerable<(int Item, int Count)> prizes) =>
            prizes.AggregateBy(prize => prize.Item, 0, (sum, prize) => sum + prize.Count).OrderBy(sum => sum.Key).Join(' ');
    }

    [Fact]
    public void Some_items_bring_or_become_others()
    {
        var ann = LogIn();
        ann.Grant(ItemId.CastleExperience, 5);
        Assert.Equal((5, 5, 3), (ann.Count(ItemId.CastleExperience), ann.Count(ItemId.Stone), ann.Count(ItemId.Wood)));
        ann.Grant(100008, 2);
        // Of two copies of the hero one stays, and the other becomes 30 fragments.
        Assert.Equal((1, 30), (ann.Count(100008), ann.Count(ItemId.HeroFragment)));
        var stacks = ann.Read(player => player.Inventory.Grant(ItemId.RandomSkillFragment + 2, 25));
        // A grant of 25 random fragments is split into stacks of at most 10, and the item's offset
        // of 2 must come back as the cards' quality.
        Assert.Equal([10, 10, 5], stacks.Select(stack => stack.Count));
        Assert.All(stacks, stack => Assert.Equal(2, Card.OfFragment(stack.Item).Quality));
    }

    [Fact]
    public void Stacks_come_from_the_pool_and_lean_to_the_played_deck()
    {
        var ann = LogIn();
        var best = Picks(2);
        Assert.All(best, card => Assert.True(card is { Quality: 2, Hero: 0 or Heroes.First }, $"{card.Id} isn't in a new player's pool"));
        // Out of 400 picks this one card must take roughly half to three quarters, which shows the
        // lean to the deck while leaving room for chance.
        Assert.InRange(best.Count(card => card.Id == 80021), 190, 290);
        ann.Edit(player => player.Get<Standing>().AddPoints(1000));
        // The same points are taken away again, yet cards of 1000 points must still be picked: the
        // pool keeps what was once reached.
        ann.Edit(player => player.Get<Standing>().AddPoints(-1000));
        Assert.Equal([700, 1000], Picks(4).Select(card => card.Points).Distinct().Order());
        const int Raven = 100003;
        Assert.All(Picks(4, Raven), card => Assert.Equal(Raven, card.Hero));

        Card[] Picks(int quality, int hero = 0) =>
            ann.Read(player => Enumerable.Range(0, 400).Select(_ => new CardPool(player).Pick(CardKind.Skill, quality, hero)).ToArray());
    }

    [Fact]
    public void Every_chest_gives_at_every_tier_what_it_lists()
    {
        const int Tournament = 6;
        GameTables.Load();
        var ann = LogIn();
        foreach (var tier in Tables.Get("duanweitb").Select(tier => tier.Ints("weiwang", '~')[0]))
        {
            // AddPoints takes a difference, so the player's present points are subtracted to land
            // exactly on the tier.
            ann.Edit(player => player.Get<Standing>().AddPoints(tier - player.Get<Standing>().Points));
            // The tournament's screen has a list of its own.
            foreach (var box in Tables.Get("box_config").Where(static box => box.Int("BoxNum") != Tournament))
            {
                // Lines whose summary is the item itself are left out, and the others count with
                // their upper amount, which the roll must match exactly.
                var listed = BoxLine.Of(box.Id).Where(static line => line.Summary != line.Item)
                    .Select(static line => (line.FragmentType, GamePara.GetToolQuality(line.Item), line.Most));
                var given = ann.Read(player => ChestContents.Roll(player, box.Id))
                    .Where(static prize => Prize.GetTypeById(prize.Item) is PrizeType.skill or PrizeType.plugin)
                    .Select(static prize => (Prize.GetTypeById(prize.Item), GamePara.GetToolQuality(prize.Item), prize.Count));
                // Tier and box are part of the compared values only so that a failure names them.
                Assert.Equal((tier, box.Id, Sums(listed)), (tier, box.Id, Sums(given)));
            }
        }

        static string Sums(IEnumerable<(PrizeType Type, int Quality, int Count)> stacks) =>
            stacks.AggregateBy(stack => (stack.Type, stack.Quality), 0, (sum, stack) => sum + stack.Count).OrderBy(sum => sum.Key).Join(' ');
    }
}
