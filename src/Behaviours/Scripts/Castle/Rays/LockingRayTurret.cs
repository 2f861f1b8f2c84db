/*
 * Runs a shot in two stages. At "CheckTarget" PickTarget stores a unit's record in the tree; at
 * "Shot" OnShot reads it back and starts WaitShotTask, which shows the mark for the lock time and
 * then starts the beam with Fire, steered by Aim. The shot ends when the beam is over or the
 * target is destroyed or escapes. Both ways lead through OnStopWaitShotTask, where Release stops
 * both routines, so that the other one can't report the same shot again. Subclasses choose the
 * tag, the candidates and when a target escapes.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A ray turret that picks a target at "CheckTarget", locks on at "Shot", and then keeps its beam on it.</summary>
[Needs("锁定时间", "射线宽度", "检测分段")]
public abstract class LockingRayTurret : RayTurret
{
    protected const string Hidden = NFFight.UnsearchableTag, Plugin = "城堡插件";

    const string TargetKey = "检索目标";

    /// <summary>Monsters are picked by these tags, the last one first.</summary>
    static readonly string[] sizeTags = ["Boss", "小怪", "中怪", "大怪"];

    /// <summary>The mark over the target, an element of the fight's canvas.</summary>
    public Template lockEffectTrans = null!;

    /// <summary>Null without a canvas.</summary>
    SceneObject? lockEffect;

    Held<FightEffect> shotStartFE;
    QelRoutine? waitShotTask;
    /// <summary>
    /// Set by OnShot after Release has cleared the former one. It is a record, not the unit, so
    /// that its destruction can still be read.
    /// </summary>
    NFUnitInfo? target;

    protected NFUnit? checkTargetUnit => target?.unit;

    /// <summary>
    /// The tag with which the turret marks its target in the castle challenge, so that turrets of one kind spread their fire. With null it picks
    /// as in duels.
    /// </summary>
    protected abstract string? LockTag { get; }

    protected virtual bool IsCandidate(NFTag tags) => (tags.HasTag(Plugin) || tags.HasTag("城堡PVE")) && !tags.HasTag("场景道具") && !tags.HasTag(Hidden);

    /// <summary>Whether the beam lets go of a target that is still alive.</summary>
    protected virtual bool HasEscaped(NFUnit locked) => locked.IgnoreHarmState || locked.tags?.HasTag(Hidden) == true;

    protected override void Begin()
    {
        base.Begin();
        if (NFCamera.current?.canvas is { } canvas) lockEffect = lockEffectTrans.Create(canvas.Object);
        lockEffect?.Active = false;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "CheckTarget" && Life.Alive) tree.SetP(TargetKey, PickTarget()?.GetInfo());
        else base.Notice(name, tree);
    }

    protected override void OnShot(NFActionTree tree)
    {
        var next = Need<NFUnitInfo>(tree, TargetKey);
        // PickMonster has already tagged the new target. If it is the old one again, removing the
        // tag here would leave it unmarked while the beam is on it.
        Release(keepTag: next == target);
        target = next;
        if (NFUnitInfoTools.CheckNoneOrDes(next)) SkipShot();
        else Run(ref waitShotTask, WaitShotTask(next!));
    }

    protected override void HarmTarget(NFHarmableUnit victim)
    {
        // Read before the harm, which may destroy the victim.
        var record = victim.GetInfo();
        base.HarmTarget(victim);
        unit.NoticeToTreeEvent("AddBuff", record);
    }

    /// <summary>
    /// Other units are passed through. Prisms don't get here, as CheckCollider reflects the beam
    /// from them first.
    /// </summary>
    protected override bool StopsAt(int segment, NFUnit met) => met == checkTargetUnit;

    protected override void ClearEffect()
    {
        base.ClearEffect();
        shotStartFE.Value.Live()?.MyStop();
        // Lets Aim create a new effect for the next shot.
        shotStartFE = default;
    }

    protected override void End()
    {
        Release();
        lockEffect.Live()?.Destroy();
        if (LockTag is not null) ShotOver();
    }

    /// <summary>The units that the turret's collider may touch within a radius.</summary>
    protected List<NFUnit> Around(Vector3 centre, float radius) =>
        NFA_DetectingUnit.Check扇形(centre.XY(), radius, 180, Vector2.UnitX, nFServant.nfCollider.filter);

    /// <summary>
    /// From 4 for "大怪" down to 1 for "Boss", and 0 with none of the tags. A monster with several
    /// counts by the highest.
    /// </summary>
    static int GetTargetUnitCheckTag(NFUnit monster) => Array.FindLastIndex(sizeTags, monster.tags!.HasTag) + 1;

    NFUnit? PickTarget()
    {
        if (NFFight.IsPve) return PickNearest();
        return LockTag is { } tag && NFFight.current?.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE ? PickMonster(tag) : PickPart();
    }

    /// <summary>For levels, where the other side has no castle.</summary>
    NFUnit? PickNearest() => NFController.current?.newPveCreateMonster
        .Where(static monster => monster.GetInfo() is { destroyed: false } && monster.IsSearchable)
        .MinBy(monster => Vector2.Distance(unit.AttPos.Position.XY(), monster.heart!.Position.XY()));

    NFUnit? PickMonster(string lockTag)
    {
        var from = unit.AttPos.Position;
        // False sorts before true, so a monster without the mark wins over a marked one, even if
        // that is bigger or nearer. Marked ones are still picked when there are no others.
        var picked = Around(from, Need<float>("城堡核心战检测范围")).OfType<NFServant>()
            .Where(monster => !monster.tags!.HasTag(Hidden))
            .OrderBy(monster => monster.tags!.HasTag(lockTag)).ThenByDescending(GetTargetUnitCheckTag)
            .ThenBy(monster => Vector2.Distance(from.XY(), monster.heart!.Position.XY())).FirstOrDefault();
        // Marked at the pick, before the shot, so that the next turret to pick already sees it.
        picked?.AddTag(lockTag);
        return picked;
    }

    NFUnit? PickPart()
    {
        if (unit.team?.other is not { } enemy) return null;
        var parts = enemy.servants.Where(part => part.GetInfo() is { destroyed: false } && IsCandidate(part.tags!)).ToList();
        // Prefers "辅助插件" parts, then any candidate, then a stage of the enemy castle.
        return parts.FindAll(part => part.tags!.HasTag("辅助插件")).GetRandom() ?? parts.GetRandom()
            ?? enemy.stages.ToList().GetRandom();
    }

    IEnumerator WaitShotTask(NFUnitInfo locked)
    {
        Get<TurningHead>()?.Aim((locked.heartPosition - unit.AttPos.Position).XY());
        lockEffect.Live()?.Active = true;
        // A target destroyed during the wait ends it early; then no beam is fired and the shot is
        // reported over below.
        for (var left = Need<float>("锁定时间"); left > 0 && !NFUnitInfoTools.CheckNoneOrDes(locked); left -= QelFixedUpdateManager.deltaTime)
        {
            PlaceLock(locked);
            yield return null;
        }
        if (!NFUnitInfoTools.CheckNoneOrDes(locked)) Fire(OnStopWaitShotTask, () => Aim(locked));
        while (!NFUnitInfoTools.CheckNoneOrDes(locked) && !HasEscaped(locked.unit!)) yield return null;
        OnStopWaitShotTask();
    }

    Vector2 Aim(NFUnitInfo locked)
    {
        var muzzle = unit.AttPos.Position;
        var direction = (locked.heartPosition - muzzle).XY().Unit();
        PlaceLock(locked);
        // Created at the first aim, so it doesn't show during the lock time.
        if (shotStartFE.Value is null) shotStartFE = ShowEffect(EffectNamed("ShotStart"), muzzle);
        shotStartFE.Value?.Transform.Position = muzzle;
        // At a zero direction the effect keeps its last turn.
        if (direction != default) shotStartFE.Value?.Transform.Right = direction.WithZ();
        return direction;
    }

    void PlaceLock(NFUnitInfo locked) =>
        lockEffect.Live()?.Transform.Position = TrasformTool.WorldPostionToCanvas(locked.heartPosition, NFCamera.current?.canvas);

    void OnStopWaitShotTask()
    {
        Release();
        ShotOver();
    }

    void Release(bool keepTag = false)
    {
        waitShotTask?.Stop();
        shotTask?.Stop();
        ClearEffect();
        lockEffect.Live()?.Active = false;
        if (!Destroyed) Get<TurningHead>()?.Aim(default);
        if (!keepTag && LockTag is { } tag) target?.RemoveTag(tag);
        target = null;
    }
}
