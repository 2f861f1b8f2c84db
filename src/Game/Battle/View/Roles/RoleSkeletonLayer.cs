using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The view of a role drawn with one or more rigs. Animations play on numbered tracks, higher ones over lower ones, so the legs run on
/// while the arms attack. Animation names that the template leaves empty come from the rig's "view" section.
/// </summary>
public sealed partial class RoleSkeletonLayer : RoleBase
{
    public const int BodyTrack = 0, ArmUpTrack = 1, ArmDownTrack = 2, AttackTrack = 3, SkillTrack = 8, StayTrack = 9, ForwardTrack = 10, HurtTrack = 11,
        BurstTrack = 13, InjuredTrack = 15, VertigoTrack = 16, FellTrack = 17, DeathTrack = 20, StandbyTrack = 25, UseSkillTrack = 31;

    const float FadeStep = .05f;

    static readonly string[] DeathNames = ["die1", "die2", "die3", "die4"];
    static readonly WaitSeconds _waitChangeAlpha = new(FadeStep);

    Routine? _myAlpha;

    /// <summary>The burst animation has finished; at once and with null when there is none.</summary>
    public event QelEvent<AnimStateStruct?>? burstAnimComplete;

    /// <summary>A name that it returns replaces every action but the default attack.</summary>
    public QelFun<string>? burstSpecialAction;

    /// <summary>Alternative bodies; the one that plays the highest track is shown.</summary>
    public Skeleton[] skeletonAnimas = [];

    // The poses while standing, walking forward and walking backward, each aiming up and aiming down.
    public string normalArmUp = "", normalArmDown = "", forwardAtkUp = "", forwardAtkDown = "", backAtkUp = "", backAtkDown = "";

    public string atkAnim = "", standAtkAnim = "", useSkillAnim = "Skill2", burstAnim = "";
    public string jumpUp = "", jumpDown = "", flyAnim = "";
    public string getHurt1 = "", getHurt2 = "", fell = "", injuredAnim = "", vertigoAnim = "vertigo";

    /// <summary>Keeps the attack track visible while walking.</summary>
    public bool moveShowAttackAnim;

    [RunTime]
    public override float TimeScale
    {
        get => base.TimeScale;
        set
        {
            if (value == base.TimeScale) return;
            base.TimeScale = value;
            foreach (var skeleton in skeletonAnimas) skeleton.Speed = value;
        }
    }

    public override void Attack(string? action, float angle, float playSpeed)
    {
        PerAttack(angle);
        var standing = moveStateType == MoveStateType.None;
        if (action.IsNullOrEmpty()) action = atkAnim;
        if (standing && action.Contains("attack")) action = standAtkAnim;
        var isDefault = action == atkAnim;
        var track = isDefault || action.Contains("attack") ? AttackTrack : SkillTrack;
        if (!isDefault && burstSpecialAction?.Invoke() is { Length: > 0 } special) action = special;
        if (!Has(action)) return;

        var entry = PlayOnce(track, action);
        entry.playSpeed = playSpeed;
        _myAlpha?.Stop();
        if (standing && track == AttackTrack && Object.ActiveInScene) _myAlpha = StartRoutine(_MyAlphaTask(entry.current!));
        if (standing || !isDefault) return;
        entry.current!.Weight = 0;
        UpdateShow();
    }

    public override void AttackSequence(string[] actions, bool endLoop, float angle, int layer)
    {
        if (actions.Length == 0) return;
        SetPlayAnim(layer, actions[0], endLoop && actions.Length == 1);
        for (var i = 1; i < actions.Length; i++) AddPlayAnim(layer, actions[i], endLoop && i == actions.Length - 1);
        if (!endLoop) AddEmptyPlayAnim(layer);
    }

    public override QelEvent? StayAttack(string action, bool loop)
    {
        if (!Has(action)) return null;
        var entry = SetPlayAnim(StayTrack, action, loop);
        return () =>
        {
            if (GetCurrentAnim(StayTrack) == entry) ClearLayer(StayTrack);
        };
    }

    public override void SetHurt(int back)
    {
        var name = back == 1 || getHurt2 == "" ? getHurt1 : getHurt2;
        // A running reaction is only interrupted by an armour-breaking hit, and only if it is the ordinary one.
        if (GetCurrentAnim(HurtTrack) is { isEnd: false } running && (back != 2 || running.animName != getHurt1)) return;
        if (Has(name)) PlayOnce(HurtTrack, name);
    }

    public override void PlayInjured()
    {
        var name = injuredAnim == "" ? "Injured1" : injuredAnim;
        RaiseInjuredStart();
        if (Has(name)) CutTo(InjuredTrack, name).Complete += _ => RaiseInjuredEnd();
        else RaiseInjuredEnd();
    }

    public override void PlayUseSkill()
    {
        if (Has(useSkillAnim)) PlayOnce(UseSkillTrack, useSkillAnim);
    }

    public override void PlayFell()
    {
        if (Has(fell)) PlayOnce(FellTrack, fell);
    }

    public override void PlayVertigo()
    {
        if (Has(vertigoAnim)) SetPlayAnim(VertigoTrack, vertigoAnim, loop: true);
    }

    public override void StopVertigo() => ClearLayer(VertigoTrack);

    public override void PlayDeath(int index)
    {
        var any = Rng.Range(0, DeathNames.Length);
        SetPlayAnim(DeathTrack, DeathNames[index >= 0 && index < DeathNames.Length ? index : any], loop: false);
    }

    public override void StopDeath() => ClearLayer(DeathTrack);

    public override void StartStandby(string anim)
    {
        if (Has(anim)) SetPlayAnim(StandbyTrack, anim, loop: true);
    }

    public override void StopStandby() => ClearLayer(StandbyTrack);

    public override Action PlayForwardMove() => SetPlayAnim(ForwardTrack, "Forward", loop: true).current is null ? Nothing : () => ClearLayer(ForwardTrack);

    public override void PlayJumpAnim(Action? overCB)
    {
        var entry = PlayOnce(HurtTrack, "jump");
        // A missing animation has already completed within PlayOnce, too early for a handler.
        if (entry.current is null) overCB?.Invoke();
        else entry.Complete += _ => overCB?.Invoke();
    }

    public override void StartBoom()
    {
        base.StartBoom();
        if (burstAnim != "") RaiseBurstStart(PlayBurstAnim);
    }

    /// <summary>Plays an animation once without mixing into it, then lets the lower tracks show again.</summary>
    public AnimPlayStateStruct CutTo(int layer, string animName)
    {
        var entry = PlayOnce(layer, animName);
        entry.current?.Mix = 0;
        return entry;
    }

    public void TailoringData()
    {
        foreach (var skeleton in skeletonAnimas) SkeletonTailor.TailoringData(skeleton);
    }

    protected override void OnWake()
    {
        foreach (var skeleton in skeletonAnimas)
            foreach (var (field, name) in skeleton.Rig!.View)
                if (Member.TryFind(typeof(RoleSkeletonLayer), field) is { } member && member.Get(this) is "") member.Set(this, name);
        FindAimBones();
    }

    void PlayBurstAnim()
    {
        if (Has(burstAnim)) CutTo(BurstTrack, burstAnim).Complete += entry => burstAnimComplete?.Invoke(entry);
        else burstAnimComplete?.Invoke(null);
    }

    AnimPlayStateStruct PlayOnce(int layer, string animName)
    {
        var entry = SetPlayAnim(layer, animName, loop: false);
        AddEmptyPlayAnim(layer);
        return entry;
    }

    /// <summary>Fades a standing attack back into the standing pose while it plays.</summary>
    static IEnumerator _MyAlphaTask(Playback attack)
    {
        var duration = attack.Animation!.Duration;
        var lead = duration * .1f;
        yield return new WaitSeconds(lead);
        for (var remaining = duration - lead; remaining > 0; remaining -= FadeStep)
        {
            attack.Weight = MathF.Max(0, remaining / duration - lead);
            yield return _waitChangeAlpha;
        }
    }
}
