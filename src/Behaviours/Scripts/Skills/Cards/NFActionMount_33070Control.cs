/*
 * Runs a single attack loop from Begin until mode 3. Notices only write the mode and the target,
 * and the loop reads both at its next pass. The animation's keys answer through two flags:
 * "attack" lets the loop call Drain, and "attackOver" lets it go on to the cooldown. Healing runs
 * apart from the loop, through the unit's OnAttack event.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The witch puppet. Its trees set its mode with numbered notices: in 1 it drains their "copyUnit" with a beam, 3 ends its attacks for good,
/// any other holds them. It heals by the share "SuckBlood" of the damage that it deals.
/// </summary>
[Needs("SuckBlood", "attack", "DieRange", "AttackCD")]
public sealed class NFActionMount_33070Control : UnitScript<NFServant>
{
    const int Attacking = 1, Ended = 3;

    /// <summary>World units of the beam's effect before it is stretched.</summary>
    const float BeamLength = 10;

    const float OverSize = 1.8f;

    public StateAnimator AnimObj = null!;
    public Transform handTrans = null!;
    public NFActionMount_33030_Anim AnimEventObj = null!;

    NFUnitInfo? _recordUnitInfo;
    bool _attackAnimEnd, _attackAnimOver;
    int _currentState;

    protected override void Wake()
    {
        AnimEventObj.AnimEvent += name =>
        {
            _attackAnimEnd |= name == "attack";
            _attackAnimOver |= name == "attackOver";
            if (name == "start" && Life.Alive) unit.NoticeToTreeEvent("Forward", null);
        };
    }

    protected override void Begin()
    {
        While(unit, () => unit.OnAttack += CreateHarm, () => unit.OnAttack -= CreateHarm);
        unit.SetP("DieRange", false);
        _currentState = 0;
        _recordUnitInfo = null;
        Run(MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        // Names that aren't whole numbers are ignored, so other notices leave the mode alone.
        if (!int.TryParse(name, out var mode)) return;
        _currentState = mode;
        if (mode == Attacking) _recordUnitInfo = Need<NFUnitInfo>(tree, "copyUnit");
    }

    protected override void Die(NFDestroyEvent? e) => Links.Play(EffectNamed("Over"), unit.heart!.Position)?.Transform.LocalScale = new(OverSize);

    IEnumerator MainTask()
    {
        var attack = Need<float>("attack");
        var coolDown = Need<float>("AttackCD");
        // Each pass takes one step off the wait, even one that ends in "continue". Time spent
        // waiting for the animation's keys isn't counted, so an "AttackCD" of 2 and an animation
        // of 1 second put about 3 seconds between attacks.
        for (var wait = 0f; _currentState != Ended; wait -= QelFixedUpdateManager.deltaTime)
        {
            yield return null;
            // Any mode but 1 clears the wait, so a return to 1 attacks without a rest.
            if (_currentState != Attacking) wait = 0;
            if (_currentState != Attacking || wait > 0) continue;
            // Set before the target is checked, so a missing or hidden target also costs a full
            // cooldown.
            wait = coolDown;
            if (_recordUnitInfo is not { destroyed: false, hidden: false, unit: not null } target) continue;
            // Cleared before the trigger, or keys left from the last attack would end the waits at
            // once.
            _attackAnimEnd = _attackAnimOver = false;
            AnimObj.Fire("attack");
            while (!_attackAnimEnd) yield return null;
            // The mode isn't read again here: an attack that has begun still lands if 3 arrives
            // during the animation.
            Drain(target, attack);
            while (!_attackAnimOver) yield return null;
        }
    }

    void Drain(NFUnitInfo target, float attack)
    {
        var way = (target.heartPosition - handTrans.Position).XY();
        if (Links.Play(EffectNamed("Hit1"), handTrans.Position)?.Transform is { } beam)
        {
            beam.Rotation = Heading.Along(way);
            // A way of 5 units gives a scale of .5, since the unscaled beam is 10 long.
            beam.LocalScale = beam.LocalScale.SetX(way.Length() / BeamLength);
        }
        Links.Play(EffectNamed("Hit2"), target.heartPosition);
        // The target may have been destroyed since the attack began; the beam is still drawn, but
        // nothing is harmed.
        if (target is not { destroyed: false, unit: NFHarmableUnit victim }) return;
        Harm(victim, attack);
        Links.Play(EffectNamed("Hit3"), target.heartPosition.SetZ(0));
    }

    void CreateHarm(NFAttackEvent attack)
    {
        // Harm below zero heals: 100 dealt at a share of .2 gives -20. Attacks on itself are left
        // out, so its own healing can't feed this again.
        if (Life.Alive && attack.target != unit.GetInfo() && attack.harm > 0)
            unit.Harm(NFHarmEvent.Create(unit.quality, unit.lv, null, -attack.harm * Need<float>("SuckBlood"), unit, unit, allshowNum: true));
    }
}
