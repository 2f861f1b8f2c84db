namespace Keepfall.Game;

/// <summary>Flashes the node's unit white, as the weakest hit does.</summary>
public sealed class NFA_FlashWhite : NFInstantAction
{
    protected override void Run(object? arg) => (unit as NFHarmableUnit)?.StartFlashWhite(1);
}
