using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where a hero aims and where its attacks leave. Aim angles are degrees from the facing direction, positive up.</summary>
public sealed partial class NFRole
{
    /// <summary>Aim angles used for a target above or below that no arc reaches.</summary>
    public const float MAX_AIM_ANGLE = 60, MIN_AIM_ANGLE = -35;

    /// <summary>Unit properties by which a tree takes over the aim.</summary>
    const string UseOutSetTarget = "useOutSetTarget", OutSetTargetPos = "outSetTargetPos";

    /// <summary>The origin of aim angles.</summary>
    public Transform? rHandPos;

    /// <summary>Degrees added to the view's aim.</summary>
    public float angleFix;

    /// <summary>Attack points on bones; the first whose slot shows something is used.</summary>
    public Transform[] attackTrans = [];

    public AttackPosStruct[] attackPosStructs = [];

    readonly Dictionary<Transform, Visual> skeleAttack = [];
    readonly Dictionary<Transform, SkeletonSlot> slotAttack = [];
    QelRoutine? updateTask;

    /// <summary>The player clicks into the fight.</summary>
    public event QelEvent<NFClickScreenEvent>? OnClickScreen;

    /// <summary>The player starts aiming a skill; id 0 is the normal attack.</summary>
    public event QelEvent<NFSetTargetEvent>? _onSetTarget;

    public override Transform AttPos
    {
        get
        {
            foreach (var (point, renderer) in skeleAttack)
                if (renderer.Enabled && slotAttack.GetValueOrDefault(point)?.Attachment is not null) return point;
            return base.AttPos;
        }
    }

    /// <param name="useSpecial">0 the attack point, below 0 the heart, else the id of a special anchor.</param>
    public Vector3 GetAtkPos(int useSpecial)
    {
        if (useSpecial < 0) return posInfos.heartPosition;
        foreach (var anchor in attackPosStructs)
            if (anchor.attackPosID == useSpecial && useSpecial > 0) return anchor.position;
        return posInfos.attPos;
    }

    public override void MainActionUpdate(NFUnitInfo record)
    {
        base.MainActionUpdate(record);
        foreach (var anchor in attackPosStructs) anchor.position = anchor.attackTrans.Position;
    }

    /// <summary>Turns the view towards a fight point; false while the hero can't turn.</summary>
    public bool SetTarget(Vector2 target, int skillId)
    {
        if (publicCooling > 0 || Is(StatusType.STOPANIM)) return false;
        if (GetDefP(UseOutSetTarget, false)) target = GetDefP(OutSetTargetPos, target.WithZ()).XY();
        roleBase?.PerAttack(GetAngle(target, 1) + angleFix);
        return true;
    }

    public void SetTarget(int skillId, Vector3 fightPoint) =>
        _onSetTarget?.Invoke(NFSetTargetEvent.Create(skillId == attackSkillId ? 0 : skillId, this, fightPoint.XY()));

    public void ClickScreen(Vector3 fightPoint, bool selfClick) => OnClickScreen?.Invoke(NFClickScreenEvent.Create(this, fightPoint.XY(), selfClick));

    /// <param name="aimType">0 along an arc, else straight.</param>
    public float GetAngle(Vector2 target, int aimType)
    {
        if (rHandPos is null) return 0;
        var hand = rHandPos.Position.XY();
        return aimType == 0 ? ParabolicInitialVelocity(target, hand) : AimAlong(target - hand);
    }

    /// <summary>The aim that throws an ordinary projectile from <paramref name="pos0"/> at the target.</summary>
    public float ParabolicInitialVelocity(Vector2 target, Vector2 pos0)
    {
        const float Gravity = -1.6f, LaunchSpeed = 8.5f;
        if (MathTool.ParabolicInitialVelocity(pos0, target, Gravity, LaunchSpeed) is [var velocity, ..]) return AimAlong(velocity);
        return target.Y > Transform.Position.Y ? MAX_AIM_ANGLE : MIN_AIM_ANGLE;
    }

    float AimAlong(Vector2 direction) =>
        direction == Vector2.Zero ? 0 : float.RadiansToDegrees(MathF.Atan2(direction.Y, OnLeftTeam ? direction.X : -direction.X));

    void FindAttackPoints()
    {
        foreach (var point in attackTrans)
        {
            if (point.Object.FindAbove<Skeleton>() is not { } skeleton) continue;
            if (skeleton.Slot(point.Object.FindAbove<BoneFollower>()?.Bone ?? "") is { } slot) slotAttack[point] = slot;
            if (skeleton.Get<Visual>() is { } renderer) skeleAttack[point] = renderer;
        }
    }

    IEnumerator UpdateTask()
    {
        while (true)
        {
            yield return null;
            if (GetDefP(UseOutSetTarget, false)) SetTarget(Vector2.Zero, 0);
        }
    }

    /// <summary>An anchor that skills name by id.</summary>
    [Authored]
    public sealed class AttackPosStruct
    {
        /// <summary>Must be greater than 0.</summary>
        public int attackPosID;

        public Transform attackTrans = null!;

        /// <summary>In the world, as of the last step.</summary>
        [RunTime] public Vector3 position;
    }
}
