using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The computer player can get at every card: it merges in only what does damage, what it knows by id, and what a combo names.</summary>
public sealed class Combos : ITableRule
{
    const int Own = 1, Common = 2;

    public void Check(TableSet tables)
    {
        foreach (var combo in tables["skillcombos"].Where(combo => combo.Number("id") >= ComboController.MAX_COMBO_ID))
            combo.Error($"id must be below {ComboController.MAX_COMBO_ID}, or it is taken for a skill's");
        var alone = tables["skillcombos"].Select(combo => combo.Text("skills")).ToHashSet();
        foreach (var card in tables["skilltemp"].Where(skill => skill.Number("category") is Own or Common or NFSkillInfo.Legend))
        {
            var id = (int)card.Number("id");
            if (card.Number("strategytype") == AISkillTool.DAMAGE || AISkillReleaseCondition.IsNeverCast(id)) continue;
            if (!SkillTypeCollection.activeReleaseSkillIDs.Contains(id) && !alone.Contains(card.Text("id")))
                card.Error("a card that does no damage needs a row of its own in skillcombos, or the computer never casts it");
        }
    }
}
