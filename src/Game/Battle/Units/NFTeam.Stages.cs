using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the side's units can stand on.</summary>
public sealed partial class NFTeam
{
    /// <summary>The highest stage at a place whose top lies no more than the tolerance above it; else the side's main ground.</summary>
    /// <param name="stageBounds">Of the part of the stage that is there.</param>
    public NFStage? CheckStage(Vector3 position, float deltaLength, out Area stageBounds)
    {
        NFStage? found = null;
        stageBounds = default;
        foreach (var unit in stages)
        {
            if (unit is not NFStage { Active: true, canStand: true, nfCollider: { } body } stage) continue;
            foreach (var shape in body.colls)
            {
                var bounds = shape.Bounds;
                if (position.X < bounds.X || position.X > bounds.Max.X || position.Y < bounds.Max.Y - deltaLength) continue;
                if (found is null || bounds.Max.Y >= stageBounds.Max.Y) (found, stageBounds) = (stage, bounds);
            }
        }
        if (found is null && down is { nfCollider.colls: [var ground, ..] }) stageBounds = ground.Bounds;
        return found ?? down;
    }
}
