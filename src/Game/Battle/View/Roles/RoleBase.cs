using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The view of a role or another animated unit. The unit's logic calls these operations and never touches animation data;
/// a concrete view overrides the ones it can show.
/// </summary>
public abstract class RoleBase : QelComponent
{
    /// <summary>A queued animation, shared by the view and the caller that waits for it.</summary>
    public class AnimStateStruct(int layer, string? animName, bool loop, KeyedCurve? timeScaleCurve = null)
    {
        public readonly int layer = layer;

        /// <summary>Null for an empty entry, which clears the layer.</summary>
        public readonly string? animName = animName;

        public readonly bool loop = loop;

        /// <summary>Speed over the animation's normalised time; replaces <see cref="playSpeed"/>.</summary>
        public readonly KeyedCurve? timeScaleCurve = timeScaleCurve;

        public float playSpeed = 1;

        /// <summary>The entry has played out, was replaced or could not be played.</summary>
        public event QelEvent<AnimStateStruct>? Complete;

        public void OnComplete() => Complete?.Invoke(this);
    }

    const float FlashRiseTime = .05f, FlashFallTime = .25f;

    /// <summary>Where the picture ends, and how near to that a figure begins to stay back, in world units.</summary>
    const float PictureEdge = NFCamera.SHOW_W / 2f / NFCamera.BG_PRE_UNIT, EdgeZone = 3;

    /// <summary>The share of a step in the edge zone by which the figure stays back; enough for the widest hat.</summary>
    const float StayBack = .25f;

    protected static readonly Action Nothing = static () => { };

    QelRoutine? myTask;
    Routine? flashWhiteTask;

    public event QelEvent? OnInjuredStart;

    /// <summary>Raised at once when the view has no injured animation to follow.</summary>
    public event QelEvent? OnInjuredEnd;

    /// <summary>The handler must call the given action to start the burst animation.</summary>
    public event QelEvent<Action>? OnBurstStart;

    public event QelEvent? OnBurstEnd;

    /// <summary>
    /// Holds all that is drawn of a hero. At the outer end of a castle it stands further in than its unit, so that the picture's edge cuts off no head.
    /// </summary>
    public Transform? figure;

    /// <summary>Plays the pose that fits the role's motion, updated on every step of the fight clock.</summary>
    public bool autoUpdate = true;

    /// <summary>Damage at which the hit flash has its full and its least strength.</summary>
    public float maxHarmColorShowMax = 160, minHarmColorShowMin = 40;

    public float minHarmColorRate = .8f;

    [RunTime] public bool entranceEnd;
    [RunTime] public NFRole role = null!;
    [RunTime] public NFTransform roleTrans = null!;
    [RunTime] public MoveStateType moveStateType;

    /// <summary>Speed factor of all its animations.</summary>
    [RunTime] public virtual float TimeScale { get; set; } = 1;

    /// <summary>The role is in its burst (awakened) state.</summary>
    [RunTime] public bool BoomState { get; set; }

    /// <summary>Number of attack locks held.</summary>
    public int attLocks { get; private set; }

    /// <summary>1 while the role walks towards the enemy's side, -1 away from it, 0 while it stands.</summary>
    protected int WalkDirection => MathF.Sign(roleTrans.targetSpeed.X) * (role.team is { type: TeamType.Left } ? 1 : -1);

    public void Init(NFRole role)
    {
        this.role = role;
        roleTrans = role.Get<NFTransform>()!;
        foreach (var visual in Object.FindAllSwitchedOn<Visual>())
            if (visual.Enabled) visual.Order = 0;
    }

    public virtual void MyStart() { }

    /// <summary>Replaces what the layer plays. The record never completes on a view without queues.</summary>
    public virtual AnimStateStruct BaseSetPlayAnim(int layer, string animName, bool loop, KeyedCurve? timeScaleCurve = null) =>
        new(layer, animName, loop, timeScaleCurve);

    public virtual AnimStateStruct BaseSetEmptyPlayAnim(int layer) => new(layer, null, false);

    /// <summary>Queues an animation behind what the layer plays.</summary>
    public virtual AnimStateStruct BaseAddPlayAnim(int layer, string animName, bool loop) => new(layer, animName, loop);

    public virtual AnimStateStruct BaseAddEmptyPlayAnim(int layer) => new(layer, null, false);

    public virtual void LockAtt() => attLocks++;

    public virtual void UnLockAtt() => attLocks = Math.Max(0, attLocks - 1);

    public virtual void PlayVertigo() { }

    public virtual void StopVertigo() { }

    public virtual void PlayUseSkill() { }

    /// <param name="action">Null or empty for the default attack.</param>
    /// <param name="angle">Degrees above straight ahead.</param>
    public virtual void Attack(string? action, float angle, float playSpeed) { }

    /// <param name="endLoop">The last action loops until the layer is cleared.</param>
    public virtual void AttackSequence(string[] actions, bool endLoop, float angle, int layer) { }

    public virtual void ClearLayer(int layer) { }

    /// <summary>Aims, in degrees above straight ahead.</summary>
    public virtual void PerAttack(float angle) { }

    /// <summary>Plays a holding animation. Returns a callback that ends it; null when the view can't play it.</summary>
    public virtual QelEvent? StayAttack(string action, bool loop) => null;

    public virtual void PlayBigSkillPos() { }

    public virtual void StopBigSkillPos() { }

    /// <param name="index">Which death animation; out of range for any.</param>
    public virtual void PlayDeath(int index) { }

    public virtual void StopDeath() { }

    public virtual void SetSpeed(float speed) { }

    /// <param name="back">1 an ordinary hit, 2 one that breaks armour.</param>
    public virtual void SetHurt(int back) { }

    public virtual void PlayFell() { }

    public virtual void PlayInjured() { }

    public virtual void PlayBurst() { }

    /// <summary>Returns a callback that ends the animation.</summary>
    public virtual Action PlayForwardMove() => Nothing;

    public virtual void StartJumpBegin() { }

    public virtual void StopJumpBegin() { }

    public virtual void PlayJumpAnim(Action? overCB) { }

    /// <summary>Seconds that a hit reaction lasts.</summary>
    public virtual float GetHurtTime(int back) => 1;

    public virtual void StartCharge(string anim) { }

    public virtual void StopCharge() { }

    public virtual void StartLoop(string anim) { }

    public virtual void StartNoLoop(string anim) { }

    public virtual void StartDizzy() { }

    public virtual void StartTaunt() { }

    public virtual void StopTaunt() { }

    public virtual void StartStandby(string anim) { }

    public virtual void StopStandby() { }

    public virtual void StartBoom() => BoomState = true;

    public virtual void EndBoom()
    {
        BoomState = false;
        OnBurstEnd?.Invoke();
    }

    /// <summary>Hook for views that draw a hit flash of their own; 0 is none.</summary>
    public virtual void FlashWhiteRate(float rate) { }

    /// <summary>Drives <see cref="FlashWhiteRate"/> through one flash, the stronger the greater the damage.</summary>
    public void StartFlashWhite(float harm)
    {
        flashWhiteTask?.Stop();
        var share = (harm - minHarmColorShowMin) / (maxHarmColorShowMax - minHarmColorShowMin);
        flashWhiteTask = StartRoutine(FlashWhiteTask(VectorMaths.Lerp(minHarmColorRate, 1, share)));
    }

    /// <summary>Called on every step of the fight clock.</summary>
    protected virtual void MyFixedUpdate() { }

    protected void RaiseInjuredStart() => OnInjuredStart?.Invoke();

    protected void RaiseInjuredEnd() => OnInjuredEnd?.Invoke();

    protected void RaiseBurstStart(Action startAnimation) => OnBurstStart?.Invoke(startAnimation);

    protected override void OnEnable()
    {
        if (QelFixedUpdateManager.current is not { } clock) return;
        clock.StopTask(myTask);
        myTask = this.StartQelTask(MyFixedTask());
    }

    IEnumerator MyFixedTask()
    {
        while (true)
        {
            yield return null;
            KeepFigureInPicture();
            MyFixedUpdate();
        }
    }

    // On the fight clock and for every window alike, since shots start from the figure's hands.
    void KeepFigureInPicture()
    {
        if (figure is null) return;
        var x = Transform.Position.X;
        var shift = Math.Clamp(MathF.Abs(x) - (PictureEdge - EdgeZone), 0, EdgeZone) * StayBack;
        figure.SetLocalPosX(-MathF.CopySign(shift, x * Transform.Right.X));
    }

    IEnumerator FlashWhiteTask(float strength)
    {
        for (var left = FlashRiseTime; left > 0; left -= Time.Delta)
        {
            FlashWhiteRate(strength * (1 - left / FlashRiseTime));
            yield return null;
        }
        for (var left = FlashFallTime; left > 0; left -= Time.Delta)
        {
            FlashWhiteRate(strength * MathF.Pow(left / FlashFallTime, 1.3f));
            yield return null;
        }
        FlashWhiteRate(0);
    }
}
