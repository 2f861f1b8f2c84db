namespace Keepfall.Game;

/// <summary>The straw man: a projectile that touches it takes damage equal to its remaining health.</summary>
public sealed class NFActionMount_02560Control : UnitScript<NFServant>
{
    protected override void Wake() => unit.OnCollide += contact =>
    {
        if (contact.target is not NFArrow arrow || !Life.Alive) return;
        Harm(arrow, unit.hp);
        unit.PlayAnim("attack", default, isLoop: false, isStop: false, playSpeed: 1);
    };
}
