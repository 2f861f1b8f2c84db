namespace Keepfall.Game;

/// <summary>A hero's standalone bar. It appears after the entrance show, and never in dead-ball fights.</summary>
public sealed class NFNewHpSlider : StandaloneHpBar
{
    protected override bool MayAppear => base.MayAppear && NFFight.current is { showFinish: true, fightType: not GamePara.FIGHT_TYPE_DEADBALL };

    protected override float Covered(float seal) => seal;
}
