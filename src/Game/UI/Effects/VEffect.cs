namespace Keepfall.Game;

/// <summary>A named effect: one step, usually a <see cref="VEffectGroup"/>.</summary>
public sealed class VEffect : ViewRecord
{
    public VEffectBase data = null!;
}
