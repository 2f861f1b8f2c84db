namespace Keepfall.Game;

/// <summary>The standalone bar of a hero. It waits for the opening show, and dead ball has none.</summary>
public sealed class NFNewHpSlider : StandaloneHpBar
{
    protected override bool MayAppear => base.MayAppear && NFFight.current is { showFinish: true, fightType: not GamePara.FIGHT_TYPE_DEADBALL };

    protected override float Covered(float seal) => seal;
}
