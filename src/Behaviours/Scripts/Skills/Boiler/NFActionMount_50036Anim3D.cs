using System.Numerics;

namespace Keepfall.Game;

/// <summary>Animates the gilded boiler through its state animator, and aims its guns at "rotate1".</summary>
[Needs(AngleToTarget, AngleToTarget2)]
public sealed class NFActionMount_50036Anim3D : NFActionMount_50036AnimBase
{
    const string AngleToTarget = "到目标夹角", AngleToTarget2 = "到目标夹角2";
    const float Halfway = .5f;

    /// <summary>Degrees to the target that the trees are told while the guns still turn; after that 0.</summary>
    const float StillTurning = 30;

    /// <summary>The guns count as turned with this many steps of the fight clock to go.</summary>
    const float CloseSteps = 4;

    /// <summary>Seconds of the entrance.</summary>
    public float initTime;

    /// <summary>The slots of the rig that show the pilot.</summary>
    public string[] innerRoleSMRs = [];

    /// <summary>Degrees below level at which "ArmType" is 0 and 1.</summary>
    public float upAngle = -90, downAgnle = 70;

    StateAnimator anim = null!;
    float startTime, currentFloat;

    protected override void Wake()
    {
        base.Wake();
        anim = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
    }

    protected override void Begin()
    {
        anim.Restart();
        base.Begin();
        anim.Fire("Init");
        After(initTime, Override(unit, NFUnit.StatusType.ISSELFHOLD, true));
        Move(0);
        currentFloat = Halfway;
        anim.Set("ArmType", currentFloat);
        unit.SetP(AnimWaitTime, initTime);
        startTime = QelFixedUpdateManager.time;
        HideHero();
        ShowPilot(true);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        if (name == "rotate1" && Life.Alive) SetArm(tree, "最终瞄准点");
    }

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        ShowPilot(false);
        anim.Fire("Die");
    }

    protected override void Move(int moveType) => anim.Set("MoveType", Halfway + Halfway * moveType);

    protected override void Jump() => LeaveGround(jumping: true);

    protected override void Fall() => LeaveGround(jumping: false);

    protected override void StopJumpOrFall() => anim.Set("Fall", false);

    protected override void GunCharging() => anim.Fire("Ready");

    protected override void StartShoot() => anim.Set("Attack", true);

    protected override void EndShoot() => anim.Set("Attack", false);

    protected override void RoleJump(NFRole hero)
    {
        if (hero.roleBase is not RoleAnimLayer { playAnimator: { } animator }) return;
        animator.Set("Falling", true);
        animator.Set("Fall", true);
        animator.Fire("MustFall");
    }

    void LeaveGround(bool jumping)
    {
        anim.Set("Jump", jumping);
        anim.Set("Fall", true);
    }

    void ShowPilot(bool shown)
    {
        foreach (var slot in innerRoleSMRs) anim.Get<Skeleton>()!.Slot(slot)?.Visible = shown;
    }

    void SetArm(NFActionTree msg, string targetPosName)
    {
        if (QelFixedUpdateManager.time - startTime < initTime) return;
        var way = (Need<Vector3>(msg, targetPosName) - unit.heart!.Position).XY();
        var below = VectorTool.GetAngle(Vector2.UnitX, unit.team?.type == TeamType.Left ? way : way.SetX(-way.X));
        var target = Math.Clamp((below - upAngle) / (downAgnle - upAngle), 0, 1);
        var step = QelFixedUpdateManager.deltaTime;
        currentFloat += Math.Clamp(target - currentFloat, -step, step);
        var angleLeft = MathF.Abs(target - currentFloat) > CloseSteps * step ? StillTurning : 0;
        unit.SetP(AngleToTarget, angleLeft);
        unit.SetP(AngleToTarget2, angleLeft);
        anim.Set("ArmType", currentFloat);
    }
}
