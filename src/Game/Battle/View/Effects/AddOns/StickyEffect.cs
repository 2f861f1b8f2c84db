namespace Keepfall.Game;

/// <summary>Sits on one object and points its x axis at another.</summary>
public sealed class StickyEffect : Component
{
    /// <summary>Updates its position every frame.</summary>
    public bool followTar;

    /// <summary>Scales by the distance, so that a picture one unit long spans it.</summary>
    public bool useZoom;

    public Transform? tarA, tarB;

    public void Init(Transform from, Transform target, bool useZoom = false, bool followTar = false)
    {
        tarA = from;
        tarB = target;
        this.useZoom = useZoom;
        this.followTar = followTar;
        Place(from, target);
    }

    protected override void OnFrame()
    {
        if (followTar && tarA.IsLive() && tarB.IsLive()) Place(tarA, tarB);
    }

    void Place(Transform from, Transform target)
    {
        var way = target.Position - from.Position;
        Transform.Right = way.SetZ(0);
        if (useZoom) Transform.LocalScale = new(way.Length(), way.Length(), 1);
        Transform.Position = from.Position;
    }
}
