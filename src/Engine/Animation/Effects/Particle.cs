/*
 * Holds one particle's state, with Position and Speed in the emitter's Space.
 */
using System.Numerics;

namespace Keepfall.Engine;

struct Particle
{
    public Vector2 Position, Speed;
    public float Age, Life, Size, Angle, Spin;
    public Color Color;
    public int Sprite;
}
