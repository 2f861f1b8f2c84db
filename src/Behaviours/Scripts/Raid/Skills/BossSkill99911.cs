/*
 * Records one ground point per living hero at the start, shows an effect on each, and after the
 * warning sends those same points to the trees, so later movement doesn't shift them.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Marks the ground under each hero, and then has the skill's trees raise pillars there.</summary>
public sealed class BossSkill99911 : UnitScript<NFRangeItem>
{
    /// <summary>Seconds to walk off.</summary>
    const float Warning = .6f;

    const float Ground = -4.9f, StageTolerance = .3f;

    protected override void Begin() => Run(Mark());

    IEnumerator Mark()
    {
        var marks = NFFight.current!.allRoles.Where(static hero => hero.IsLive() && hero.hp > 0).Select(static hero => Below(hero.Transform.Position)).ToList();
        var tipEffects = marks.ConvertAll(mark => ShowEffect("00_sj_fx_loop", mark));
        yield return QelWaitTime.Wait(Warning);
        foreach (var tip in tipEffects) tip.Value.Live()?.MyStop();
        unit.NoticeToTreeEvent("生成冰柱", marks);
    }

    /// <summary>
    /// Keeps x and z; y becomes the top of the stage found there, or -4.9 when CheckStage returns
    /// null.
    /// </summary>
    static Vector3 Below(Vector3 place) =>
        place with { Y = NFFight.current!.teamL.CheckStage(place, StageTolerance, out var bounds, ignoreNull: true) is null ? Ground : bounds.Max.Y };
}
