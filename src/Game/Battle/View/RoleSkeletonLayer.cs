/*
 * Turns a role's movement and the calls for its actions into animations on the skeleton's tracks.
 * OnWake finds the aiming bone, fills in missing animation names and starts the standing arm pose;
 * after MyStart, each step of the fight compares the role's movement with moveStateType and
 * changes the body and arm tracks when it differs. Attacks, hurts, deaths and the like come in as
 * separate calls and lie on higher tracks, so they cover the movement without stopping it.
 */
namespace Keepfall.Game;

/// <summary>
/// A role that is a jointed character. What it does plays on numbered tracks, higher ones over lower ones: the legs run on while the arms
/// attack. Animations that the template doesn't name are those that the rig says.
/// </summary>
public sealed class RoleSkeletonLayer : RoleBase
{
    /// <summary>
    /// The numbers are the order of precedence: an attack on 3 covers the arms on 1 and 2, and a
    /// death on 20 covers a hurt on 11. Changing one changes what hides what.
    /// </summary>
    const int Body = 0, ArmsUp = 1, ArmsDown = 2, AttackTrack = 3, SkillTrack = 8, Hurt = 11, Vertigo = 16, Fell = 17, Death = 20, Standby = 25, UseSkill = 31;
    const string Landing = "To ground";

    static readonly string[] deathNames = ["die1", "die2", "die3", "die4"];

    SkeletonBone? aim;
    bool started;

    public Skeleton skeleton = null!;

    /// <summary>The bone that turns up and down with the aim.</summary>
    public string aimBone = "aim";

    // Standing, walking forward and walking backward: the arms aim up, and down.
    public string normalArmUp = "", normalArmDown = "", forwardAtkUp = "", forwardAtkDown = "", backAtkUp = "", backAtkDown = "";
    public string atkAnim = "", standAtkAnim = "", useSkillAnim = "";
    public string jumpUp = "", jumpDown = "", flyAnim = "";
    public string getHurt1 = "", getHurt2 = "", fell = "", vertigoAnim = "";

    /// <summary>Attacks are seen while walking, too.</summary>
    public bool moveShowAttackAnim = true;

    [RunTime]
    public override float TimeScale
    {
        get => skeleton.Speed;
        set => skeleton.Speed = value;
    }

    public override void MyStart() => started = true;

    public override void Attack(string action, float angle, float playSpeed)
    {
        PerAttack(angle);
        // An empty action means the default attack. While standing, any action with "attack" in
        // its name gives way to standAtkAnim, so "attack_2" plays as itself only when moving.
        // Other names go to the skill track and can run beside an attack.
        if (action == "") action = atkAnim;
        if (moveStateType == MoveStateType.None && action.Contains("attack")) action = standAtkAnim;
        var track = action == atkAnim || action.Contains("attack") ? AttackTrack : SkillTrack;
        if (Once(track, action) is { } playing) playing.Speed = playSpeed;
    }

    public override void PerAttack(float angle)
    {
        // Limits the turn to 60 either way, so an angle of 75 turns the bone by 60. A rig without
        // the bone simply doesn't aim.
        if (aim is not null) aim.Turn = Math.Clamp(angle, -60, 60);
    }

    public override void SetHurt(int back)
    {
        // Without a second hurt animation, the first serves for both kinds of hit.
        var name = back == 1 || getHurt2 == "" ? getHurt1 : getHurt2;
        // Only a heavier hit interrupts.
        if (skeleton.Playing(Hurt)?.Animation is null || back == 2 && skeleton.Playing(Hurt)!.Name == getHurt1) Once(Hurt, name);
    }

    public override void PlayUseSkill() => Once(UseSkill, useSkillAnim);

    public override void PlayFell() => Once(Fell, fell);

    public override void PlayVertigo() => Play(Vertigo, vertigoAnim, loop: true);

    public override void StopVertigo() => skeleton.PlayNothing(Vertigo, skeleton.Mix);

    public override void PlayDeath(int index)
    {
        // The index counts only the deaths this rig has: with just die1 and die3, index 1 plays
        // die3, while -1 or 2 picks one at random. Nothing is queued behind the death, so its
        // track stays taken until StopDeath.
        var any = Array.FindAll(deathNames, name => skeleton.FindAnimation(name) is not null);
        Play(Death, index >= 0 && index < any.Length ? any[index] : any[Rng.Range(0, any.Length)]);
    }

    public override void StopDeath() => skeleton.Clear(Death);

    public override void StartStandby(string anim) => Play(Standby, anim, loop: true);

    public override void StopStandby() => skeleton.PlayNothing(Standby, skeleton.Mix);

    protected override void OnWake()
    {
        aim = skeleton.Bone(aimBone);
        // Names must be filled in before HoldArms plays the first pose from them.
        TakeNames();
        HoldArms(MoveStateType.None);
    }

    protected override void MyFixedUpdate()
    {
        if (!autoUpdate || !started) return;
        var next = Now();
        // An unchanged state is left alone so that its loops don't restart each step. If its main
        // track, the body in the air or the arms on the ground, has no playback, the state's
        // animations are started again.
        if (next == moveStateType && skeleton.Playing(next is MoveStateType.Up or MoveStateType.Down ? Body : ArmsUp) is not null) return;
        var before = moveStateType;
        moveStateType = next;
        switch (next)
        {
            case MoveStateType.Up:
                ReleaseArms();
                Play(Body, jumpUp);
                // The fall is queued behind the jump, which is why the Down case starts it only
                // when no rise came before, as when walking off an edge.
                if (jumpDown != "") skeleton.Queue(Body, jumpDown, loop: true);
                break;
            case MoveStateType.Down:
                ReleaseArms();
                if (before != MoveStateType.Up) Play(Body, jumpDown, loop: true);
                break;
            default:
                // Only a fall ends with the landing animation; a rise that ends on the ground just
                // fades the body track out.
                if (before == MoveStateType.Down) Once(Body, Landing);
                else if (before == MoveStateType.Up) skeleton.PlayNothing(Body, skeleton.Mix);
                HoldArms(next);
                break;
        }
        // The attack is hidden by its weight, not stopped, so one still running shows again once
        // the role stands.
        if (skeleton.Playing(AttackTrack) is { } attack) attack.Weight = next == MoveStateType.None || moveShowAttackAnim ? 1 : 0;
    }

    MoveStateType Now()
    {
        // In the air, a vertical speed of exactly 0 counts as falling.
        if (!roleTrans.IsGround()) return roleTrans.speed.Y > 0 ? MoveStateType.Up : MoveStateType.Down;
        // The sign tells whether the role heads where it faces: facing left, Right.X is negative,
        // so a target speed of -3 gives a positive product, Forward, and 3 gives Back.
        var ahead = roleTrans.targetSpeed.X * Transform.Right.X;
        return ahead > 0 ? MoveStateType.Forward : ahead < 0 ? MoveStateType.Back : MoveStateType.None;
    }

    void HoldArms(MoveStateType state)
    {
        var (up, down) = state switch
        {
            MoveStateType.Forward => (forwardAtkUp, forwardAtkDown),
            MoveStateType.Back => (backAtkUp, backAtkDown),
            _ => (normalArmUp, normalArmDown),
        };
        Play(ArmsUp, up, loop: true);
        // When one animation serves both aims, the upper arm track is cleared; otherwise the
        // previous state's pose would stay on it and cover the new one.
        if (down != up) Play(ArmsDown, down, loop: true);
        else skeleton.Clear(ArmsDown);
    }

    void ReleaseArms()
    {
        // The arm tracks lie over the body track and would cover the jump and fall.
        skeleton.PlayNothing(ArmsUp, skeleton.Mix);
        skeleton.PlayNothing(ArmsDown, skeleton.Mix);
    }

    /// <summary>
    /// An empty name plays nothing and leaves the track as it was.
    /// </summary>
    Playback? Play(int track, string animation, bool loop = false) => animation == "" ? null : skeleton.Play(track, animation, loop);

    /// <summary>Lower tracks show again when it is over.</summary>
    Playback? Once(int track, string animation)
    {
        var playing = Play(track, animation);
        // Skipped when nothing was played, so that a missing animation doesn't end what the track
        // already shows.
        if (playing is not null) skeleton.QueueNothing(track, skeleton.Mix);
        return playing;
    }

    void TakeNames()
    {
        // The rig's values are looked up by the names of the fields here, so renaming a field also
        // changes the key it is read from.
        if (skeleton.Rig?.View is not { } view) return;
        Take(ref normalArmUp, nameof(normalArmUp));
        Take(ref normalArmDown, nameof(normalArmDown));
        Take(ref forwardAtkUp, nameof(forwardAtkUp));
        Take(ref forwardAtkDown, nameof(forwardAtkDown));
        Take(ref backAtkUp, nameof(backAtkUp));
        Take(ref backAtkDown, nameof(backAtkDown));
        Take(ref atkAnim, nameof(atkAnim));
        Take(ref standAtkAnim, nameof(standAtkAnim));
        Take(ref useSkillAnim, nameof(useSkillAnim));
        Take(ref jumpUp, nameof(jumpUp));
        Take(ref jumpDown, nameof(jumpDown));
        Take(ref flyAnim, nameof(flyAnim));
        Take(ref getHurt1, nameof(getHurt1));
        Take(ref getHurt2, nameof(getHurt2));
        Take(ref fell, nameof(fell));
        Take(ref vertigoAnim, nameof(vertigoAnim));

        void Take(ref string own, string name)
        {
            // A name set in the template wins; one that the rig lacks too stays empty.
            if (own == "") own = view.GetValueOrDefault(name, "");
        }
    }
}
