/*
 * Runs one loop, Live, that picks at most one action a frame: a due jump first, then a fan, then
 * new shades, and otherwise volleys from the shades. Use makes the loop wait until a skill ends.
 * The harm handler only records that a jump is due, and Live carries it out. Shades sit in slots
 * that share their index with CreateTransList and with a list of timers. Enter supplies the
 * points; while the lists are empty it neither jumps nor calls shades.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The mirage fox: shoots fans, jumps away from heavy damage, calls shades and has them shoot volleys.</summary>
public sealed class PVEEnemy45130Action : FoxScript, IStageBoss
{
    const string Shade = "YP_45135", Shot = "JS_45130";
    const int JumpTrack = 5, DeathTrack = 20, MostNewShades = 2;

    /// <summary>The damage after which it jumps away.</summary>
    const float MaxGetHitHum = 120;

    /// <summary>Seconds between its skills of a kind, and between the volleys of a shade.</summary>
    const float ZH_TIME = 25, SS_TIME = 3, FS_JH_TIME = 15, SB_TIME = 5;

    const float FirstShades = 20, ShadesBelow = .5f, SkillSeconds = .7f, JumpHeight = 4;

    /// <summary>A slot for each of <see cref="CreateTransList"/>.</summary>
    PVEEnemy45135Action?[] fenshenList = [];
    /// <summary>
    /// Seconds until the shade in the slot of the same index shoots; it means nothing while that
    /// slot is null.
    /// </summary>
    float[] fenshenTimeList = [];

    /// <summary>
    /// The first tells that the early call at half health is used up, the second that a jump is
    /// due.
    /// </summary>
    bool firstFenShen, sb_state;
    /// <summary>
    /// Harm gathered since a jump last fell due, then the seconds left for shades, fan and jump. A
    /// skill is due below 0, not at 0.
    /// </summary>
    float getHitNum, zh_time, ss_time, sb_time;

    /// <summary>Raised after it has called shades, with the first of them.</summary>
    public event QelEvent<NFEnemy>? OnZHEvent;

    /// <summary>Where shades appear.</summary>
    [RunTime]
    public List<Transform> CreateTransList
    {
        get;
        // New points bring new, empty slots, so shades called before are no longer ordered or
        // switched from here.
        set => (field, fenshenList, fenshenTimeList) = (value, new PVEEnemy45135Action?[value.Count], new float[value.Count]);
    } = [];

    /// <summary>Where it jumps.</summary>
    [RunTime] public List<Transform> JumpTransList { get; set; } = [];

    public override bool IsRunning
    {
        get => base.IsRunning;
        set
        {
            base.IsRunning = value;
            // Reaches the shades that stand now; Summon hands the current value to later ones.
            foreach (var shade in fenshenList) shade?.IsRunning = value;
        }
    }

    public void Enter(SceneObject stage)
    {
        CreateTransList = PointsOf(PVEEnemy45130Flag.FlagType.Create);
        JumpTransList = PointsOf(PVEEnemy45130Flag.FlagType.Move);
        PlayWakeUp();

        List<Transform> PointsOf(PVEEnemy45130Flag.FlagType type) =>
            [.. stage.FindAllBelow<PVEEnemy45130Flag>().Where(flag => flag.flagType == type).Select(static flag => flag.Transform)];
    }

    public void PlayDeath() => rig?.Play(DeathTrack, "die1");

    public void PlayWakeUp()
    {
        rig?.Play(IdleTrack, "admission2");
        rig?.Queue(IdleTrack, "Standby", loop: true);
    }

    protected override void Wake()
    {
        base.Wake();
        unit.OnHarm += harm =>
        {
            getHitNum += harm.value;
            // Harm keeps adding up while the jump cools down. If 130 has gathered by then, the
            // next hit after the cooldown makes a jump due, however small it is.
            if (getHitNum <= MaxGetHitHum || sb_time >= 0) return;
            sb_state = true;
            getHitNum = 0;
        };
    }

    protected override void Begin()
    {
        firstFenShen = sb_state = false;
        (getHitNum, zh_time, ss_time, sb_time) = (0, FirstShades, SS_TIME, 0);
        rig?.Clear(DeathTrack);
        rig?.Play(IdleTrack, "admission1", loop: true);
        base.Begin();
    }

    protected override IEnumerator Live()
    {
        // Count runs once a pass, also after continue, and a pass lasts as long as the skill it
        // waits for. The timers therefore hardly move during a skill, and its pause is measured
        // from its end.
        for (; IsAlive; Count(Time.Delta))
        {
            yield return null;
            if (!IsRunning) continue;
            if (sb_time < 0 && sb_state)
            {
                // The state is cleared after the jump, so a jump that falls due in the air is
                // dropped and doesn't follow at once.
                yield return Use(Dodge());
                (sb_state, sb_time) = (false, SB_TIME);
            }
            else if (ss_time < 0)
            {
                yield return Use(Scatter());
                ss_time = SS_TIME;
            }
            else if (WantsShades() && FreePlaces() is { Count: > 0 } places)
            {
                // With no free place this branch is passed over and a timer that has run out stays
                // below 0, so shades come as soon as a place is free.
                yield return Use(Summon(places));
                zh_time = ZH_TIME;
            }
            else OrderVolleys();
        }
    }

    void Count(float seconds)
    {
        if (!IsRunning) return;
        zh_time -= seconds;
        ss_time -= seconds;
        sb_time -= seconds;
        for (var i = 0; i < fenshenList.Length; i++)
            if (fenshenList[i] is not null) fenshenTimeList[i] -= seconds;
    }

    IEnumerator Dodge()
    {
        // The nearest point counts as the one it stands at and is left out, so that it really
        // moves. With no other point the jump is skipped, but its cooldown still starts.
        var nearest = JumpTransList.MinBy(point => Vector2.DistanceSquared(point.Position.XY(), Place.XY()));
        var others = JumpTransList.FindAll(point => point != nearest);
        if (others.Count == 0) yield break;
        var (start, end) = (Place, others[Rng.Range(0, others.Count)].Position.SetZ(Place.Z));
        // The path is set by hand each frame, so gravity is off until it lands.
        motion?.SetUseGravity(false);
        rig?.Play(JumpTrack, "jump");
        rig?.Queue(JumpTrack, "Fall", loop: true);
        for (var elapsed = 0f; elapsed < SkillSeconds; elapsed += Time.Delta)
        {
            var way = elapsed / SkillSeconds;
            // The added height is a parabola, 0 at both ends: a quarter of the way gives 3, and
            // half way gives the full 4.
            Place = Vector3.Lerp(start, end, way).AddY(JumpHeight * 4 * way * (1 - way));
            yield return null;
        }
        // The last step of the loop falls short of the end, so the exact place is set here.
        Place = end;
        rig?.Overlay(JumpTrack, "To ground");
        motion?.SetUseGravity(true);
    }

    IEnumerator Scatter()
    {
        Swing();
        yield return null;
        Flash();
        // Without a hero nothing is shot, but the swing, the flash and the wait still take place.
        if (Hero is { } hero) StageShots.Fan(unit, Shot, 5, 10, unit.AttPos.Position, hero.heart!.Position);
        yield return SecondsOfLife(SkillSeconds);
    }

    /// <summary>On a timer. The first ones also come at half health, whether or not there is room for them then.</summary>
    bool WantsShades()
    {
        // At 40% health with 12 seconds left this is true once, and after that it waits for the
        // timer. If the timer runs out first, the call at half health is used up too.
        if (zh_time >= 0 && (firstFenShen || unit.hp / unit.maxHp >= ShadesBelow)) return false;
        return firstFenShen = true;
    }

    /// <summary>
    /// A place is free when its slot is empty and its point is active in the scene.
    /// </summary>
    List<int> FreePlaces() => [.. Enumerable.Range(0, fenshenList.Length).Where(i => fenshenList[i] is null && CreateTransList[i].Object.ActiveInScene)];

    IEnumerator Summon(List<int> places)
    {
        PlaySounds("fenshen");
        rig?.Overlay(ActionTrack, "Skill1");
        yield return SecondsOfLife(SkillSeconds);
        NFEnemy? first = null;
        foreach (var place in places.Take(MostNewShades))
        {
            // A shade that can't be made leaves its slot null, and so the place stays free.
            if (StageUnits.Create(Shade, CreateTransList[place].Position, unit) is not NFEnemy shade) continue;
            first ??= shade;
            var script = shade.Get<PVEEnemy45135Action>()!;
            script.IsRunning = IsRunning;
            (fenshenList[place], fenshenTimeList[place]) = (script, FS_JH_TIME);
            // Keeps the array that this shade was put into. If CreateTransList is set anew
            // meanwhile, its end must not empty a slot of the new array.
            var slots = fenshenList;
            shade.Life.OnEnd(() => slots[place] = null);
        }
        if (first is null) yield break;
        first.SetP(PVEEnemyWarningShow.Warning, true);
        OnZHEvent?.Invoke(first);
    }

    void OrderVolleys()
    {
        for (var i = 0; i < fenshenList.Length; i++)
        {
            // The timer starts full when a shade is called, so its first volley comes after
            // FS_JH_TIME, and not at once.
            if (fenshenList[i] is not { } shade || fenshenTimeList[i] >= 0) continue;
            shade.BeginSkill_JH(waveCount: 2, innerCount: 3, shootCount: 3, waveInterval: 2.5f, innerInterval: .12f, shootAngle: 7);
            fenshenTimeList[i] = FS_JH_TIME;
        }
    }
}
