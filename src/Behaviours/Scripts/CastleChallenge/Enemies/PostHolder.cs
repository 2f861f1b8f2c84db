using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Base of the great monsters. They take a post before the castle, and change roads there after some time or some wounds.</summary>
[Needs("进场位置", "换路时间", "受到指定比率伤害换路", "x位置", "换路移动时间")]
public abstract class PostHolder : AnimatedWalker
{
    QelRoutine? moveTask;

    /// <summary>The roads that it holds.</summary>
    protected virtual IReadOnlyList<RoadType> OwnRoads => [RoadType.下路, RoadType.中路, RoadType.上路];

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Init") Run(ref moveTask, MoveTask());
    }

    /// <summary>Nothing can turn its coat.</summary>
    protected override bool ChangeTeam(TeamType oldTeamType, TeamType newTeamType) => false;

    /// <summary>Called once it stands there.</summary>
    protected abstract void TakePost();

    IEnumerator MoveTask()
    {
        // Whoever meets it on its way gets the battle there.
        while (unit.Transform.Position.X >= Need<float>("进场位置") && Target is null) yield return null;
        SetState(RoadState.Scripted);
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
