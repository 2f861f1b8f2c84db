namespace Keepfall.Game;

/// <summary>The fire demon goes up in smoke when its death animation is over.</summary>
public sealed class NFActionMount_45120Anim() : SpiritDeath("45120_Magic_Over", 2.5f)
{
    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        if (dieAnim != "") skeleton?.Play(DeathTrack, dieAnim);
        HoldFor(dieTime, ShowFarewell);
    }
}
