namespace Keepfall.Game;

/// <summary>The pose that follows from the role's motion and aim, updated on every clock step.</summary>
public sealed partial class RoleSkeletonLayer
{
    const string LandingAnim = "To ground";
    const float AimLimit = 60;

    /// <summary>Degrees; the aim bones ignore smaller corrections, so that they don't jitter.</summary>
    const float AimSlack = 5;

    readonly List<(SkeletonBone Bone, float Offset)> aimBones = [];
    float _perAttackAngle;
    bool _isStart;
    bool _toGroundOver = true;

    /// <summary>Names of the bones that turn towards the target.</summary>
    public string[] lookAtAttackBones = [];

    /// <summary>Degrees added for each of them.</summary>
    public float[] lookAtAttackOffsets = [];

    /// <summary>Degrees above and below the horizontal at which only the upper or only the lower arm pose shows.</summary>
    public float upAngle = 30, downAngle = 60;

    public override void MyStart() => _isStart = true;

    public override void PerAttack(float angle) => _perAttackAngle = Math.Clamp(angle, -AimLimit, AimLimit);

    /// <summary>The weight of the lower arm pose: 0 aiming up, 0.5 straight ahead, 1 down.</summary>
    public float GetResultAngle(float angle) => .5f - Math.Clamp(angle / (angle > 0 ? upAngle : downAngle), -1, 1) / 2;

    /// <summary>Turns the aim bones. While a skill action plays they are left to the animation.</summary>
    public void SetAttackBoneTarget(float angle)
    {
        var casting = GetCurrentAnim(SkillTrack) is not null;
        foreach (var (bone, offset) in aimBones)
        {
            if (casting) bone.Turn = 0;
            else if (MathF.Abs(angle - offset - bone.Turn) > AimSlack) bone.Turn = angle - offset;
        }
    }

    protected override void MyFixedUpdate()
    {
        if (!autoUpdate || !_isStart) return;
        var before = moveStateType;
        if (before != MoveStateType.None) _myAlpha?.Stop();
        moveStateType = NextState(before);
        if (moveStateType == before) KeepPose();
        else ChangePose(before);
        UpdateShow();
    }

    void FindAimBones()
    {
        foreach (var skeleton in skeletonAnimas)
            for (var i = 0; i < lookAtAttackBones.Length; i++)
                if (skeleton.Bone(lookAtAttackBones[i]) is { } bone) aimBones.Add((bone, lookAtAttackOffsets.ElementAtOrDefault(i)));
    }

    MoveStateType NextState(MoveStateType before) => (before, roleTrans.IsGround()) switch
    {
        (MoveStateType.Up or MoveStateType.Down, true) => MoveStateType.None,
        (_, true) => WalkDirection switch { > 0 => MoveStateType.Forward, < 0 => MoveStateType.Back, _ => MoveStateType.None },
        (MoveStateType.Up, _) => roleTrans.speed.Y < 0 ? MoveStateType.Down : MoveStateType.Up,
        (MoveStateType.Down, _) => roleTrans.speed.Y > 0 && roleTrans.jumpImpulse ? MoveStateType.Up : MoveStateType.Down,
        _ => LeavesGroundUpwards ? MoveStateType.Up : MoveStateType.Down,
    };

    // The motion may have turned this step's impulse into speed already.
    bool LeavesGroundUpwards => roleTrans.useConstJumpSpeed ? roleTrans.jumpImpulse : roleTrans.impulse.Y > 0 || roleTrans.speed.Y > 0;

    void KeepPose()
    {
        if (moveStateType is MoveStateType.Up or MoveStateType.Down)
        {
            Started(AttackTrack)?.Weight = 0;
            SetAttackBoneTarget(0);
            return;
        }
        var (up, down) = ArmPoses;
        if (Started(ArmUpTrack)?.Name != up || Started(ArmDownTrack)?.Name != down) PlayArms();
        if (moveStateType == MoveStateType.None && !_toGroundOver)
        {
            // Hide the arms, so that the landing animation on the body track is seen.
            for (var track = ArmUpTrack; track <= AttackTrack; track++) Started(track)?.Weight = 0;
            return;
        }
        BlendArms();
        SetAttackBoneTarget(_perAttackAngle);
        if (moveStateType != MoveStateType.None) Started(AttackTrack)?.Weight = moveShowAttackAnim ? 1 : 0;
        if (_toGroundOver && GetCurrentAnim(BodyTrack)?.animName == jumpDown) ClearLayer(BodyTrack);
    }

    void ChangePose(MoveStateType before)
    {
        switch (moveStateType)
        {
            case MoveStateType.None when before == MoveStateType.Down:
                var landing = PlayOnce(BodyTrack, LandingAnim);
                landing.Complete += _ => _toGroundOver = true;
                _toGroundOver = landing.current is null;
                break;
            case MoveStateType.Up or MoveStateType.Down:
                // After a rise the falling pose is already queued.
                if (before != MoveStateType.Up) PlayAirborne();
                ClearLayer(ArmUpTrack);
                ClearLayer(ArmDownTrack);
                break;
            default:
                // A flying pose loops until it is cleared.
                if (before == MoveStateType.Up) ClearLayer(BodyTrack);
                PlayArms();
                BlendArms();
                break;
        }
    }

    void PlayAirborne()
    {
        if (role.canFly)
        {
            SetPlayAnim(BodyTrack, flyAnim == "" ? jumpDown : flyAnim, loop: true);
        }
        else if (moveStateType == MoveStateType.Up)
        {
            SetPlayAnim(BodyTrack, jumpUp, loop: false);
            AddPlayAnim(BodyTrack, jumpDown, loop: true);
        }
        else
        {
            SetPlayAnim(BodyTrack, jumpDown, loop: true);
        }
    }

    (string Up, string Down) ArmPoses => moveStateType switch
    {
        MoveStateType.Forward => (forwardAtkUp, forwardAtkDown),
        MoveStateType.Back => (backAtkUp, backAtkDown),
        _ => (normalArmUp, normalArmDown),
    };

    void PlayArms()
    {
        var (up, down) = ArmPoses;
        if (GetAnimation(up, canNull: false) is null || GetAnimation(down, canNull: false) is null) return;
        SetPlayAnim(ArmUpTrack, up, loop: true);
        SetPlayAnim(ArmDownTrack, down, loop: true);
    }

    void BlendArms()
    {
        if (Started(ArmUpTrack) is not { } up || Started(ArmDownTrack) is not { } down) return;
        up.Mix = down.Mix = 0;
        up.Weight = 1;
        down.Weight = GetResultAngle(_perAttackAngle);
    }
}
