using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows the flask's acid on its carrier: at a projectile's state points, else at the heart and as large as the body.</summary>
public sealed class NFActionMount_02670Buff : UnitScript<NFBuff>
{
    protected override void Begin()
    {
        if (unit.addToUnitInfo is not { destroyed: false, unit: { } carrier }) return;
        if (carrier is NFArrow arrow)
            foreach (var point in arrow.stateEffectTranses) Show(carrier, point, 1);
        else Show(carrier, carrier.heart!, carrier is NFColliderUnit { nfCollider.colls: [{ Bounds: var body }, ..] } ? (body.Width + body.Height) / 2 : 1);
    }

    void Show(NFUnit carrier, Transform place, float size)
    {
        var effect = ShowEffect(EffectNamed("buff"), place.Position, place);
        effect.Value?.Transform.LocalScale = new(size);
        effect.Value?.Transform.LocalAngles = Vector3.Zero;
        Life.OnEitherEnd(carrier.Life, () => effect.Value.Live()?.MyStop());
    }
}
