/*
 * Derives both corners from centre and size; a negative size swaps them.
 */
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Box(Vector3 Center, Vector3 Size)
{
    public Vector3 Min => Center - Size / 2;
    public Vector3 Max => Center + Size / 2;
}
