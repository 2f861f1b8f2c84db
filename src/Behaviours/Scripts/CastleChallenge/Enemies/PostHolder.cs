using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// Base of the great monsters. Their trees stop them at a post before the castle with <see cref="RoadState.Scripted"/>. There they use their skills, and
/// change roads after some time or some wounds.
/// </summary>
[Needs("换路时间", "受到指定比率伤害换路", "x位置", "换路移动时间")]
public abstract class PostHolder : AnimatedWalker
{
    /// <summary>The roads that it holds.</summary>
    protected virtual IReadOnlyList<RoadType> OwnRoads => [RoadType.下路, RoadType.中路, RoadType.上路];

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Init") return;
        StopSkills();
        RunSkill(MoveTask());
    }

    /// <summary>Nothing can turn its coat.</summary>
    protected override bool ChangeTeam(TeamType oldTeamType, TeamType newTeamType) => false;

    /// <summary>Called once it stands there, to run its skills.</summary>
    protected abstract void TakePost();

    IEnumerator MoveTask()
    {
        while (unit.GetDefP(SERVANT_STATE, RoadState.None) != RoadState.Scripted) yield return null;
        TakePost();
        var (time, health) = (0f, unit.hp / unit.maxHp);
        while (true)
        {
            yield return null;
            time += QelFixedUpdateManager.deltaTime;
            var now = unit.hp / unit.maxHp;
            if (time <= Need<float>("换路时间") && health - now <= Need<float>("受到指定比率伤害换路")) continue;
            (time, health) = (0, now);
            if (Road is not { } road) continue;
            while (IsActing) yield return null;
            IsActing = true;
            var next = OwnRoads.Where(other => other != road).ToList().GetRandom();
            Roads.ChangeUnitRoad(unit, next);
            SetState(RoadState.Scripted);
            var goal = new Vector3(Need<float>("x位置"), RoadY(next), unit.Transform.Position.Z);
            var seconds = Need<float>("换路移动时间");
            Run(Glide(goal, seconds));
            yield return QelWaitTime.Wait(seconds);
            IsActing = false;
        }
    }

    IEnumerator Glide(Vector3 goal, float seconds)
    {
        var start = unit.Transform.Position;
        var time = 0f;
        while (time < seconds)
        {
            time += QelFixedUpdateManager.deltaTime;
            var share = MathF.Min(1, time / seconds);
            var place = Vector3.Lerp(start, goal, share * share * (3 - 2 * share));
            unit.trans?.SetPosition(place.X, place.Y);
            Roads.GetUnitItemData(unit)?.x = place.X;
            yield return null;
        }
    }
}
