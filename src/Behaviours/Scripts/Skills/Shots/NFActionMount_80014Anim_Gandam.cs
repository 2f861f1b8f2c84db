/*
 * Extends UnfoldingRig with particles that are cleared at the start and played on opening.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80014Anim_Gandam() : UnfoldingRig("fenli", "zidan_Idel")
{
    /// <summary>Plays when the shell cracks.</summary>
    public Particles? ps;

    protected override void Begin()
    {
        // Missing or inactive particles are skipped.
        if (ps is { Object.Active: true }) ps.Stop(clear: true);
        base.Begin();
    }

    protected override void Opens()
    {
        if (ps is { Object.Active: true }) ps.Play();
    }
}
