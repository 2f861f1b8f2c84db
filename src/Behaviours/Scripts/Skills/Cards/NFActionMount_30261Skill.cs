/*
 * A coroutine creates the ball from a template and scales it each frame until the charge time has
 * passed. AddFromTree must run before BeginStorage, since the coroutine reads both the template
 * and the tree stored there. A new charge, EndStorage and the end of the life all clear the
 * previous ball the same way, so two are not shown together.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows a ball of yarn behind the hero that grows while he charges. His tree calls <see cref="BeginStorage"/> and <see cref="EndStorage"/>.</summary>
public sealed class NFActionMount_30261Skill : UnitScript, IAddComponentToUnit
{
    static readonly Vector3 hoverPoint = new(1.55f, 1.08f, 0);

    Template? template;
    NFActionTree nFActionTree = null!;
    SceneObject? obj;
    QelRoutine? sizeChangeTask;

    public void AddFromTree(NFActionTree tree, string[] para)
    {
        nFActionTree = tree;
        template ??= Assets.Load<Template>("CommonFightPrefab", "30261", "30261SkillTemp");
    }

    /// <param name="datas">Seconds to the full charge.</param>
    public void BeginStorage(object datas)
    {
        EndStorage();
        if (Life.Alive) Run(ref sizeChangeTask, SizeChangeTask((float)datas));
    }

    public void EndStorage()
    {
        sizeChangeTask?.Stop();
        obj.Live()?.Destroy();
    }

    protected override void End() => EndStorage();

    IEnumerator SizeChangeTask(float storage)
    {
        obj = template!.Create(unit.Object);
        var ball = obj.Transform;
        ball.Position = unit.Transform.Position + hoverPoint.SetX(unit.team?.type == TeamType.Left ? -hoverPoint.X : hoverPoint.X);
        var startLocalScale = ball.LocalScale;
        // The rate is growth on top of the starting size: at 0.5, half the time gives 1.25 times
        // the size and the full time 1.5 times.
        var maxSizeChange = Need<float>(nFActionTree, "最大蓄力大小增加比率");
        for (var time = 0f; time < storage; time += QelFixedUpdateManager.deltaTime)
        {
            ball.LocalScale = startLocalScale * (1 + maxSizeChange * time / storage);
            yield return null;
        }
        // The loop stops short of the full time, so the final size is set here; a storage of zero
        // skips the loop and its division.
        ball.LocalScale = startLocalScale * (1 + maxSizeChange);
    }
}
