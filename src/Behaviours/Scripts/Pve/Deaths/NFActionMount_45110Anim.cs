namespace Keepfall.Game;

/// <summary>A soul wisp's soul leaves it as it dies.</summary>
public sealed class NFActionMount_45110Anim() : SpiritDeath("45110_Magic_Over", .7f)
{
    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        base.PlayDestroy(e);
        ShowFarewell();
    }
}
