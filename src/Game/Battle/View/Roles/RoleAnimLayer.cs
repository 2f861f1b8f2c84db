using System.Numerics;

namespace Keepfall.Game;

/// <summary>The view of a role that a state machine animates. Each call becomes a parameter; one that the animator lacks is skipped.</summary>
public sealed class RoleAnimLayer : RoleBase
{
    [Authored]
    public sealed class DefaultAnimParamValue
    {
        public string paramName = "";

        /// <summary>For a bool, 1 is true.</summary>
        public float value;
    }

    const float Standing = .5f;
    const int AimLayer = 1;

    float _moveState = Standing;
    float atkAngle;

    public DefaultAnimParamValue[] defaultAnimParamValues = [];
    public StateAnimator? playAnimator;

    /// <summary>The float parameter that is 0 walking backward, 0.5 standing and 1 walking forward.</summary>
    public string moveStateParam = "";

    /// <summary>The trigger for attacks whose action is no parameter.</summary>
    public string normalAtkName = "NormalAtk";

    public string fallDownName = "Fall down", vertigoName = "Vertigo", dieName = "Die", injuredName = "Injured", boomName = "Boom";

    /// <summary>The aim angles, in degrees, at which the parameter "AtkAngle" is 0 and 1.</summary>
    public float upAngle = 30, downAngle = -60;

    /// <summary>Yaw of the model in degrees: the first for the player's side, the second for the other.</summary>
    public float[] clientRightAngle = [];

    /// <summary>Scale of the model on the other side.</summary>
    public Vector3 clientScale = Vector3.One;

    /// <summary>Moves the movement state by <see cref="ChangeTime"/> a clock step instead of at once.</summary>
    public bool UseChangeTime;

    public float ChangeTime = .1f;

    [RunTime]
    public override float TimeScale
    {
        get => base.TimeScale;
        set
        {
            if (value != base.TimeScale) playAnimator?.Speed = value;
            base.TimeScale = value;
        }
    }

    public override void MyStart()
    {
        var local = role.team is { } team && NFFight.current?.currentTeam?.type == team.type;
        var side = local ? 0 : 1;
        if (playAnimator is null || side >= clientRightAngle.Length) return;
        playAnimator.Transform.LocalAngles = new(0, clientRightAngle[side], 0);
        if (!local) playAnimator.Transform.LocalScale = clientScale;
    }

    public void SetMoveState(float targetValue)
    {
        if (targetValue == _moveState) return;
        var left = targetValue - _moveState;
        _moveState = UseChangeTime && MathF.Abs(left) > ChangeTime + 1e-4f ? _moveState + MathF.CopySign(ChangeTime, left) : targetValue;
        Set(moveStateParam, ParameterKind.Float, _moveState);
    }

    public void PlayAnimSetTrigger(string? action) => Set(action, ParameterKind.Trigger, 1);

    public override void PerAttack(float angle)
    {
        atkAngle = Math.Clamp((upAngle - angle) / (upAngle - downAngle), 0, 1);
        Set("Aim", ParameterKind.Float, 1);
        Set("AtkAngle", ParameterKind.Float, atkAngle);
        playAnimator?.SetWeight(AimLayer, 1);
    }

    public override void Attack(string? action, float angle, float playSpeed)
    {
        PerAttack(angle);
        if (KindOf(action) is null) action = normalAtkName;
        if (KindOf(action) != ParameterKind.Trigger) return;
        Set("TempAtkAngle", ParameterKind.Float, atkAngle);
        PlayAnimSetTrigger(action);
    }

    public override void SetHurt(int back)
    {
        if (back is not (1 or 2)) return;
        Set("GetHitType", ParameterKind.Int, back);
        PlayAnimSetTrigger("GetHit");
    }

    public override void PlayFell() => PlayAnimSetTrigger(fallDownName);

    public override void PlayVertigo() => Set(vertigoName, ParameterKind.Bool, 1);

    public override void StopVertigo() => Set(vertigoName, ParameterKind.Bool, 0);

    public override void PlayDeath(int index) => PlayAnimSetTrigger(dieName);

    public override void StartStandby(string anim) => PlayAnimSetTrigger("StartAdmission");

    public override void StopStandby() => PlayAnimSetTrigger("StopAdmission");

    public override void PlayInjured()
    {
        if (KindOf(injuredName) != ParameterKind.Trigger) return;
        RaiseInjuredStart();
        var followed = (playAnimator!.States ?? playAnimator.Object).FindAllBelow<Animator_Action_InOut>(inactiveToo: true)
            .Exists(hook => hook.Registor(Animator_Action_InOut.EventType.Exit, injuredName, RaiseInjuredEnd));
        PlayAnimSetTrigger(injuredName);
        if (!followed) RaiseInjuredEnd();
    }

    public override void StartBoom()
    {
        base.StartBoom();
        if (KindOf(boomName) == ParameterKind.Trigger) RaiseBurstStart(() => PlayAnimSetTrigger(boomName));
    }

    protected override void OnWake()
    {
        if (playAnimator is null) return;
        // An animator below this object wakes later, and then starts from its parameters' own values.
        foreach (var start in defaultAnimParamValues)
        {
            Array.Find(playAnimator.Parameters, parameter => parameter.Name == start.paramName)?.Value = start.value;
            if (KindOf(start.paramName) is not null) playAnimator.Set(start.paramName, start.value);
        }
    }

    protected override void MyFixedUpdate()
    {
        if (!autoUpdate || playAnimator is null || !roleTrans.IsLive()) return;
        SetMoveState(Standing + WalkDirection / 2f);
        var falling = playAnimator.IsSet("Falling");
        if (roleTrans.IsGround())
        {
            if (falling) Set("Fall", ParameterKind.Bool, 0);
        }
        else if (!falling)
        {
            if (roleTrans.jumpImpulse) Set("Jump", ParameterKind.Bool, 1);
            Set("Fall", ParameterKind.Bool, 1);
        }
    }

    ParameterKind? KindOf(string? parameter) => parameter is null ? null : playAnimator?.KindOf(parameter);

    public void Set(string? parameter, ParameterKind kind, float value)
    {
        if (KindOf(parameter) == kind) playAnimator!.Set(parameter!, value);
    }
}
