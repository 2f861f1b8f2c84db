using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>
/// A particle emitter. Lengths are in local units, angles in degrees counter-clockwise from the right. An effect nests several emitters; play, pause
/// and stop also apply to those on descendants.
/// </summary>
public sealed class Particles : Visual
{
    readonly List<Particle> alive = [];
    readonly List<Particles> below = [];
    double time;

    /// <summary>Particles that <see cref="Rate"/> has earned but not emitted yet.</summary>
    double due;

    /// <summary>The first burst since <see cref="Play"/> has been emitted.</summary>
    bool begun;
    uint chance;

    /// <summary>Each particle picks one at random.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>Seconds of emission, per loop.</summary>
    public float Duration { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Seconds from play to the first emission.</summary>
    public float Delay { get; set; }

    /// <summary>Particles emitted a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles emitted at the start of each loop.</summary>
    public NumberRange Burst { get; set; }

    /// <summary>Upper limit of live particles.</summary>
    public int Most { get; set; } = 200;

    /// <summary>A particle's lifetime in seconds.</summary>
    public NumberRange Life { get; set; } = 1;

    public NumberRange Speed { get; set; }

    /// <summary>Emission angle; <see cref="Spread"/> is the full width of the cone around it.</summary>
    public float Direction { get; set; } = 90;

    public float Spread { get; set; } = 360;

    /// <summary>Half width and height of the ellipse in which particles spawn.</summary>
    public Vector2 Area { get; set; }

    /// <summary>1 is the sprite's own size.</summary>
    public NumberRange Size { get; set; } = 1;

    /// <summary>Extra scale per axis.</summary>
    public Vector2 Stretch { get; set; } = Vector2.One;

    public NumberRange Angle { get; set; }

    /// <summary>Rotates each particle to face its velocity.</summary>
    public bool FacesFlight { get; set; }

    /// <summary>Stretches the sprite along its x axis by this share for each unit a second of speed; for sparks, with <see cref="FacesFlight"/>.</summary>
    public float SpeedStretch { get; set; }

    /// <summary>Degrees a second.</summary>
    public NumberRange Spin { get; set; }

    public Vector2 Gravity { get; set; }

    /// <summary>The share of its speed that each loses in a second.</summary>
    public float Drag { get; set; }

    public ColorChoice StartColor { get; set; } = ColorChoice.White;

    /// <summary>Multiplies the start colour over a particle's life.</summary>
    public Gradient ColorOverLife { get; set; } = Gradient.White;

    /// <summary>Multiplies the size over a particle's life, from time 0 to 1.</summary>
    public KeyedCurve? SizeOverLife { get; set; }

    public ParticleSpace Space { get; set; }

    /// <summary>Time scale of the simulation.</summary>
    public float PlaySpeed { get; set; } = 1;

    /// <summary>Ignores <see cref="Time.Scale"/>.</summary>
    public bool Unscaled { get; set; }

    public bool PlayOnEnable { get; set; } = true;

    /// <summary>True while emitting.</summary>
    public bool Throwing { get; private set; }

    /// <summary>True while emitting or while particles are alive.</summary>
    public bool Playing => Throwing || alive.Count > 0;

    /// <summary>The particles stand still and stay visible.</summary>
    public bool Paused { get; private set; }

    public int Count => alive.Count;

    /// <summary>How many can be alive together, with room for the rounding of times.</summary>
    int MostAtOnce
    {
        get
        {
            var bursts = Loop && Duration > 0 ? 1 + MathF.Floor(Life.High / Duration) : 1;
            var seconds = Loop ? Life.High : MathF.Min(Life.High, Duration);
            return (int)Math.Clamp(Burst.High * bursts + Rate * seconds + 2, 0, Most);
        }
    }

    /// <summary>Whether this emitter or any on a descendant plays.</summary>
    public bool AnyPlaying
    {
        get
        {
            Collect();
            return below.Exists(static p => p.Playing);
        }
    }

    /// <summary>Restarts this emitter and its descendants.</summary>
    public void Play()
    {
        Collect();
        foreach (var particles in below) particles.PlayAlone();
    }

    public void PlayAlone()
    {
        time = -Delay;
        due = 0;
        begun = false;
        Throwing = true;
        Paused = false;
        // So that no later frame has to make room.
        alive.EnsureCapacity(MostAtOnce);
    }

    /// <summary>Pauses or resumes this emitter and its descendants.</summary>
    public void Pause(bool paused = true)
    {
        Collect();
        foreach (var particles in below) particles.Paused = paused;
    }

    /// <summary>Stops emitting, descendants too. Live particles play out unless <paramref name="clear"/> is set.</summary>
    public void Stop(bool clear = false)
    {
        Collect();
        foreach (var particles in below)
        {
            particles.Throwing = false;
            if (clear) particles.Clear();
        }
    }

    /// <summary>Removes the live particles.</summary>
    public void Clear()
    {
        alive.Clear();
        Redraw();
    }

    protected internal override IEnumerable<Sprite?> AllSprites => Sprites;

    protected override void OnWake() => chance = (uint)Id * 2654435761;

    protected override void OnEnable()
    {
        if (PlayOnEnable) PlayAlone();
    }

    protected override void OnDisable()
    {
        Throwing = false;
        Clear();
    }

    protected override void OnMotion()
    {
        if (!Playing || Paused) return;
        var seconds = (Unscaled ? Time.ExactUnscaledDelta : Time.ExactDelta) * PlaySpeed;
        if (seconds <= 0) return;
        Fly((float)seconds);
        if (Throwing) Throw(seconds);
        Redraw();
    }

    protected override void Build(QuadBuffer quads)
    {
        if (Sprites.Length == 0) return;
        quads.Reserve(alive.Capacity);
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(alive))
        {
            var share = particle.Age / particle.Life;
            var color = particle.Color * ColorOverLife.At(share) * Color;
            var size = particle.Size * (SizeOverLife?.At(share) ?? 1);
            if (color.A <= 0 || size == 0) continue;

            var (position, flight) = (particle.Position, particle.Speed);
            if (Space == ParticleSpace.World)
            {
                position = Transform.PointFromWorld(position.WithZ(Transform.Position.Z)).XY();
                flight = Transform.VectorFromWorld(flight.WithZ()).XY();
            }
            var angle = particle.Angle * (MathF.PI / 180);
            if (FacesFlight && flight != Vector2.Zero) angle += MathF.Atan2(flight.Y, flight.X);
            var (sin, cos) = MathF.SinCos(angle);
            var scale = size * Stretch * new Vector2(1 + flight.Length() * SpeedStretch, 1);
            var place = new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y);
            var sprite = Sprites[particle.Sprite];
            quads.Add(sprite, sprite.Drawn, place, color.Premultiplied());
        }
    }

    void Fly(float seconds)
    {
        var kept = 0;
        var all = CollectionsMarshal.AsSpan(alive);
        var pull = Gravity * seconds * (Space == ParticleSpace.World ? Transform.WorldScale.Y : 1);
        var slower = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        foreach (ref var particle in all)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Speed = (particle.Speed + pull) * slower;
            particle.Position += particle.Speed * seconds;
            particle.Angle += particle.Spin * seconds;
            all[kept++] = particle;
        }
        CollectionsMarshal.SetCount(alive, kept);
    }

    void Throw(double seconds)
    {
        time += seconds;
        if (time < 0) return;
        if (!begun) ThrowBurst();
        begun = true;
        due += Rate * Math.Min(seconds, time);
        for (; due >= 1; due--) Throw(Chance());
        if (time < Duration) return;
        if (!Loop)
        {
            Throwing = false;
            return;
        }
        time = Duration > 0 ? time % Duration : 0;
        ThrowBurst();
    }

    void ThrowBurst()
    {
        // Spread the burst evenly, so that it can't clump on one side.
        var count = (int)MathF.Round(Burst.At(Chance()));
        for (var i = 0; i < count; i++) Throw((i + Chance()) / count);
    }

    /// <param name="aim">From one edge of the spread (0) to the other (1).</param>
    void Throw(float aim)
    {
        if (alive.Count >= Most || Sprites.Length == 0) return;
        var (away, round) = (MathF.Sqrt(Chance()), Chance() * MathF.Tau);
        var to = (Direction + (aim - .5f) * Spread) * (MathF.PI / 180);
        var position = new Vector2(MathF.Cos(round), MathF.Sin(round)) * away * Area;
        var speed = new Vector2(MathF.Cos(to), MathF.Sin(to)) * Speed.At(Chance());
        if (Space == ParticleSpace.World)
        {
            position = Transform.PointToWorld(position.WithZ()).XY();
            speed = Transform.VectorToWorld(speed.WithZ()).XY();
        }
        alive.Add(new()
        {
            Position = position, Speed = speed, Life = Math.Max(.001f, Life.At(Chance())), Size = Size.At(Chance()),
            Angle = Angle.At(Chance()), Spin = Spin.At(Chance()), Sprite = (int)(Chance() * Sprites.Length) % Sprites.Length,
            Color = StartColor.Pick(Duration > 0 ? (float)Math.Clamp(time / Duration, 0, 1) : 0, Chance()),
        });
    }

    void Collect()
    {
        below.Clear();
        Object.CollectBelow(below);
    }

    /// <summary>A private generator: cosmetic effects must not consume a seeded fight's random numbers.</summary>
    float Chance()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance >> 8) / (float)(1 << 24);
    }
}
