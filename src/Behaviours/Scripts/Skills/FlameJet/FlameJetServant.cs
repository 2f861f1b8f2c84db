/*
 * Answers notices from the unit's trees with an attack routine that sends "Attack" back to them.
 * "InitCheckData" returns the boxes to search and strike in, "CheckTarget" goes on to the
 * inherited search, and "TargetChanged" replaces the running routine. While its target exists, the
 * routine aims again whenever that target changes sides, then shows the jet and reports its line
 * once per interval. Begin has to come first, because it reads the range that both the jet's size
 * and the line use.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A flyer that keeps one target, turns to it and blows along a level line. Its trees search, and deal the damage on "Attack".</summary>
public abstract class FlameJetServant : TargetKeeper
{
    /// <summary>Seconds of drawing breath, at a new target and after each turn.</summary>
    const float AimTime = .5f;

    /// <summary>The jet, drawn one world unit long.</summary>
    public SceneObject fireEffectObj = null!;

    /// <summary>Holds body and jet; mirrored for a target behind. It defaults to the animator's grandparent.</summary>
    [AllowNull] public Transform flipTrans;

    readonly List<Vector3> line = [];
    Vector3 startLocalScale;
    float atkRange;
    QelRoutine? atkTask;

    protected StateAnimator anim { get; private set; } = null!;

    float Forward => unit.team?.type == TeamType.Left ? 1 : -1;

    protected override void Wake()
    {
        startLocalScale = fireEffectObj.Transform.LocalScale;
        anim = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        flipTrans ??= anim.Transform.Parent!.Parent!;
    }

    protected override void Begin()
    {
        anim.Set("Die", false);
        anim.Set("Attack", false);
        anim.Fire("Init");
        atkRange = Need<Vector3>("攻击范围").X;
        // Scales the size saved in Wake, not the current one, so running Begin again doesn't
        // multiply the range in twice.
        fireEffectObj.Transform.LocalScale = startLocalScale * atkRange;
        Reset();
    }

    protected sealed override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        switch (name)
        {
            case "InitCheckData":
                WriteBox(tree, "检测范围X", "检测起始位置", "检测目标位置");
                WriteBox(tree, "攻击范围X", "攻击起始位置", "攻击目标位置");
                break;
            case "CheckTarget": CheckTarget(tree); break;
            case "TargetChanged": TargetChanged(Need<NFUnitInfo>(tree, "同步对象")); break;
        }
    }

    protected override void Die(NFDestroyEvent? e) => anim.Set("Die", true);

    /// <summary>Runs on the fight through the unit's death show.</summary>
    protected QelRoutine? RunOnFight(IEnumerator body) => NFFight.current is { } fight ? unit.Life.Run(fight, body) : null;

    void WriteBox(NFActionTree tree, string width, string start, string end)
    {
        // The box is centred on the heart: a width of 10 at x 3 runs from -2 to 8.
        var half = Need<float>(tree, width) / 2;
        tree.SetP(start, unit.heart!.Position.AddX(-half));
        tree.SetP(end, unit.heart.Position.AddX(half));
    }

    void TargetChanged(NFUnitInfo? target)
    {
        // The old routine stops before Reset, or it could light the jet again. A stopped routine
        // never reaches its own Reset.
        atkTask?.Stop();
        Reset();
        if (target is not null) atkTask = Run(AtkTask(target));
        unit.SetP("飞行中断", target is not null);
    }

    void Reset()
    {
        anim.Fire("CancelAttack");
        fireEffectObj.Active = false;
        flipTrans.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Multiplying by Forward makes "ahead" positive for both teams: facing left at x 5, a target
    /// at 3 gives -2 * -1 = 2. The same x counts as ahead.
    /// </summary>
    bool CheckForwardState(NFUnitInfo target) => (target.position.X - unit.heart!.Position.X) * Forward >= 0;

    IEnumerator AtkTask(NFUnitInfo target)
    {
        var interval = Need<float>("攻击间隔");
        // Null equals neither side, so the first round always aims.
        bool? forward = null;
        while (!NFUnitInfoTools.CheckNoneOrDes(target))
        {
            if (forward != CheckForwardState(target))
            {
                forward = CheckForwardState(target);
                fireEffectObj.Active = false;
                flipTrans.LocalScale = new(forward.Value ? 1 : -1, 1, 1);
                // Withdraws the cancel that Reset fired, so that it can't cut off the attack fired
                // next.
                anim.Set("CancelAttack", false);
                anim.Fire("Attack");
                yield return QelWaitTime.Wait(AimTime);
                // The target may have gone during the wait.
                if (NFUnitInfoTools.CheckNoneOrDes(target)) break;
            }
            fireEffectObj.Active = true;
            line.Clear();
            line.Add(unit.heart!.Position);
            // Facing right from x 4 with range 6, the line ends at 10, or at -2 for a target
            // behind.
            line.Add(line[0].AddX((forward == true ? Forward : -Forward) * atkRange));
            unit.NoticeToTreeEvent("Attack", line);
            yield return QelWaitTime.Wait(interval / unit.GetStatusP<float>(SERVANTATTACKSPEED));
        }
        Reset();
    }
}
