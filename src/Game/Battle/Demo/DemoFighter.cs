/*
 * Joins a castle and a hero to the shots they send at Enemy, which must be another fighter with
 * its castle ready before OnStart. Attack only loads a shot and starts the arm's movement; the
 * skeleton's event then calls Release, which hands the loaded shot to Shoot. When the shot
 * arrives, Land gathers the units it reaches and Hurt deals the harm to hero, flyer or castle.
 * Aim, WayAt and the shots share one gravity and one flight time, so a way drawn beforehand fits
 * the flight.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>One side of the fight: its castle, its hero, and what they shoot.</summary>
public sealed class DemoFighter : Component
{
    const float Gravity = 14;
    const float BlastRadius = 2.2f;
    const int MostNumbers = 3;

    /// <summary>Stone holds more than heroes.</summary>
    const float StoneShare = .6f;

    /// <summary>
    /// Filled anew by each landing; kept as a field only to spare a new list.
    /// </summary>
    readonly List<NFHarmableUnit> hurt = [];
    readonly Shape[] near = new Shape[32];
    (string Model, float Harm)? loaded;
    SceneObject? hero;

    public DemoCastle Castle { get; set; } = null!;

    public DemoFighter Enemy { get; set; } = null!;

    /// <summary>The id of its hero.</summary>
    public int Role { get; set; }

    /// <summary>
    /// Read by Take alone, so a change shows only with the next hero.
    /// </summary>
    public int Level { get; set; } = 1;

    /// <summary>Where the hero shoots, in the world.</summary>
    [RunTime] public Vector2 Target { get; set; }

    public DemoHero Hero { get; private set; } = null!;

    /// <summary>Something of the other side was hit, and how hard.</summary>
    public event Action<NFHarmableUnit, float>? Hit;

    bool OnLeft => Castle.Side.Transform.Right.X > 0;

    /// <summary>What of the other side can be broken.</summary>
    public uint EnemyStages => Layers.Mask(Enemy.Castle.Layer);

    int RoleLayer => Layers.Number(OnLeft ? "LRole" : "RRole");

    /// <summary>
    /// Both what the own hero can stand on and what the enemy's shots can meet.
    /// </summary>
    uint OwnLayers => Layers.Mask(Castle.Layer, RoleLayer, Layers.Number(OnLeft ? "LServant" : "RServant"));

    Vector2 Muzzle => Hero.Role.heart!.Position.XY();

    /// <summary>Takes another hero in the place of the present one.</summary>
    public void Take(int role)
    {
        // The new hero comes in where the old one stands, so the place must be read before that
        // one is destroyed.
        var place = Hero.IsLive() ? Hero.Place : Castle.HeroPlace.XY();
        hero.Live()?.Destroy();
        Role = role;
        hero = Assets.Load<Template>("fightroles", "fightroles", role.ToString()).Create(Object);
        hero.Layer = RoleLayer;
        hero.Transform.LocalRotation = Castle.Side.Transform.Rotation;
        Hero = hero.Add<DemoHero>();
        Hero.Role.unitLevel = Level;
        Hero.Role.SetHealth(GamePara.GetNFConfig(NFAssetType.Roles, role.ToString())!.GetVal("hp", 1000f));
        (Hero.Range, Hero.Ground) = (Castle.MoveRange, OwnLayers);
        Hero.PutAt(place);
        // The event belongs to this hero's skeleton, so each new hero has to be listened to again.
        hero.FindBelow<Skeleton>()!.Happened += Release;
    }

    /// <summary>The speed with which a shot from the hero reaches the target.</summary>
    public Vector2 Aim() => Aim(Muzzle, Target);

    /// <summary>Where such a shot is after a time.</summary>
    public Vector2 WayAt(float seconds) => Muzzle + Aim() * seconds - new Vector2(0, Gravity * seconds * seconds / 2);

    public float FlightTime => TimeTo(Muzzle, Target);

    /// <summary>Shoots once the arm is ready; without a model, what the hero's own attack throws.</summary>
    public void Attack(string model = "", float harm = 0)
    {
        if (!Hero.Alive) return;
        // Role 100001 leads to the row JS_10201, role 100012 to JS_10212.
        var own = GamePara.GetNFConfig(NFAssetType.Arrows, "JS_" + (Role - 100000 + 10200))!;
        // Waits for Release; a second attack before that replaces the shot. A harm of 0 or less
        // means the attack value of the hero's own row.
        loaded = (model == "" ? own.GetVal("model", "arrow")! : model, harm > 0 ? harm : own.GetVal("attack", 40f));
        var aim = Aim();
        // The width is taken without its sign, so the angle is the same to either side: (-10, 10)
        // gives 45 degrees, as (10, 10) does.
        Hero.View.Attack("", MathF.Atan2(aim.Y, MathF.Abs(aim.X)) * (180 / MathF.PI), 1);
    }

    public void Shoot(string model, Vector2 from, Vector2 target, float harm)
    {
        var shot = Assets.Load<Template>("fnmodles", "nmodels", model).Create(Object).Add<DemoShot>();
        // A shot meets the layers of the other side only, so it flies through its own castle.
        shot.Fly(from, Aim(from, target), Gravity, Enemy.OwnLayers);
        shot.Arrived += (what, where) => Land(model, what, where, harm);
    }

    protected override void OnStart()
    {
        Take(Role);
        Target = Enemy.Castle.HeroPlace.XY();
    }

    /// <summary>
    /// Far shots fly longer: a distance of 10 takes .55 + .4 = .95 seconds.
    /// </summary>
    static float TimeTo(Vector2 from, Vector2 to) => .55f + Vector2.Distance(from, to) * .04f;

    /// <summary>
    /// Over 10 to the right at equal height, .95 seconds give a speed of about 10.5 across and 14 *
    /// .95 / 2 = 6.65 up.
    /// </summary>
    static Vector2 Aim(Vector2 from, Vector2 to) => DemoShot.SpeedFor(from, to, TimeTo(from, to), Gravity);

    void Release(string happening, Playback by)
    {
        if (happening == "step") ZSoundTool.PlaySound("walk", ZSoundTool.SoundType.fight);
        if (happening is not ("shoot" or "hit" or "cast") || loaded is not { } shot) return;
        // Emptied before shooting, so that a second such event in the same movement sends nothing.
        // Target is read only now and may have moved since Attack.
        loaded = null;
        ZSoundTool.PlaySound(shot.Model switch { "fireball" => "fire", "magic-orb" => "lightning", "bomb" => "throw", _ => "arrow" }, ZSoundTool.SoundType.fight);
        Shoot(shot.Model, Muzzle, Target, shot.Harm);
    }

    void Land(string model, SceneObject what, Vector2 where, float harm)
    {
        hurt.Clear();
        if (model is "fireball" or "bomb")
        {
            EffectManager.current!.CreateEffect("explosion", where.WithZ(), Quaternion.Identity);
            NFCamera.current!.ScreenShake(1, .3f);
            ZSoundTool.PlaySound("explosion", ZSoundTool.SoundType.fight);
            // A unit can have several shapes in the circle; the check below lets it be hurt once
            // only. The buffer holds 32 shapes.
            var count = Contacts.InCircle(where, BlastRadius, Enemy.OwnLayers, near);
            foreach (var shape in near.AsSpan(0, count))
                if (shape.Get<NFHarmableUnit>() is { } unit && !hurt.Contains(unit)) hurt.Add(unit);
        }
        else
        {
            EffectManager.current!.CreateEffectNoRet("hit", where.WithZ(), Quaternion.Identity);
            // The enemy's layers also hold ground that can't be broken; a shot that ends there
            // hurts nobody.
            if (what.Get<NFHarmableUnit>() is { } unit) hurt.Add(unit);
        }
        // The nearest first: not every stone of a blast gets a number.
        hurt.Sort((a, b) => Vector2.Distance(a.heart!.Position.XY(), where).CompareTo(Vector2.Distance(b.heart!.Position.XY(), where)));
        for (var i = 0; i < hurt.Count; i++) Hurt(hurt[i], harm, i < MostNumbers);
    }

    void Hurt(NFHarmableUnit unit, float harm, bool told)
    {
        var critical = Rng.Range(0, 6) == 0;
        // A harm of 40 becomes 34 to 46, or 102 to 138 when critical, which happens once in six.
        harm = MathF.Round(harm * Rng.Range(.85f, 1.15f) * (critical ? 3 : 1));
        var kind = critical ? NumColor.baoji : NumColor.red;
        if (unit == Enemy.Hero.Role)
        {
            ZSoundTool.PlaySound("hit", ZSoundTool.SoundType.fight);
            Enemy.Hero.Hit(harm, kind);
        }
        else if (unit.Get<DemoFlyer>() is { } flyer) flyer.Hit(harm);
        else if (Enemy.Castle.Hit(unit, harm *= StoneShare) && told) DemoNumbers.Show(unit.harmPos!.Position, harm, kind);
        Hit?.Invoke(unit, harm);
    }
}
