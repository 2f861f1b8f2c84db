namespace Keepfall.Game;

/// <summary>A named effect: one step, which is a group where there is more to do.</summary>
public sealed class VEffect : ViewRecord
{
    public VEffectBase data = null!;
}
