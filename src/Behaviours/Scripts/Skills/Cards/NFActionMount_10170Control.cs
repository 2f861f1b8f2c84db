/*
 * Flies a hook out and back in MainTask while OnCollide looks for prey on the way. A catch sets
 * triggerTargetInfo, which ends the outward flight, and tells the trees; their answer reaches
 * Notice, which starts FollowTask to drag the prey along with the returning hook. FollowTask only
 * reads the hook's position, so the pull can end early without changing the return. LayChain lays
 * the links between hook and thrower anew in every step.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>
/// A hook on a chain: it flies to "目标位置", catches the first hero or servant that survives its hit and drags it back. It reports "抓到目标" and
/// "销毁"; the pull begins when the trees answer "抓到目标".
/// </summary>
[Needs("是否可以钩组件", "speed", "backSpeed", "目标位置", "attack", "最近拉近距离", "眩晕时间")]
public sealed class NFActionMount_10170Control : UnitScript<NFRangeItem>
{
    const string Caught = "抓到目标", Over = "销毁", CastlePart = "城堡插件";
    const float PerDis = .96f, ControlForce = 999, TurnPause = .2f;

    /// <summary>Where the chain begins.</summary>
    public Transform linkTrans = null!;

    /// <summary>One link, pointing right from its origin.</summary>
    public Template lianZiTemplate = null!;

    readonly ChainLinks links = new();
    NFUnitInfo? triggerTargetInfo;
    bool takesContacts;

    Vector3 Home => (unit.creater ?? unit.GetInfo()!).heartPosition.SetZ(0);

    protected override void Wake() => unit.OnCollide += OnCollide;

    protected override void Begin()
    {
        triggerTargetInfo = null;
        takesContacts = true;
        if (unit.creater is { destroyed: false, unit: { } thrower }) Override(thrower, ISSELFHOLD, true);
        Run(MainTask());
        // A step later, when the hook has its size: it begins at scale 0.
        After(0, () => EachStep(LayChain));
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != Caught) return;
        triggerTargetInfo = Need<NFUnitInfo>(tree, "目标单位");
        if (triggerTargetInfo is { destroyed: false, unit: { } prey }) Run(FollowTask(prey, (prey.Transform.Position - Transform.Position).XY()));
    }

    protected override void End()
    {
        takesContacts = false;
        links.Clear();
    }

    void OnCollide(NFCollideEvent contact)
    {
        if (!takesContacts || contact.target is not (NFHarmableUnit target and (NFRole or NFServant or NFEnemy))) return;
        // Health is taken before the harm: with 50 health against an attack of 50 the target
        // counts as killed and isn't caught, while 51 can be.
        var (health, attack) = (target.hp, Need<float>("attack"));
        Harm(target, attack);
        if (target.tags!.HasTag("护盾"))
        {
            takesContacts = false;
            unit.NoticeToTreeEvent(Over, null);
        }
        if (health <= attack || target is NFEnemy { isBoss: true } || target.tags.HasTag(CastlePart) && !Need<bool>("是否可以钩组件")) return;
        takesContacts = false;
        triggerTargetInfo = target.GetInfo();
        unit.NoticeToTreeEvent(Caught, triggerTargetInfo);
    }

    IEnumerator MainTask()
    {
        var motion = unit.trans!;
        motion.SetControlForceX(ControlForce);
        motion.SetControlForceY(ControlForce);
        motion.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver);
        Transform.LocalScale = Vector3.Zero;
        yield return null;

        // The side makes "ahead" positive for both teams. For the right team with Home.X at 10, an
        // aim at 4 lies 6 ahead and gives an X of -6 before Unit; an aim at 13 lies -3 ahead, is
        // raised to 1 and gives -1.
        var (target, side) = (Need<Vector3>("目标位置").SetZ(0), unit.team?.type == TeamType.Left ? 1 : -1);
        // With an aim behind the thrower, the hook would return away from him.
        var forward = (target - Home).SetX(side * MathF.Max(1, side * (target.X - Home.X))).Unit();
        Transform.Right = forward;
        Transform.LocalScale = Vector3.One;
        while (NFUnitInfoTools.CheckNoneOrDes(triggerTargetInfo) && side * (target.X - Transform.Position.X) >= 0)
        {
            Fly(Need<float>("speed"));
            yield return null;
        }
        Fly(0);
        yield return QelWaitTime.Wait(TurnPause);
        while (side * (Transform.Position.X - Home.X) >= 0)
        {
            Fly(-Need<float>("backSpeed"));
            yield return null;
        }
        unit.NoticeToTreeEvent(Over, null);

        void Fly(float speed) => motion.SetTargetSpeed(forward.X * speed, forward.Y * speed);
    }

    /// <summary>
    /// The offset is fixed when the trees answer, so the prey keeps its place beside the hook: 1
    /// unit ahead at the start stays 1 unit ahead.
    /// </summary>
    IEnumerator FollowTask(NFUnit prey, Vector2 offset)
    {
        var record = prey.GetInfo()!;
        var release = prey is NFRole hero ? Stun(hero) : Override(prey, STOPLOGIC, true);
        do yield return null;
        while (!NFUnitInfoTools.CheckNoneOrDes(record) && Drag(prey, Transform.Position.XY() + offset));
        release();
    }

    /// <summary>Moves the prey. False when the pull is over.</summary>
    bool Drag(NFUnit prey, Vector2 to)
    {
        var atHome = prey.team!.moveRange.Contains(to);
        // A hero is never set outside his team's range; the pull ends with him where he last
        // stood.
        if (prey is NFRole && !atHome) return false;
        prey.PlaceAt(to.SetZ(prey.Transform.Position.Z));
        if (prey is NFRole) return true;
        // Measured after the move: with a limit of 2, a unit 2.5 away is pulled on and one at 1.9
        // is let go.
        if (!prey.tags!.HasTag(CastlePart)) return (prey.heart!.Position - Home).XY().Length() >= Need<float>("最近拉近距离");
        // A castle part has no such limit: it is pulled until it leaves its team's range, and is
        // then destroyed.
        if (!atHome) DestroyUnit(prey);
        return atHome;
    }

    /// <summary>Stuns a hero until "眩晕时间" after the action is called or the hook ends.</summary>
    Action Stun(NFRole hero)
    {
        var seconds = Need<float>("眩晕时间");
        return While(hero, () => hero.AddPConver(VERTIGO, true), () =>
        {
            // The timer runs on the hero's life, since the hook may be gone before the stun is
            // over.
            if (NFFight.current is { } fight) hero.Life.After(fight, seconds, () => hero.RemovePConver(VERTIGO, true));
        });
    }

    void LayChain()
    {
        var start = linkTrans.Position;
        var way = (Home - start).SetZ(0);
        var direction = way.Unit();
        // A way of 5 units gives ceil(4.04 / .96) = 5 links, the last one starting at 3.84.
        var shown = links.Show((int)MathF.Ceiling((way.Length() - PerDis) / PerDis), lianZiTemplate, Object);
        for (var i = 0; i < shown.Length; i++)
        {
            shown[i].Transform.Position = start + direction * PerDis * i;
            shown[i].Transform.Right = direction;
        }
    }
}
