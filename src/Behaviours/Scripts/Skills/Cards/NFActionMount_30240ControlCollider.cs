using System.Numerics;

namespace Keepfall.Game;

/// <summary>Stretches the box on this object to a moving point in every frame.</summary>
public sealed class NFActionMount_30240ControlCollider : UnitScript
{
    public Transform targetPos = null!;

    /// <summary>The unit with which it starts and ends. It defaults to the one on or above this object.</summary>
    public NFUnit? nFUnit;

    BoxShape boxCollider2D = null!;

    protected override NFUnit? FindUnit() => nFUnit ?? base.FindUnit();

    protected override void Wake() => boxCollider2D = Get<BoxShape>()!;

    protected override void Begin() => SetWidth(1);

    protected override void Die(NFDestroyEvent? e) => SetWidth(1);

    protected override void OnFrame()
    {
        if (Life.Alive) SetWidth(Vector3.Distance(Transform.Position, targetPos.Position));
    }

    void SetWidth(float width)
    {
        boxCollider2D.Size = boxCollider2D.Size with { X = width };
        boxCollider2D.Offset = boxCollider2D.Offset with { X = width / 2 };
    }
}
