namespace Keepfall.Game;

/// <summary>
/// A unit's collider: shapes, filters and contact events. <see cref="NFPhysic2D"/> finds the overlaps once a step, and <see cref="NFColliderUnit"/>
/// forwards them as events between units.
/// </summary>
public sealed partial class NFCollider : NFRunAbleWithMono
{
    /// <summary>Maps a shape found by a query to its collider.</summary>
    public static readonly Dictionary<Shape, NFCollider> CollToNFColl = [];

    /// <summary>The shapes; the one on the unit's own object need not be listed.</summary>
    public List<Shape> colls = [];

    /// <summary>Collides even with colliders whose filter ignores this one.</summary>
    public bool ignoreTargetFilter;

    bool canUseCollider;

    /// <summary>The unit on the same object, set when it initialises.</summary>
    [RunTime] public NFColliderUnit? unit;

    /// <summary>The unit for which it was last started.</summary>
    [RunTime] public NFColliderUnit? Owner { get; private set; }

    /// <summary>Width, height, and the offset of the bottom edge from the unit's position, in world units.</summary>
    [RunTime] public float Length { get; private set; } = 1;

    [RunTime] public float Height { get; private set; } = 1;

    [RunTime] public float HeightOffset { get; private set; }

    /// <summary>Enables or disables the shapes.</summary>
    [RunTime]
    public bool CanUseCollider
    {
        get => canUseCollider;
        set
        {
            if (canUseCollider == value) return;
            canUseCollider = value;
            foreach (var shape in colls) shape.Enabled = value;
        }
    }

    public void MyStart(NFColliderUnit owner)
    {
        base.MyStart();
        CanUseCollider = true;
        Owner = owner;
        accept = owner.info.GetVal("accept", 0) == 1;
        ignoremy = owner.info.GetVal("ignoremy", IgnoreAll)!;
        ignoreother = owner.info.GetVal("ignoreother", IgnoreAll)!;
        foreach (var shape in colls) CollToNFColl[shape] = this;
        checkRange = OnTriggerEnter is not null || OnTriggerOuter is not null;
        currnetColliders.Clear();
        lastColliders.Clear();
        ClearTrrigger();
        ResetFilter();
    }

    public override void MyStop()
    {
        base.MyStop();
        NFPhysic2D.DelCollider(this);
        foreach (var shape in colls) CollToNFColl.Remove(shape);
        foreach (var other in metBy) other.CheckOnStop(this);
        metBy.Clear();
        var stopped = OnStop;
        OnStop = null;
        stopped?.Invoke(this);
        ignoreTriggers.Clear();
    }

    protected override void OnWake()
    {
        if (Get<Shape>() is { } own && !colls.Contains(own)) colls.Add(own);
        if (colls.Count == 0) return;
        var all = colls[0].Bounds;
        foreach (var shape in colls) all = all.Union(shape.Bounds);
        Length = all.Width;
        HeightOffset = all.Y - Transform.Position.Y;
        if (colls.Max(static shape => shape.Bounds.Height) is var height and > 0) Height = height;
    }
}
