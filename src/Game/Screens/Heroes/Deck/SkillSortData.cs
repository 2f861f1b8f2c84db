/*
 * Sorts skills into tabs and orders each tab's cards, without keeping state of its own. TabOf
 * reads the config row alone, while Sorted also looks at the player's new skills.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Which cards each tab of the skill list has, and their order.</summary>
public static class SkillSortData
{
    /// <summary>Null for a skill that the hero can't carry.</summary>
    public static SkillType? TabOf(Hashtable row, int hero) => (row.GetVal("category", 0), row.GetVal("roleid", 0)) switch
    {
        _ when row.GetVal("is_hide", 0) != 0 => null,
        (CardState.Exclusive, var owner) when owner == hero => SkillType.Orignal,
        (CardState.Common, 0) => SkillType.Common,
        (CardState.Legend, _) => SkillType.Legend,
        _ => null,
    };

    public static List<CardState> Sorted(IEnumerable<CardState> cards, SkillType tab)
    {
        // New owned cards lead only on the AllSkill tab; elsewhere that key is false for all and
        // changes nothing. A card with ConditionMet counts as -1, so it precedes one with 0
        // points. Quality, then id, settle ties.
        var ordered = tab == SkillType.Orignal
            ? cards.OrderByDescending(static card => card.HasRecord).ThenBy(Points)
            : cards.OrderByDescending(card => tab == SkillType.AllSkill && card.Owned && Player.newSkills.Contains(card.Id))
                .ThenByDescending(static card => card.CanUnlock)
                .ThenByDescending(static card => card.Owned)
                .ThenByDescending(static card => card.Have > 0)
                .ThenBy(static card => card.ConditionMet ? -1 : Points(card));
        return [.. ordered.ThenBy(static card => card.Quality).ThenBy(static card => card.Id)];
    }

    static int Points(CardState card) => card.Row.GetVal("value", 0);
}
