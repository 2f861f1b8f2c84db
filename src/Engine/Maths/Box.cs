using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A box whose sides lie along the axes.</summary>
public readonly record struct Box(Vector3 Center, Vector3 Size)
{
    public Vector3 Min => Center - Size / 2;
    public Vector3 Max => Center + Size / 2;
}
