namespace Keepfall.Engine;

/// <summary>Distances from the four sides of a rectangle, inwards.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public float Width => Left + Right;
    public float Height => Top + Bottom;
}
