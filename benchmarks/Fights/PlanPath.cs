using System.Diagnostics;
using Keepfall.ContentBuilder;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// The most that planning can cost one frame, in milliseconds: a castle with every cell's worth of parts has changed, and a hero looks for the
/// longest way.
/// </summary>
sealed class PlanPath : IFigure
{
    const int Rounds = 200;

    public double Limit => 1;

    public double Measure()
    {
        ProjectContent.Open(static _ => { });
        HeadlessFight.Prepare();
        // Towers of uneven height, so that few platforms merge.
        var skin = GamePara.GetCastlePartsDefaultSkinByCastleId(7000);
        var castle = PlacedPart.ToJson(
            from x in Enumerable.Range(0, LoadMap.NCWidth)
            from y in Enumerable.Range(0, LoadMap.NCHeight - x % 2 * 3)
            where x >= CastleRules.BaseColumns || y >= CastleRules.BaseRows
            select new PlacedPart(7000, x, y, skin));
        var hero = HeadlessFight.Start(Duelist.Setup(new(Castle: castle), new(), GamePara.FIGHT_TYPE_Test), show: false).allRoles[0];
        hero.PlaceAt(hero.Transform.Position with { Y = hero.team!.downBounds.Max.Y });
        List<FindWayPlanStruct> reachable = [];
        var times = Enumerable.Range(0, Rounds).Select(_ => Plan()).Order().ToArray();
        return times[Rounds * 9 / 10];

        double Plan()
        {
            var start = Stopwatch.GetTimestamp();
            hero.team.InitFindWayStruct([]);
            AIPlans.UpdatePlans(hero, reachable);
            foreach (var goal in (FindWayPlanStruct[])[reachable[0], hero.team.FindWayPlanStructs!.MaxBy(static plan => plan.PlanTop)!])
                hero.PathTo(new(goal.PlanRect.Center.X, goal.PlanTop), AIPlans.JumpSpeedOf(hero), AIPlans.AirSpeedOf(hero));
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
