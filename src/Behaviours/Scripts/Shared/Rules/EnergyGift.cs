/*
 * Applies an energy change to an active hero before trying to display it, so a missing canvas only
 * costs the number.
 */
using System.Globalization;

namespace Keepfall.Game;

static class EnergyGift
{
    /// <summary>Adds energy and shows the amount over the hero.</summary>
    public static void GiveEnergy(this NFRole hero, int amount)
    {
        if (!hero.Active) return;
        hero.energy += amount;
        if (NFCamera.current?.canvas is not { } canvas) return;
        var at = TrasformTool.WorldPostionToCanvas((hero.harmPos ?? hero.heart!).Position, canvas).AddY(.7f);
        // Zero and negative amounts take Diff; -3 keeps its sign in the text, as "-3".
        var kind = amount >= 1 ? EnergyType.Add : EnergyType.Diff;
        HarmNumberManager.current?.ShowNums(
            amount.ToString(CultureInfo.InvariantCulture), canvas.Transform, at, NumColor.yellow, kind, hitType: HarmHitType.None);
    }
}
