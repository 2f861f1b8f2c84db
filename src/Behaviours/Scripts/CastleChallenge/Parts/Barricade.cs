/*
 * Listens to its own harm events and harms the source in return, if the harm was above 0 and came
 * directly from another team's servant.
 */
namespace Keepfall.Game;

/// <summary>Whoever strikes it hurts himself. Shots don't.</summary>
[Needs("反伤")]
public sealed class Barricade : UnitScript<NFStage>
{
    protected override void Wake() => unit.OnHarm += Prick;

    void Prick(NFHarmEvent harm)
    {
        if (harm.value > 0 && harm.from?.unit is NFServant striker && striker.team != unit.team) Harm(striker, Need<float>("反伤"));
    }
}
