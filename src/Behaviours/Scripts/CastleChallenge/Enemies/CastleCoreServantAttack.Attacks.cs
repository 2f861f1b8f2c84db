using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

public abstract partial class CastleCoreServantAttack
{
    /// <summary>Where it aims when there is nobody.</summary>
    const float FarAhead = 10;

    /// <summary>It does something that others of its skills must wait for.</summary>
    protected bool IsActing { get; set; }

    /// <summary>The routines of its skills.</summary>
    readonly List<QelRoutine?> skills = [];

    protected TeamType OpposingSide => unit.team!.type == TeamType.Left ? TeamType.Right : TeamType.Left;

    /// <summary>Where it walks to.</summary>
    protected Vector3 Ahead => unit.team!.type == TeamType.Left ? Vector3.UnitX : -Vector3.UnitX;

    /// <summary>Whom it has stopped to attack; null while it walks.</summary>
    protected NFUnitInfo? Target => unit.GetDefP<NFUnitInfo?>(CastleCoreController.SERVANT_ATK_TARGET, null);

    /// <summary>Runs a skill until it dies, or until its trees let it begin anew.</summary>
    protected void RunSkill(IEnumerator body) => skills.Add(Run(body));

    /// <summary>Ends what a former beginning has left running.</summary>
    protected void StopSkills()
    {
        foreach (var skill in skills) skill?.Stop();
        skills.Clear();
        IsActing = false;
    }

    /// <summary>Does nothing to a target that is gone.</summary>
    protected void Strike(NFUnitInfo? target, float damage)
    {
        if (!NFUnitInfoTools.CheckNoneOrDes(target) && target!.unit is NFHarmableUnit victim) Harm(victim, damage);
    }

    /// <summary>Acts again and again, but never beside another skill. The act ends by resetting <see cref="IsActing"/>.</summary>
    /// <param name="interval">The name of the value with the seconds before each act.</param>
    /// <param name="breath">Seconds from the end of another act to this one.</param>
    protected IEnumerator TakeTurns(string interval, Func<IEnumerator> act, float breath = 0)
    {
        while (true)
        {
            yield return QelWaitTime.Wait(Need<float>(interval));
            do
            {
                while (IsActing) yield return null;
                if (breath > 0) yield return QelWaitTime.Wait(breath);
            }
            while (IsActing);
            IsActing = true;
            var acting = act();
            while (acting.MoveNext()) yield return acting.Current;
        }
    }

    /// <summary>Attacks whoever it has stopped at. Time also passes while there is nobody.</summary>
    /// <param name="attack">Returns the seconds that the attack takes.</param>
    protected IEnumerator AttackEvery(float interval, Func<NFUnitInfo, float> attack)
    {
        for (var elapsed = 0f; ; elapsed += QelFixedUpdateManager.deltaTime)
        {
            yield return null;
            if (elapsed > interval && !NFUnitInfoTools.CheckNoneOrDes(Target)) elapsed = -attack(Target!);
        }
    }

    /// <summary>The heart of the next opponent on its road, else the place below or above the core.</summary>
    protected Vector3 NextPlace()
    {
        var heart = unit.heart!.Position;
        if (Road is { } road && Roads.SearchNealUnitAtRoad(heart.X, road, OpposingSide) is { } next) return next.heartPosition;
        return unit.team!.type != TeamType.Left && Roads.BackServantInfo is { } core ? heart with { X = core.heartPosition.X } : heart + FarAhead * Ahead;
    }

    /// <summary>Hits the target at the row's interval until it is gone or the road has moved one of them on, and then tells the trees.</summary>
    /// <param name="aim">Called in every step, with true in those with a hit.</param>
    protected IEnumerator KeepHitting(NFActionTree tree, Action<NFUnitInfo, bool> aim, Action ceaseFire)
    {
        var target = Target;
        var interval = Need<float>(tree, "伤害间隔");
        var elapsed = 0f;
        while (target == Target && !NFUnitInfoTools.CheckNoneOrDes(target))
        {
            elapsed += QelFixedUpdateManager.deltaTime;
            var hits = elapsed > interval;
            if (hits)
            {
                elapsed = 0;
                Strike(target, Need<float>(tree, "attack"));
            }
            aim(target!, hits);
            yield return null;
        }
        ceaseFire();
        // The tree listens from the next step on.
        yield return null;
        unit.NoticeToTreeEvent("AttackOver", null);
    }

    /// <summary>Turns a gun, which points ahead at rest, towards a place.</summary>
    protected static void Aim(Transform gun, Vector3 at)
    {
        var way = gun.Parent!.DirectionFromWorld((at - gun.Position).SetZ(0));
        gun.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    /// <summary>Lets the effect of this tag fly from one place to another.</summary>
    protected void Toss(string tag, Vector3 from, Vector3 to, float seconds)
    {
        var tossed = ShowEffect(EffectNamed(tag), from);
        tossed.Value?.Transform.Right = (to - from).SetZ(0).Unit();
        Run(Fly());

        IEnumerator Fly()
        {
            for (var time = 0f; time < seconds; time += QelFixedUpdateManager.deltaTime)
            {
                tossed.Value?.Transform.Position = Vector3.Lerp(from, to, time / seconds);
                yield return null;
            }
            tossed.Value?.MyStop();
        }
    }

    /// <summary>Plays the sound that the unit's file lists under "Record" with this tag.</summary>
    protected void PlaySound(string tag)
    {
        foreach (var sound in unit.GetSound(NFResType.Record, tag)) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
    }

    /// <summary>Starts the effect of this tag at a muzzle or mouth, pointing ahead.</summary>
    protected Held<FightEffect> ShowAhead(string tag, Transform muzzle)
    {
        var effect = ShowEffect(EffectNamed(tag), muzzle.Position, unit.Transform);
        effect.Value?.Transform.Right = Ahead;
        return effect;
    }
}
