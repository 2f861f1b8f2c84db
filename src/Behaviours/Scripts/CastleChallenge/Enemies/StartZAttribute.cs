namespace Keepfall.Game;

/// <summary>How far in front of the scenery the monsters of one kind walk, so that they don't flicker through each other.</summary>
/// <param name="DefaultZ">The middle of their band.</param>
/// <param name="OffsetZ">Half of its width.</param>
/// <param name="splitCount">The steps of the band that they take in turn; 0 for any depth in it.</param>
public readonly record struct StartZAttribute(float DefaultZ, float OffsetZ, int splitCount = 0)
{
    public bool random => splitCount == 0;

    /// <summary>The depth of one of the <see cref="splitCount"/> + 1 layers.</summary>
    public float LayerZ(int index) => DefaultZ - OffsetZ + 2 * OffsetZ / splitCount * index;
}
