/*
 * Merges two cards' fragments and hands out the finished boxes through the player's Synthesis.
 */
namespace Keepfall.LocalServer;

static class SynthesisCalls
{
    /// <param name="type">1 for skills, 2 for castle parts.</param>
    [Call]
    static object CheckSkillPartHeCheng(Player player, int type, string cards, int count)
    {
        // The list must hold exactly two ids; one, three or an unknown type is refused before any
        // card is looked up.
        if (type is not (1 or 2) || IdList.Parse(cards) is not [var one, var other]) throw new RefusedException("请先放入碎片");
        var kind = type == 1 ? CardKind.Skill : CardKind.Part;
        return player.Get<Synthesis>().Merge(Card.Get(kind, one), Card.Get(kind, other), count).ToTable();
    }

    [Call]
    static object GetHeChengBoxPrize(Player player) => player.Get<Synthesis>().TakeBoxes().ConvertAll(box => box.ToTable());
}
