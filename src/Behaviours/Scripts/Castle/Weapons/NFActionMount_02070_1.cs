using System.Numerics;

namespace Keepfall.Game;

/// <summary>The meatball: it bounces twice, slower each time, and asks its tree to end it at the third contact.</summary>
[Needs("产生伤害", "销毁小球")]
public sealed class NFActionMount_02070_1 : UnitScript<NFArrow>
{
    /// <summary>Upper limit of the speed after each bounce, as a share of the speed before.</summary>
    static readonly float[] attenuationFactor = [.9f, .8f];

    int collideNumber;
    NFColliderUnit? lastColliderUnit;

    /// <summary>The velocity after a bounce off the nearest side or corner of a box.</summary>
    public static Vector2 Bounce(Vector2 position, Vector2 velocity, Area box, float keep)
    {
        var offset = position - box.Center;
        var half = new Vector2(box.Width, box.Height) / 2;
        var side = new Vector2(offset.X < 0 ? -1 : 1, offset.Y < 0 ? -1 : 1);
        var push = MathF.Abs(offset.X) < half.X ? new Vector2(0, side.Y * MathF.Abs(velocity.Y))
            : MathF.Abs(offset.Y) < half.Y ? new Vector2(side.X * MathF.Abs(velocity.X), 0)
            : (offset - side * half).Unit() * velocity.Length();
        var bounced = velocity + 2 * push;
        return bounced.Unit() * MathF.Min(bounced.Length(), velocity.Length() * keep);
    }

    protected override void Begin()
    {
        collideNumber = 0;
        lastColliderUnit = null;
        While(unit, () => unit.nfCollider.OnMyTrigger += Touched, () => unit.nfCollider.OnMyTrigger -= Touched);
    }

    void Touched(NFCollider other)
    {
        if (other.unit is not { } met || met is not (NFRole or NFServant or NFStage) || met == lastColliderUnit || met.tags!.HasTag("支柱")) return;
        lastColliderUnit = met;
        if (collideNumber == attenuationFactor.Length)
        {
            unit.SetP("销毁小球", true);
            return;
        }
        unit.SetP("产生伤害", true);
        var velocity = Bounce(Transform.Position.XY(), unit.trans!.speed, other.colls[0].Bounds, attenuationFactor[collideNumber++]);
        unit.trans.SetSpeed(velocity.X, velocity.Y);
    }
}
