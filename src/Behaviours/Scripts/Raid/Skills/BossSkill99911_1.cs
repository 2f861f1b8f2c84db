namespace Keepfall.Game;

/// <summary>A pillar of ice that hurts each hero who touches it once.</summary>
[Needs("伤害")]
public sealed class BossSkill99911_1 : UnitScript<NFRangeItem>
{
    protected override void Wake() => unit.OnCollide += Hurt;

    void Hurt(NFCollideEvent contact)
    {
        if (Life.Alive && contact.target is NFRole hero) Harm(hero, Need<float>("伤害") * NFActionMount_00048Control.damageAdd);
    }
}
