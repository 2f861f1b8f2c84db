namespace Keepfall.Game;

/// <summary>The plain hive gun, which is sorted behind its rider.</summary>
public sealed class NFActionMount_50030ControlSkeleton : NFActionMount_50030ControlBase
{
    /// <summary>Heroes sort from -3000 upwards.</summary>
    const int FreeOrder = 1, RiddenOrder = -3200;

    Visual saRenderer = null!;

    protected override void Wake() => saRenderer = Object.FindBelow<SkeletonVisual>(inactiveToo: true)!;

    protected override void Begin()
    {
        base.Begin();
        unit.SetP(RotationMode, 0);
    }

    protected override void RiderChanged(bool riding) => saRenderer.Order = riding ? RiddenOrder : FreeOrder;
}
