/*
 * Runs the whole fight in one routine, Live, which does at most one thing per pass, in a fixed
 * order of priority: dash, stream, fan, lamp, conjuring. The lamps that are out are kept in
 * yhzhList; their number picks the next health mark and, when full, starts the conjuring. A floor
 * under its health, lockHPValue, holds it in the fight until then. Conjuring happens once:
 * afterwards the floor is lifted, BoomOverCall is raised and the routine ends.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>
/// The lantern genie: shoots fans and streams, dashes away when hurt, and calls a lamp that hunts the hero at each of three health marks. With three
/// lamps out it conjures: they burst unless it is brought to its last point of health in time.
/// </summary>
public sealed class PVEEnemy45160Action : StageEnemyScript, IStageBoss
{
    const string FanShot = "JS_45160", StreamShot = "JS_45161", Lamp = "Range_45160", Dizzy = "BF_40010";
    const int IdleTrack = 1, ActionTrack = 2;

    /// <summary>Seconds between fans, fans to a stream, seconds between dashes, and the share of its health that makes it dash.</summary>
    const float SSHQ_TIME = 5, LSHQ_ENERGY_COUNT = 3, MOVE_TIME = 30, SAVEINGHARMRATE = .1f;

    const float FirstFan = 3, WindUp = .7f, Recovery = .5f, DizzyPace = .75f, DashSpeed = 40, AfterDash = 1;
    const float StreamWait = 1.5f, DizzyStreamWait = 3, BetweenStreamShots = .1f, ConjuringTime = 10;
    const int StreamShots = 12;

    /// <summary>Its health can't sink below this share before the conjuring.</summary>
    const float Reserve = .09f;

    /// <summary>The shares of its health below which it calls the first, second and third lamp.</summary>
    static readonly float[] lampsBelow = [.7f, .45f, .25f];

    /// <summary>
    /// A lamp leaves this list when its life ends, so its mark counts again: at 40% health with one
    /// lamp left, the next mark is .45 and another is called at once. The conjuring therefore needs
    /// all three out together.
    /// </summary>
    readonly List<NFRangeItem> yhzhList = [];
    Routine? mainTask;
    float sshq_time, move_time, saveingHarmHP;
    int lshq_energy_count;

    /// <summary>Raised when the conjuring is over and it can be beaten.</summary>
    public QelEvent? BoomOverCall;

    /// <summary>Where it dashes.</summary>
    [RunTime] public List<Transform> MoveTransList { get; set; } = [];

    [RunTime]
    public bool IsRunning
    {
        get;
        set
        {
            // Lamps follow the genie's state; one called later gets it in CallLamp.
            field = value;
            foreach (var lamp in yhzhList) Set(lamp, value);
        }
    } = true;

    /// <summary>All its lamps are out.</summary>
    public bool IsConjure => yhzhList.Count >= lampsBelow.Length;

    public bool HasDebuff => unit.GetInfo()!.nowBuffs.Exists(static buff => buff.templateId == Dizzy && buff.unit.IsLive());

    public void Enter(SceneObject stage) =>
        MoveTransList =
        [
            .. stage.FindAllBelow<PVEEnemy45160Flag>().Where(static flag => flag.flagType == PVEEnemy45160Flag.FlagType.Move)
                .Select(static flag => flag.Transform),
        ];

    protected override void Wake()
    {
        base.Wake();
        // Adds up the harm since the last dash. With 1000 health, more than 100 in total sets off
        // the next one.
        unit.OnHarm += harm => saveingHarmHP += harm.value;
    }

    protected override void Begin()
    {
        (sshq_time, lshq_energy_count, move_time, saveingHarmHP) = (FirstFan, 0, MOVE_TIME, 0);
        yhzhList.Clear();
        rig?.Play(IdleTrack, "Standby", loop: true);
        Act(ref mainTask, Live());
    }

    IEnumerator Live()
    {
        motion?.SetUseGravity(false);
        motion?.SetGravity(0);
        yield return null;
        unit.lockHPValue = Reserve * unit.maxHp;
        while (IsAlive)
        {
            yield return null;
            if (!IsRunning) continue;
            UpdateTime(setMove: true);
            if (move_time < 0 || saveingHarmHP > SAVEINGHARMRATE * unit.maxHp)
            {
                yield return Dash();
                (saveingHarmHP, move_time) = (0, MOVE_TIME);
            }
            else if (lshq_energy_count >= LSHQ_ENERGY_COUNT)
            {
                yield return Stream();
                // The stream leaves sshq_time alone, so a fan that was due is still due
                // afterwards.
                lshq_energy_count = 0;
            }
            else if (sshq_time < 0)
            {
                yield return Cast(() => Shoot(FanShot, 5, 30));
                lshq_energy_count++;
                sshq_time = SSHQ_TIME;
            }
            else if (!IsConjure && unit.hp / unit.maxHp < lampsBelow[yhzhList.Count]) yield return Cast(CallLamp);
            else if (IsConjure)
            {
                // Lowers the floor from 9% of its health to 1 point, which makes the goal of the
                // conjuring reachable but keeps it alive meanwhile.
                unit.lockHPValue = 1;
                yield return Conjure();
                yield return Seconds(Recovery);
                unit.lockHPValue = -1;
                BoomOverCall?.Invoke();
                yield break;
            }
        }
    }

    void UpdateTime(bool setMove)
    {
        // While dizzy, the 5 seconds between fans last 5 / .75, or about 6.7. Casts and streams
        // don't call this, so the timers rest during them.
        sshq_time -= Time.Delta * (HasDebuff ? DizzyPace : 1);
        if (setMove) move_time -= Time.Delta;
    }

    IEnumerator Cast(Action spell)
    {
        rig?.Overlay(ActionTrack, "attack1");
        yield return SecondsOfLife(WindUp);
        // Runs only after the wind-up, so a fan is aimed at where the hero is then.
        spell();
        yield return SecondsOfLife(Recovery);
    }

    IEnumerator Stream()
    {
        yield return Seconds(HasDebuff ? DizzyStreamWait : StreamWait);
        PlayConjuring();
        for (var i = 0; i < StreamShots; i++)
        {
            // Each shot aims anew, so the stream follows the hero. Without a hero the shots are
            // left out, but the time passes all the same.
            Shoot(StreamShot, 1, 0);
            yield return Seconds(BetweenStreamShots);
        }
        rig?.Clear(ActionTrack);
    }

    IEnumerator Dash()
    {
        var nearest = MoveTransList.MinBy(point => Vector2.DistanceSquared(point.Position.XY(), Place.XY()));
        // Leaves out the nearest point, so it really goes somewhere else. With fewer than two
        // points it doesn't dash, yet Live still resets the harm and the timer.
        var others = MoveTransList.FindAll(point => point != nearest);
        if (others.Count == 0) yield break;
        var way = (others[Rng.Range(0, others.Count)].Position - Place).XY();
        // Harm is ignored from here until expose is called, a second after the flight. At speed
        // 40, a way of 20 adds half a second to that.
        var expose = Override(unit, IGNOREHARM, true);
        PlaySounds("move");
        for (var left = way.Length() / DashSpeed; left > 0; left -= Time.Delta)
        {
            Place += (Math.Min(Time.Delta, left) * DashSpeed * way.Unit()).WithZ();
            // The fan timer runs on during the dash; the dash timer doesn't, as Live sets it anew
            // afterwards.
            UpdateTime(setMove: false);
            yield return null;
        }
        for (var left = AfterDash; left > 0; left -= Time.Delta)
        {
            UpdateTime(setMove: false);
            yield return null;
        }
        expose();
    }

    IEnumerator Conjure()
    {
        PlayConjuring();
        // The floor is at 1 now, so reaching it counts as beaten and ends the wait early.
        for (var left = ConjuringTime; left > 0 && unit.hp > 1; left -= Time.Delta) yield return null;
        rig?.Clear(ActionTrack);
        var beaten = unit.hp <= 1;
        // Goes through a copy, because a lamp that ends removes itself from yhzhList, and changing
        // a list while it is enumerated throws.
        foreach (var lamp in yhzhList.ToArray())
        {
            // Has to come before MyDestroy, so that the lamp is already stopped when it ends.
            if (beaten) Set(lamp, running: false);
            lamp.MyDestroy(NFDestroyEvent.OfItself(lamp));
        }
    }

    void PlayConjuring()
    {
        rig?.Play(ActionTrack, "attack1");
        // This loops without end, so whoever calls the method must clear the track.
        rig?.Queue(ActionTrack, "attack2", loop: true);
    }

    void Shoot(string templateId, int count, float angle)
    {
        if (Hero is { } hero) StageShots.Fan(unit, templateId, count, angle, unit.AttPos.Position, hero.heart!.Position);
    }

    void CallLamp()
    {
        // A lamp that couldn't be made isn't counted, so Live will try again.
        if (StageUnits.Create(Lamp, Place, unit) is not NFRangeItem lamp) return;
        yhzhList.Add(lamp);
        Set(lamp, IsRunning);
        lamp.Life.OnEnd(() => yhzhList.Remove(lamp));
    }

    static void Set(NFRangeItem lamp, bool running) => lamp.Get<PVERange45160Action>()?.IsRunning = running;
}
