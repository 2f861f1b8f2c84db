/*
 * Follows the health of the heroes and servants who are on the player's team when Play calls
 * CountDamage, until the life of each ends.
 */
namespace Keepfall.Game;

/// <summary>Counts what the enemies do to the player's side, for the fight's result.</summary>
public sealed partial class PveStage
{
    void CountDamage()
    {
        var side = NFFight.current!.teamL;
        foreach (var unit in (NFHarmableUnit[])[.. side.roles, .. side.servants])
        {
            unit.OnHPRealChanged += Count;
            unit.Life.OnEnd(() => unit.OnHPRealChanged -= Count);
        }
    }

    void Count(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        // The creator behind a harm goes before its direct source. Harm without a monster's id, or
        // with 0, isn't recorded.
        if ((harm.from?.createrBase ?? harm.from)?.info?.GetVal(StageValues.Monster, 0) is { } monster and not 0)
            world.Find<WorldStatisticalComponent>()?.RecordMonsterDamage(monster, lost);
    }
}
