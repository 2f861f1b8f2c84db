namespace Keepfall.Game;

/// <summary>Keeps its object where the target is.</summary>
public sealed class ColliderFollowTargetTrans : Component
{
    public Transform? target;
    public bool ignoreZ;

    protected override void OnLateFrame()
    {
        if (target.Live()?.Position is { } place) Transform.Position = ignoreZ ? place.SetZ(Transform.Position.Z) : place;
    }
}
