/*
 * Drives a melee unit with one coroutine, MainTask, which chases a target, swings at it and rests
 * between swings. Notices from the trees only store a mode in _stateCode and a target; CheckMode
 * later copies the mode to _recordStateCode, on which MainTask acts, so a new mode takes hold only
 * between swings. Animator events reach the task through two flags that OnAnimEvent sets. Strike
 * deals the damage and turns swings into points. Die keeps its event until destroyAnim reports,
 * when TellSacrificer notifies the unit behind the death.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The puppet knight. Its trees name a mode and a "TargetUnit" by numbered notices: 1 stands by, 3 chases and attacks, any other only chases.
/// Its swings earn the points that the blood pact turns into health.
/// </summary>
[Needs("TraceSpeed", "AttackRadius", "AttackCD", "attack", "AttackTimes", "OffsetY", "RecoverPoint")]
public sealed class NFActionMount_33030Control : UnitScript<NFServant>
{
    const int StandBy = 1, Fight = 3, MostPoints = 3;

    /// <summary>Values of the animator's "state".</summary>
    const int Swinging = 1, NotSwinging = 2;

    const float OverEffectSize = 1.5f;

    public StateAnimator anim = null!;

    /// <summary>The place of the swing's effect.</summary>
    public Transform attackTrans = null!;

    public NFActionMount_33030_Anim animListener = null!;
    public NFActionMount_Set3DAnimState destroyAnim = null!;

    /// <summary>Shows the points. It defaults to one with the <see cref="TipObj"/>.</summary>
    [AllowNull] public SacrificePointDisplay pointDisplay;

    public Template? TipObj;

    bool _attackAnimShowEffect, _attackAnimOver, ready, facesRight;

    /// <summary>The mode last announced, and the one that it acts on.</summary>
    int _stateCode, _recordStateCode;

    int _recoverPoint, swings;

    /// <summary>Seconds within reach since the last swing.</summary>
    float rested;

    NFUnitInfo? _recordUnitInfo;
    NFDestroyEvent? _nfDestroyEvent;

    bool OnLeft => unit.team?.type == TeamType.Left;

    NFUnitInfo? Target => NFUnitInfoTools.CheckNoneOrDes(_recordUnitInfo) ? null : _recordUnitInfo;

    protected override void Wake()
    {
        pointDisplay ??= Object.Add(new SacrificePointDisplay { TipObj = TipObj! });
        animListener.AnimEvent += OnAnimEvent;
        destroyAnim.DestroyEvent += TellSacrificer;
    }

    protected override void Begin()
    {
        _stateCode = StandBy;
        _recordStateCode = StandBy;
        _recoverPoint = 0;
        swings = 0;
        _recordUnitInfo = null;
        _nfDestroyEvent = null;
        rested = 0;
        ready = true;
        SetAnimTranAngle(forward: true);
        Run(MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!int.TryParse(name, CultureInfo.InvariantCulture, out var code)) return;
        _stateCode = code;
        // The target changes at once, even during a swing, while the mode waits for CheckMode.
        // Standing by keeps the old target.
        if (code != StandBy) _recordUnitInfo = Need<NFUnitInfo>(tree, "TargetUnit");
    }

    protected override void Die(NFDestroyEvent? e)
    {
        _nfDestroyEvent = e;
        Links.Play(EffectNamed("Over"), unit.heart!.Position)?.Transform.LocalScale = new(OverEffectSize);
    }

    void OnAnimEvent(string name)
    {
        switch (name)
        {
            case "attack": _attackAnimShowEffect = true; break;
            case "attackOver": _attackAnimOver = true; break;
            case "start": unit.NoticeToTreeEvent("Forward", null); break;
        }
    }

    void TellSacrificer()
    {
        // Only a source that still exists and is on the unit's own side is told; a kill by the
        // enemy sends nothing.
        if (_nfDestroyEvent?.from is { } source && !NFUnitInfoTools.CheckNoneOrDes(source) && source.teamType == unit.team?.type)
            source.unit!.NoticeToTreeEvent("WaitAnim", unit.info.GetVal("depend", 0));
        _nfDestroyEvent = null;
    }

    IEnumerator MainTask()
    {
        var speed = Need<float>("TraceSpeed");
        var radius = Need<float>("AttackRadius");
        var tolerance = Need<float>("OffsetY");
        var cooldown = Need<float>("AttackCD");
        var damage = Need<float>("attack");
        var swingsPerPoint = Need<int>("AttackTimes");
        while (true)
        {
            yield return null;
            if (_recordStateCode == StandBy) CheckMode();
            else if (Target is not { } target)
            {
                anim.Set("state", NotSwinging);
                // With the target gone, the next swing has to wait until CoolDown sets this again.
                ready = false;
            }
            else if (!IsInReach(WayTo(target))) TrackMove(radius, speed);
            else
            {
                Move(default);
                // A new mode is taken up while standing by or within reach, not during the chase.
                if (_recordStateCode != Fight) CheckMode();
                else if (!ready) CoolDown(cooldown);
                else
                {
                    StartSwing();
                    do yield return null;
                    while (!_attackAnimShowEffect);
                    Strike(damage, swingsPerPoint);
                    // Only "attackOver" ends the swing. A new mode merely changes the animator's
                    // state here, and CoolDown takes it up afterwards.
                    while (!_attackAnimOver)
                    {
                        yield return null;
                        if (_recordStateCode != _stateCode) anim.Set("state", NotSwinging);
                    }
                    CoolDown(cooldown);
                }
            }
        }

        // Both tests must hold: with radius 3 and tolerance 1, a target 2 across and 1.5 up is
        // near enough but not level enough.
        bool IsInReach(Vector2 way) => way.Length() <= radius && MathF.Abs(way.Y) < tolerance;
    }

    void StartSwing()
    {
        rested = 0;
        ready = false;
        // Both flags are cleared before the animator starts, since one left from the last swing
        // would end a wait in MainTask at once.
        _attackAnimShowEffect = false;
        _attackAnimOver = false;
        anim.Fire("attack");
        anim.Set("state", Swinging);
    }

    void Strike(float damage, int swingsPerPoint)
    {
        // The target is looked up again, as it may have died or changed since the swing began. The
        // swing counts towards a point even if it hits nobody.
        if (Target?.unit is NFHarmableUnit victim)
        {
            Links.Play(EffectNamed("Hit2"), victim.heart!.Position);
            Harm(victim, damage);
        }
        Links.Play(EffectNamed("Hit1"), attackTrans.Position)?.Transform.WorldAngles = new(0, facesRight ? 0 : 180, 0);
        // At 3 swings a point, the third brings swings to 3 and then back to 0. Points stay at
        // MostPoints once there; only Begin resets them.
        if (++swings < swingsPerPoint) return;
        swings -= swingsPerPoint;
        _recoverPoint = Math.Min(MostPoints, _recoverPoint + 1);
        unit.SetP("RecoverPoint", _recoverPoint);
        pointDisplay.Show(_recoverPoint);
    }

    void CoolDown(float seconds)
    {
        // Time is added only in this call, so the rest stands still while the knight chases.
        rested += QelFixedUpdateManager.deltaTime;
        ready |= rested >= seconds;
        // Called for the turn alone; the way that it returns isn't needed.
        JudgeCurrentAngleAndReturnDirection(0);
        CheckMode();
    }

    void CheckMode()
    {
        if (_recordStateCode == _stateCode) return;
        if (_recordStateCode == StandBy) SetAnimTranAngle(forward: true);
        else if (_recordStateCode == Fight)
        {
            // Leaving the attack mode clears the rest, so that a return to it can open with a
            // swing.
            rested = 0;
            ready = true;
            anim.Set("state", NotSwinging);
        }
        _recordStateCode = _stateCode;
    }

    Vector2 WayTo(NFUnitInfo target) => (target.heartPosition - unit.heart!.Position).XY();

    void TrackMove(float radius, float speed) => Move(JudgeCurrentAngleAndReturnDirection(radius).Unit() * speed);

    void Move(Vector2 velocity)
    {
        unit.trans?.SetTargetSpeed(velocity.X, velocity.Y);
        anim.Set("Move", velocity != default);
    }

    /// <summary>Turns to the target and gives the way to a point half a radius before it.</summary>
    Vector2 JudgeCurrentAngleAndReturnDirection(float radius)
    {
        if (Target is not { } target) return default;
        var way = WayTo(target);
        SetAnimTranAngle(forward: OnLeft == way.X >= 0);
        // For a way of (10, 1) and radius 4 this gives (8, 1): the goal lies inside the reach, not
        // on its edge, and y is kept whole so that the knight also draws level.
        return way.AddX((way.X >= 0 ? -.5f : .5f) * radius);
    }

    void SetAnimTranAngle(bool forward)
    {
        facesRight = forward == OnLeft;
        anim.Transform.WorldAngles = new(0, facesRight ? 0 : 180, 0);
    }
}
