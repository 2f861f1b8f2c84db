/*
 * The net has two states, flying and open, and SetOpen switches everything that differs between
 * them. "Attack" opens it once; Open then walks the found units and Capture gives each a scope
 * that owns its mark, its status override and the coroutine dragging it. Ending that scope undoes
 * them together. Two more coroutines turn the net with its motion and report when it leaves the
 * widened camera view. Die depends on caughtServants still listing the captives when it runs.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The thrown net. At "Attack" it opens, holds the heroes and servants of "检索集合" and pulls them to its middle until it or they are destroyed.
/// A net that ends with the tag "OutBounds" takes its servants with it.
/// </summary>
public sealed class NFActionMount_31050Control : UnitScript<NFServant>
{
    const string OutBounds = "OutBounds", CounterTag = "捕网对抗";
    const float OpenSize = 1.5f, BoundsRate = 1.2f;

    /// <summary>The share of its distance by which a captive is pulled in each step.</summary>
    const float Pull = .3f;

    /// <summary>Seconds for which the open net still turns with its motion.</summary>
    const float FollowTime = .3f;

    public Particles trailPs = null!;

    /// <summary>
    /// Servants held now. Capture adds them and their scope removes them; heroes are not listed.
    /// </summary>
    readonly List<NFServant> caughtServants = [];
    StateAnimator anim = null!;
    bool attacked;

    protected override void Wake() => anim = Object.FindBelow<StateAnimator>(inactiveToo: true)!;

    protected override void Begin()
    {
        SetOpen(false);
        anim.Restart();
        anim.Fire("Shot");
        Run(UpdateForwardTask());
        Life.Run(NFFight.current!, CheckOutBoundsTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        // A missing list still opens the net, with nobody in it.
        if (name == "Attack" && !attacked) Open(Need<List<NFUnitInfo>>(tree, "检索集合") ?? []);
        // The answer is false only for another net of this template without the counter tag; no
        // unit, or one of another template, gives true.
        if (name == "碰撞捕网类型")
            tree.SetP("是否对抗", Need<NFUnitInfo>(tree, "碰撞单位") is not { templateId: "YP_31050" } other || other.tags?.HasTag(CounterTag) == true);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (e?.tags.HasTag(OutBounds) != true) return;
        // Walks a copy, because ending a servant can run its scope's cleanup, which removes it
        // from the list.
        foreach (var servant in caughtServants.ToArray())
            if (servant.Get<TSEntity>()?.GetTsComponent<HpComponent>() is { } monster) monster.hp = 0;
            else DestroyUnit(servant);
    }

    static bool IsMonster(NFUnit target) => target.baseInfo.GetVal("isMonster", false);

    void SetOpen(bool open)
    {
        // Every value is set for both states, so Begin can use this to undo an earlier opening.
        // The collider needs two entries: the first for flight, the second for the open net.
        var motion = unit.trans!;
        attacked = open;
        trailPs.Object.Active = !open;
        Transform.LocalScale = new(open ? OpenSize : 1);
        unit.nfCollider.colls[0].Object.Active = !open;
        unit.nfCollider.colls[1].Object.Active = open;
        motion.standMy = motion.standOther = open;
        motion.checkStage = motion.checkStageByBounds = open;
        motion.prototype?.checkStage = open;
        motion.prototype?.checkStageByBounds = open;
    }

    void Open(List<NFUnitInfo> found)
    {
        SetOpen(true);
        anim.Fire("Attack");
        // Twice the unit's own value; with the default of 1.6 that is 3.2.
        unit.trans!.SetGravity(2 * unit.GetDefP("gravity", 1.6f));
        unit.NoticeToTreeEvent("WaitDestroy", null);
        foreach (var record in found)
        {
            if (record is not { destroyed: false, unit: NFHarmableUnit captive }) continue;
            if (captive is NFServant { trans: null } && IsMonster(captive))
            {
                // The heavy monsters of the waves tear it.
                unit.MyDestroySync(NFDestroyEvent.Create(NFTag.Create(""), record, unit.GetInfo(), deepClone: true));
                // Units later in the list are not captured, while earlier ones already have been
                // and are released through their scopes.
                return;
            }
            Capture(captive);
        }
    }

    void Capture(NFHarmableUnit captive)
    {
        var held = new LifeScope();
        // Declared ahead of the handler, which calls it, while While returns it only after being
        // given actions that use the handler.
        Action? release = null;
        QelEvent<NFDestroyEvent?> destroyed = _ => release!();
        release = While(captive, () =>
        {
            held.Begin();
            captive.OnMyDestroy += destroyed;
        }, () =>
        {
            captive.OnMyDestroy -= destroyed;
            held.End();
        });
        // The scope is not alive if While has not run its first action or has already undone it;
        // nothing may be bound to it then.
        if (!held.Alive) return;
        var tangle = Links.Mark(captive, EffectNamed("hit"));
        held.Current.OnEnd(() => tangle.Value.Live()?.MyStop());
        // Other harmable units get only the mark; they are neither stopped nor dragged.
        if (captive is not (NFRole or NFServant)) return;
        held.Current.OnEnd(Override(captive, captive is NFRole ? NFUnit.StatusType.ISHOLD : NFUnit.StatusType.STOPLOGIC, true));
        held.Current.Run(NFFight.current!, DragUnitTask(captive));
        if (captive is not NFServant servant) return;
        caughtServants.Add(servant);
        held.Current.OnEnd(() => caughtServants.Remove(servant));
    }

    IEnumerator DragUnitTask(NFUnit captive)
    {
        while (true)
        {
            // The gap is measured between hearts but added to the position, so the hearts meet
            // whatever the offset of either unit. A gap of 10 shrinks to 7, then 4.9. Captives
            // without active motion stay where they are.
            var to = captive.Transform.Position + (unit.heart!.Position - captive.heart!.Position) * Pull;
            if (captive.trans is { Active: true } motion) motion.SetPosition(to.X, to.Y);
            yield return null;
        }
    }

    IEnumerator UpdateForwardTask()
    {
        // Nothing is subtracted before the net opens, so the loop lasts the whole flight and
        // FollowTime counts from the opening.
        for (var left = FollowTime; left > 0; left -= attacked ? QelFixedUpdateManager.deltaTime : 0)
        {
            yield return null;
            // The open net hangs upright once its flight has ended.
            if (unit.trans!.speed is { X: not 0 } speed) Transform.Rotation = Heading.Along(speed);
            else if (attacked) Transform.Rotation = Heading.Along(Transform.Right.XY() with { Y = 0 });
        }
    }

    IEnumerator CheckOutBoundsTask()
    {
        // Waits while there is no camera or the net is inside the view enlarged by BoundsRate, 20
        // units of width counting as 24. The notice is then raised once.
        do yield return null;
        while (NFCamera.current is not { cameraRange: var view }
            || (view with { Width = view.Width * BoundsRate, Height = view.Height * BoundsRate }).Contains(Transform.Position.XY()));
        unit.NoticeToTreeEvent(OutBounds, null);
    }
}
