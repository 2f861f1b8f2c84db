using System.Numerics;

namespace Keepfall.Game;

/// <summary>The rocket rack: it marks its targets at "lock" and plans a wild path for each rocket at "createrandomPos".</summary>
public sealed class NFActionMount_02590Control : AnimatorMachineScript
{
    /// <summary>The width of the band in which the paths swerve.</summary>
    const int MaxHeight = 20;

    /// <summary>Attempts to find a free height for a point.</summary>
    const int MostDraws = 102;

    /// <summary>Seconds from the flash on a target to the mark that stays there, and for which each shows.</summary>
    const float LoopDelay = .5f, StartTime = .6f, LoopTime = 3;

    /// <summary>The flash, an element of the fight's canvas, and the mark, an object in the fight.</summary>
    public Template startLockEffect = null!, loopLockEffect = null!;

    bool locking;

    /// <summary>The inner points of all paths, shot by shot. Points with the same index keep apart sideways where they can.</summary>
    public static List<Vector3> PlanPaths(Vector3 start, IReadOnlyList<Vector3> targets, int shots, int points)
    {
        List<Vector3> planned = [];
        List<(int Point, float Height)> taken = [];
        for (var shot = 0; shot < shots && targets.Count > 0; shot++)
        {
            var way = targets[Math.Min(shot, targets.Count - 1)] - start;
            var sideways = (way.X < 0 ? new Vector3(way.Y, -way.X, 0) : new Vector3(-way.Y, way.X, 0)).Unit();
            for (var point = 1; point <= points; point++)
                planned.Add(start + way * (point / (points + 1f) + Rng.Range(-.1f, .1f)) + sideways * FreeHeight(point));
        }
        return planned;

        float FreeHeight(int point)
        {
            for (var draw = 1; ; draw++)
            {
                var height = Rng.Range(-MaxHeight / 2f, MaxHeight / 2f);
                if (draw == MostDraws) return height;
                if (taken.Exists(other => other.Point == point && MathF.Abs(other.Height - height) < MaxHeight / (shots + 1))) continue;
                taken.Add((point, height));
                return height;
            }
        }
    }

    protected override void Begin()
    {
        locking = false;
        PlayAnim_SetTrigger("init");
    }

    protected override void Die(NFDestroyEvent? e) => PlayAnim_SetTrigger("die");

    protected override bool Flinches(NFHarmEvent harm) => !locking;

    protected override void Requested(string animation)
    {
        if (animation == "attack") PlayAnim_SetTrigger("attack");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name is not ("lock" or "createrandomPos") || !Life.Alive) return;
        var targets = (Need<List<NFUnitInfo>>(tree, "检索集合") ?? []).ConvertAll(target => target.heartPosition);
        if (name == "lock") Lock(targets, Need<float>(tree, "锁定等待时间", noSec: true));
        else tree.SetP("随机点集合", PlanPaths(unit.AttPos.Position, targets, Need<int>(tree, "每波发射数量"), Need<int>(tree, "中间点个数")));
    }

    void Lock(List<Vector3> targets, float seconds)
    {
        locking = true;
        PlayAnim_SetTrigger("lock");
        After(seconds, () => locking = false);
        foreach (var heart in targets)
        {
            if (NFCamera.current?.canvas is { } canvas)
                Show(startLockEffect, canvas.Object, TrasformTool.WorldPostionToCanvas(heart, canvas), StartTime);
            After(LoopDelay, () => Show(loopLockEffect, NFFight.current?.Object, heart, LoopTime));
        }

        static void Show(Template template, SceneObject? parent, Vector3 at, float seconds)
        {
            var mark = template.Create(parent);
            mark.Transform.Position = at;
            mark.Destroy(seconds);
        }
    }
}
