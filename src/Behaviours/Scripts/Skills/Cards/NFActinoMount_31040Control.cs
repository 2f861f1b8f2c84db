namespace Keepfall.Game;

/// <summary>At "Trigger", turns the anchor chain into a platform for the opposing side and into a part of the boat's body.</summary>
[Needs("铁锚单位")]
public sealed class NFActinoMount_31040Control : UnitScript<NFServant>
{
    static readonly HashSet<string> carried = [NFServant.MY_TAG, NFRole.MY_TAG];

    /// <summary>The chain's collider.</summary>
    public BoxShape coll2D = null!;

    public float height = .3f;

    Action? removePlatform;

    protected override void Begin() => SetLength(0);

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Trigger" || !Life.Alive || Need<NFUnitInfo>("铁锚单位") is not { } anchor) return;
        RemovePlatform();
        var (start, end) = (Transform.Position, anchor.position);
        removePlatform = unit.team!.other!.AddTackle(
            start, end, height, passDown: true, passUp: true, removeColliderCheck: true, carried,
            Need<byte>(tree, "客户端ID"), Need<int>(tree, "分割战场对象ID"), out var platform);
        // It belongs to the other side, but must not stop the boat's own shots.
        platform.nfCollider.IgnoreArrowFilter();
        SetLength((end - start).XY().Length());
    }

    protected override void End() => RemovePlatform();

    void RemovePlatform()
    {
        if (NFFight.current.IsLive()) removePlatform?.Invoke();
        removePlatform = null;
    }

    void SetLength(float length)
    {
        coll2D.Size = new(length, height);
        coll2D.Offset = new(length / 2, 0);
    }
}
