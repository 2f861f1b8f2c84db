/*
 * One task, MainTask, tracks the target's height until the order to fire, then runs Open and Fire,
 * passing on their waits, and closes the cannon again. The trees steer it through the unit's
 * values: target, order and shot index are read as it goes, but speed, interval and widths only
 * once. The beam that is seen and the rays that harm are separate: ShowBeam and Fire scale the
 * effects, HarmPass casts the rays. End takes down beam and sound, since the task may be cut off
 * at any wait.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The light cannon: it moves level with its target, spins, charges, and fires a horizontal beam for as long as its trees order it.</summary>
[Needs(TrackSpeed, HarmInterval, Widths, Target, FireOrder, Level, ShotIndex, "attack")]
public sealed class NFActionMount_30074Control : UnitScript<NFServant>
{
    const string TrackSpeed = "追踪移动速度", HarmInterval = "伤害间隔", Widths = "发射宽度集合";
    const string Target = "追踪目标", FireOrder = "准备发射", Level = "追踪结果", ShotIndex = "发射次数";
    const string IdleClip = "YP_30068_Idel";

    /// <summary>From this shot on the camera shakes and the cannon stays open.</summary>
    const int Finale = 2;

    const float Yaw = 30, SpinSpeed = 1080, ChargeTime = .3f, CloseTime = .4f, ControlForce = 999;

    /// <summary>World units ahead of the heart.</summary>
    const float MuzzleAt = 2, BeamAt = 2.5f, RaysAt = 4.5f;

    /// <summary>The beam width that the muzzle effect is drawn for.</summary>
    const float MuzzleWidth = 1.5f;

    const float RaySpacing = .5f, BeamGrowth = 100, LongestBeam = 50, RayLength = 1000;

    static readonly string[] loopSoundTags = ["default1", "default2", "default3"];

    /// <summary>
    /// Reused for each ray, and its length caps the hits of one ray at ten.
    /// </summary>
    readonly Hit[] hits = new Hit[10];
    /// <summary>
    /// Rays that cross each unit in the current pass. Harm is dealt in the order in which the units
    /// were first met.
    /// </summary>
    readonly OrderedDictionary<NFHarmableUnit, int> raysOn = [];
    ClipPlayer _animation = null!;
    Held<FightEffect> hitFe, showFe;
    Voice? lineAudioSource;

    /// <summary>The part that spins before a shot.</summary>
    public Transform childTrans = null!;

    static float Step => QelFixedUpdateManager.deltaTime;

    bool IsLeft => unit.team?.type == TeamType.Left;

    Vector3 Forward => IsLeft ? Vector3.UnitX : -Vector3.UnitX;

    protected override void Wake() => _animation = Object.FindBelow<ClipPlayer>(inactiveToo: true)!;

    protected override void Begin()
    {
        if (NFFight.current is not { } fight) return;
        While(unit, () => fight.OnFightEnd += NFFight_OnFightEnd, () => fight.OnFightEnd -= NFFight_OnFightEnd);
        Run(MainTask());
        Links.Play(EffectNamed("start"), Transform.Position + new Vector3(0, -2, ViewDepth.Towards(5)));
    }

    protected override void End()
    {
        DestroyLine();
        StopLoopSound();
    }

    static void Shake(int level, float seconds) => NFCamera.current?.ScreenShake(level, seconds);

    void NFFight_OnFightEnd(Hashtable _) => StopLoopSound();

    IEnumerator MainTask()
    {
        childTrans.LocalAngles = new(0, ViewDepth.Mirrored == IsLeft ? -Yaw : Yaw, 0);
        _animation.Play(IdleClip);
        yield return null;
        var motion = unit.trans!;
        // Only the side that decides sets speeds, here and in Track; the other is set to receive.
        motion.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver);
        motion.SetControlForceX(ControlForce);
        motion.SetControlForceY(ControlForce);
        var (speed, interval, widths) = (Need<float>(TrackSpeed), Need<float>(HarmInterval), Need<List<float>>(Widths));
        // Without any width there is nothing to fire, and the task ends.
        while (widths is [_, ..])
        {
            do yield return null;
            while (!Track(speed));
            if (Decides) motion.SetTargetSpeed(0, 0);
            // A negative index counts as the first shot, and shots beyond the list keep its last
            // width: with three widths, shot 5 uses widths[2].
            var shot = Math.Max(Need<int>(ShotIndex), 0);
            foreach (var wait in Open()) yield return wait;
            foreach (var wait in Fire(shot, widths[Math.Min(shot, widths.Count - 1)], interval)) yield return wait;
            // The beam effects then stay until the next Open or the End stops them.
            if (shot >= Finale) continue;
            DestroyLine();
            _animation.Play("YP_30068_Close");
            yield return QelWaitTime.Wait(CloseTime);
            _animation.Play(IdleClip);
        }
    }

    /// <summary>One step towards the target's height. True at the order to fire.</summary>
    bool Track(float speed)
    {
        if (Need<NFUnitInfo>(Target) is not { } target) return false;
        if (Need<bool>(FireOrder)) return true;
        if (Need<bool>(Level) || !Decides) return false;
        var rise = target.heartPosition.Y - unit.heart!.Position.Y;
        // Level means within one and a half steps of travel, so that it doesn't hop to and fro
        // across the height. At speed 4 and a step of .02 that is .12 units.
        var level = MathF.Abs(rise) <= speed * Step * 1.5f;
        unit.trans!.SetTargetSpeed(0, level ? 0 : MathF.CopySign(speed, rise));
        if (level) unit.SetP(Level, true);
        return false;
    }

    IEnumerable Open()
    {
        DestroyLine();
        _animation.Play("YP_30068_Open");
        ZSoundTool.PlaySound("30068_Attack", ZSoundTool.SoundType.fight);
        // One full turn in a third of a second. The last step is cut to what is left, so the yaw
        // ends where it began: at a step of .02, 16 steps of 21.6 degrees and one of 14.4.
        for (var left = 360f; left > 0; left -= SpinSpeed * Step)
        {
            yield return null;
            childTrans.Rotation *= Angles.FromEuler(new(0, MathF.Min(left, SpinSpeed * Step), 0));
        }
        yield return QelWaitTime.Wait(ChargeTime);
    }

    IEnumerable Fire(int shot, float width, float interval)
    {
        // Taken once, so beam and rays keep this origin for the whole shot.
        var heart = unit.heart!.Position;
        ShowBeam(shot, heart, width);
        // Starting at the full interval makes the first step harm at once. Later passes lie the
        // interval plus one step apart: with .5 and a step of .25, every third step harms.
        var (length, sinceHarm) = (1f, interval);
        do
        {
            if (shot >= Finale && NFCamera.current is { shaking: false }) Shake(level: 1, seconds: 10);
            // Only the picture grows, to full length in about half a second. The rays reach all
            // the way from the first step.
            length = MathF.Min(length + Step * BeamGrowth, LongestBeam);
            hitFe.Value?.Transform.LocalScale = new(length, width, 1);
            if (sinceHarm >= interval)
            {
                HarmPass((heart + Forward * RaysAt).XY(), width);
                sinceHarm = 0;
            }
            else sinceHarm += Step;
            yield return null;
        }
        while (Need<bool>(FireOrder));
        StopLoopSound();
    }

    void ShowBeam(int shot, Vector3 heart, float width)
    {
        _animation.Play(shot >= Finale ? "YP_30068_ShortStart_1" : "YP_30068_ShortStart");
        if (shot >= Finale) Shake(level: 5, seconds: 1);
        ZSoundTool.PlaySound("30068_LaserLoop", ZSoundTool.SoundType.fight);
        // Must come before the field is overwritten, or the earlier loop could no longer be
        // stopped.
        StopLoopSound();
        if (unit.GetSound(NFResType.Record, loopSoundTags[Math.Min(shot, Finale)]) is [var loop, ..]) lineAudioSource = ZSoundTool.CreateSoundLoopFight(loop);
        showFe = ShowEffect(EffectNamed("shotstart"), heart + Forward * MuzzleAt);
        hitFe = ShowEffect(EffectNamed("shot"), heart + Forward * BeamAt);
        showFe.Value?.Transform.Right = Forward;
        // Only the height follows the beam: a width of 3 doubles it.
        showFe.Value?.Transform.LocalScale = new(1, width / MuzzleWidth, 1);
        hitFe.Value?.Transform.Right = Forward;
    }

    /// <summary>Harms each unit once, by the number of rays that cross it.</summary>
    void HarmPass(Vector2 middle, float width)
    {
        // Heroes and castles ignore servants, so to their filters the beam is a projectile.
        var layer = NFPhysic2D.ArrowMask(unit.team!.type);
        raysOn.Clear();
        // Rounds down: a width of 1.5 casts three rays, at -.5, 0 and .5 from the middle, and one
        // below .5 casts none.
        for (var ray = 0; ray < (int)(width / RaySpacing); ray++)
        {
            var start = middle + new Vector2(0, (ray + .5f) * RaySpacing - width / 2);
            foreach (var hit in hits.AsSpan(0, Contacts.Ray(start, Forward.XY(), RayLength, unit.nfCollider.filter, hits)))
                if (NFCollider.CollToNFColl.GetValueOrDefault(hit.Shape) is { Active: true, unit: NFHarmableUnit met } body && (body.filter & layer) != 0)
                    raysOn[met] = raysOn.GetValueOrDefault(met) + 1;
        }
        // Waits until all rays are counted, so a unit crossed by two rays is harmed once, with
        // twice its attack.
        foreach (var (met, rays) in raysOn) Harm(met, GetAttack(met) * rays);
    }

    /// <summary>
    /// The rate is chosen by the target's tags. It is 1 if they name none or the unit has no value
    /// for it.
    /// </summary>
    float GetAttack(NFHarmableUnit target) =>
        Need<float>("attack") * (NFArrow.AttackRateName(target.tags!) is { } rate ? unit.GetDefP(rate, 1f, noSec: true) : 1);

    void DestroyLine()
    {
        if (NFCamera.current is { shaking: true } camera) camera.StopScreenShake();
        hitFe.Value.Live()?.MyStop();
        showFe.Value.Live()?.MyStop();
    }

    void StopLoopSound()
    {
        ZSoundTool.StopSoundLoopFight(lineAudioSource);
        lineAudioSource = null;
    }
}
