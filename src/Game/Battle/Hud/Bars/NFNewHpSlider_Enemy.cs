namespace Keepfall.Game;

/// <summary>A monster's standalone bar. Its seal also covers the health already lost.</summary>
public sealed class NFNewHpSlider_Enemy : StandaloneHpBar
{
    protected override float Covered(float seal) => seal + Unit.maxHp - Unit.hp;
}
