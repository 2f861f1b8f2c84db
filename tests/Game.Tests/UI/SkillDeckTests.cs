/*
 * Builds decks from comma-separated ids, changes one slot and compares the text the deck writes
 * back.
 */
namespace Keepfall.Game.Tests;

public sealed class SkillDeckTests
{
    [Theory]
    [InlineData("9,1,2,3,4,5", 3, 1, "9,2,3,4,5")]
    [InlineData("0,1,2,0,4,5", 2, 1, "0,2,4,0,5")]
    [InlineData("9,1", 3, 1, "9,1,0,0")]
    [InlineData("9,1", 3, 0, "0,1,0,0")]
    public void Unequipping_closes_the_gap_and_keeps_the_last_skill(string before, int openMain, int slot, string after)
    {
        var deck = new SkillDeck(before, openMain, 6);
        deck.Unequip(slot);
        Assert.Equal(after, deck.ToString());
    }

    [Fact]
    public void A_skill_goes_to_the_first_empty_slot_that_is_open()
    {
        // Index 1 is taken and 2 and 3 are passed over, so 7 lands at index 4.
        var deck = new SkillDeck("0,1", 1, 3);
        deck.Equip(7, 6);
        Assert.Equal("0,1,0,0,7", deck.ToString());
    }
}
