namespace Keepfall.Game;

/// <summary>Flashes its unit as the lightest hit would.</summary>
public sealed class NFA_FlashWhite : NFInstantAction
{
    protected override void Run(object? arg) => (unit as NFHarmableUnit)?.StartFlashWhite(1);
}
