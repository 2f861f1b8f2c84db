/*
 * Guards what the computer player needs from "skillcombos" and "skilltemp". Combo ids must stay
 * below the limit that separates them from skill ids, and the words in a skill's "ai" must be
 * known ones. Then each card of three categories must do damage, carry a word that exempts it, or
 * have a combo of its own.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The computer player can get at every card: it merges in only what does damage, what it casts unprompted, and what a combo names.</summary>
public sealed class Combos : ITableRule
{
    const int Own = 1, Common = 2;

    public void Check(TableSet tables)
    {
        foreach (var combo in tables["skillcombos"].Where(combo => combo.Number("id") >= ComboController.MAX_COMBO_ID))
            combo.Error($"id must be below {ComboController.MAX_COMBO_ID}, or it is taken for a skill's");
        foreach (var skill in tables["skilltemp"])
            foreach (var word in skill.Ids("ai").Except(SkillTypeCollection.Words))
                skill.Error($"ai: \"{word}\" is none of {string.Join(", ", SkillTypeCollection.Words)}");
        // The whole text of "skills" is kept, not its single ids. A card is therefore found only
        // if a combo consists of it alone; being one of several in a combo isn't enough.
        var alone = tables["skillcombos"].Select(combo => combo.Text("skills")).ToHashSet();
        foreach (var card in tables["skilltemp"].Where(skill => skill.Number("category") is Own or Common or NFSkillInfo.Legend))
        {
            if (card.Number("strategytype") == AISkillTool.DAMAGE || card.Ids("ai").Any(static word => word is "unprompted" or "never")) continue;
            if (!alone.Contains(card.Text("id")))
                card.Error("a card that does no damage needs a row of its own in skillcombos, or the computer never casts it");
        }
    }
}
