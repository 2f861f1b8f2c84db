using System.Numerics;

namespace Keepfall.Game;

/// <summary>The flight of a unit that is thrown out of the picture, spinning about its heart.</summary>
/// <param name="random">Seeded with the unit's id, because the flight can matter to the fight: a bomb that is shot down explodes on its way.</param>
/// <param name="spins">It turns the way it flies, at a random speed.</param>
sealed class Tumbling(NFUnit unit, Vector3 velocity, Random random, bool spins)
{
    /// <summary>How long it falls; by then it has left the screen.</summary>
    public const float Seconds = 5;

    const float Gravity = 16, DegreesPerSecond = 1300;

    readonly float spin = spins ? MathF.CopySign(float.Lerp(.5f, 1.1f, random.NextSingle()) * DegreesPerSecond, velocity.X) : 0;
    Vector3 speed = velocity;

    /// <summary>Moves the unit's heart on from a point for one frame, and returns where it is then.</summary>
    public Vector3 Step(Vector3 from)
    {
        speed.Y -= Gravity * Time.Delta;
        var to = from + speed * Time.Delta;
        unit.Transform.TurnInWorld(new(0, 0, spin * Time.Delta));
        unit.Transform.Position += to - unit.heart!.Position;
        return to;
    }
}
