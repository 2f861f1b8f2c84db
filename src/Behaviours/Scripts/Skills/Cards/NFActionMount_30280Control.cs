/*
 * Turns tree notices into attacks. "Click" plays a stroke whose animation keys call AnimEvent to
 * open and close the striking window, while "Fly" runs a coroutine that turns the brush to the
 * opposing side and then speeds it up until its life ends. Contact events keep enterUnits up to
 * date, and CheckAtk passes its new entries on to the list that the trees read. The flags checkAtk
 * and flyAtk decide whether a fresh contact counts at once.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The steered brush. "Click" starts a stroke and "Fly" the last dash at the opposing hero. It adds what it touches meanwhile to "伤害集合",
/// for its trees to hurt.
/// </summary>
[Needs("冲刺伤害倍率", "highSpeed", "highSpeedAdd", "伤害集合", "发射")]
public sealed class NFActionMount_30280Control : SteeredServant
{
    const float TurnTime = .5f, AimTime = 1, RemainsTime = 1;
    const float StrikingAlpha = .8f, RestingAlpha = .2f;

    /// <summary>The limit for changes of the speed rate: high enough not to hold the dash back.</summary>
    const float RampLimit = 20;

    /// <summary>The remains, shown for <see cref="RemainsTime"/> where the brush ends.</summary>
    public Template desTemplate = null!;

    /// <summary>
    /// Records in contact, without duplicates. It is also kept up outside strokes, so that a stroke
    /// can take what the brush already touches when it starts.
    /// </summary>
    readonly List<NFUnitInfo> enterUnits = [];
    /// <summary>
    /// Records already handled since the set was last emptied, which each accepted animation key
    /// does; until then a repeated contact adds nothing.
    /// </summary>
    readonly HashSet<NFUnitInfo> lastAtkUnits = [];
    StateAnimator _animator = null!;
    Held<FightEffect> showEffect;
    Action? endIgnoreHarm;
    bool checkAtk, flyAtk;

    /// <summary>When the last stroke ended; the largest float during one.</summary>
    float lastTime;

    protected override bool Obeys => !flyAtk;

    /// <summary>Called by the keys of its animations.</summary>
    public void AnimEvent(string name)
    {
        if (!Life.Alive || name is not ("start" or "end" or "over")) return;
        checkAtk = name == "start";
        // Both "start" and "end" collect the units in contact; "over" only stores the time from
        // which the next click's interval counts.
        if (name == "over") lastTime = QelFixedUpdateManager.time;
        else CheckAtk();
        lastAtkUnits.Clear();
        SetIgnoreHarm(checkAtk);
        if (name != "end") Tint(checkAtk ? StrikingAlpha : RestingAlpha);
    }

    protected override void Wake()
    {
        _animator = Get<StateAnimator>()!;
        unit.OnCollideTriggerEnter += Entered;
        // Besides the unit that left, this drops records whose unit is gone.
        unit.OnCollideTriggerLeave += contact => enterUnits.RemoveAll(record => record.unit is null || record.unit == contact.target);
    }

    protected override void Begin()
    {
        base.Begin();
        While(unit, () => unit.OnAttack += ShowHit, () => unit.OnAttack -= ShowHit);
        _animator.Fire("Init");
        enterUnits.Clear();
        lastAtkUnits.Clear();
        showEffect = default;
        endIgnoreHarm = null;
        checkAtk = false;
        flyAtk = false;
        lastTime = 0;
        if (Pilot is { } hero) While(hero, () => hero.OnCanFlyChanged += CanFlyChanged, () => hero.OnCanFlyChanged -= CanFlyChanged);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        if (name == "CreateEffect") showEffect = Need<FightEffect>(tree, "特效").Hold();
        else if (name == "Fly" && !flyAtk) Run(FlyTask());
        else if (name == "Click" && !flyAtk && QelFixedUpdateManager.time - lastTime > Need<float>(tree, "攻击间隔"))
        {
            // The largest float makes the elapsed time hugely negative, so further clicks fail the
            // interval test until the "over" key stores a real time.
            lastTime = float.MaxValue;
            _animator.Fire("Attack");
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        // Created under the fight's object and not under the brush, so place and rotation have to
        // be copied over.
        var remains = desTemplate.Create(NFFight.current?.Object);
        remains.Transform.Position = Transform.Position;
        remains.Transform.Rotation = Object.Child(0).Transform.Rotation;
        remains.Destroy(RemainsTime);
    }

    /// <summary>Looks for contacts in every frame, since its strokes follow the animation.</summary>
    protected override void OnFrame()
    {
        if (!Life.Alive || unit.nfCollider is not { Active: true } body) return;
        body.currnetColliders.Clear();
        NFPhysic2D.CheckCollider(body, body.currnetColliders);
        body.PhysicTriggerOnce(each: true);
    }

    void CanFlyChanged(NFUnit hero, bool canFly)
    {
        // Only the loss of flight is passed on; regaining it leaves the value set.
        if (!canFly) unit.SetP("发射", true);
    }

    void ShowHit(NFAttackEvent attack)
    {
        if (attack.target is { } target) Links.Play(EffectNamed("hit"), target.heartPosition);
    }

    void Entered(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target?.GetInfo() is not { } record) return;
        if (!enterUnits.Contains(record)) enterUnits.Add(record);
        if (checkAtk || flyAtk) CheckAtk();
    }

    void CheckAtk()
    {
        // A record joins lastAtkUnits before its state is tested, so one that is inactive now is
        // not looked at again until the set is emptied.
        var victims = Need<List<NFUnitInfo>>("伤害集合");
        foreach (var record in enterUnits)
            if (lastAtkUnits.Add(record) && record is { destroyed: false, unit: NFHarmableUnit { Active: true } }) victims?.Add(record);
    }

    void SetIgnoreHarm(bool on)
    {
        // Override returns the action that undoes it. Switching on twice keeps the first action,
        // so one undo is enough, and switching off with none stored does nothing.
        if (!on) endIgnoreHarm?.Invoke();
        endIgnoreHarm = on ? endIgnoreHarm ?? Override(unit, NFUnit.StatusType.IGNOREHARM, true) : null;
    }

    void Tint(float alpha)
    {
        if (showEffect.Value?.Object.FindBelow<Particles>() is not { } ring) return;
        var color = ring.StartColor.Pick(0, 0);
        // Showing a new start colour means clearing and replaying the ring, which an unchanged
        // alpha spares.
        if (color.A == alpha) return;
        ring.StartColor = new(color.WithAlpha(alpha));
        ring.Stop(clear: true);
        ring.Play();
    }

    IEnumerator FlyTask()
    {
        var motion = unit.trans!;
        flyAtk = true;
        // The dash cuts a stroke short, before the key that ends its immunity.
        SetIgnoreHarm(false);
        _animator.Fire("Shot");
        motion.UseLimitBounds = false;
        motion.SetTargetSpeed(0, 0);
        // The multiplier is passed as an added share: 1.5 becomes 0.5.
        unit.AddPRateAdd(NFUnit.StatusType.ATTACK, Need<float>("冲刺伤害倍率") - 1);
        // Takes what the brush already touches without waiting for another contact. The set is not
        // emptied first, so units recorded since the last key are not added twice.
        CheckAtk();

        // Read once, so the dash keeps its direction if the hero moves. Without a hero or its
        // heart, the side's role position serves instead.
        var aim = unit.team!.FirstOtherRole?.heart!.Position ?? unit.team.other!.rolePosition;
        var forward = (aim - unit.Transform.Position).XY().Unit();
        // A turn about y would squeeze the drawing on its way.
        unit.Transform.Rotation = Heading.Along(forward with { Y = 0 });
        var turn = unit.Transform.Tween(Prop.Rotation, Heading.Along(forward), TurnTime).With(Ease.QuadOut);
        Life.OnEnd(() => turn.Stop());
        // Longer than the turn, which is therefore finished before the brush is launched.
        yield return QelWaitTime.Wait(AimTime);

        var velocity = forward * Need<float>("highSpeed");
        var gain = Need<float>("highSpeedAdd");
        motion.SetTargetSpeed(velocity.X, velocity.Y);
        unit.AddPConver(NFUnit.StatusType.MAXSPEEDRATECHANGE, RampLimit);
        var bonus = 0f;
        while (true)
        {
            yield return null;
            // Each pass swaps the old bonus for a larger one, so only one is in force: a gain of
            // 0.1 gives 0.1, 0.2, then 0.3. The first pass has none to remove.
            if (bonus != 0) unit.RemovePRateAdd(NFUnit.StatusType.SPEEDRATE, bonus);
            unit.AddPRateAdd(NFUnit.StatusType.SPEEDRATE, bonus += gain);
        }
    }
}
