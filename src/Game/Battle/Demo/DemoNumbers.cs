/*
 * Turns a place in the fight into one on the camera's canvas and shows a number there, or does
 * nothing without a canvas or number manager.
 */
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

public static class DemoNumbers
{
    /// <summary>Lets a number rise from a place in the fight.</summary>
    public static void Show(Vector3 place, float number, NumColor kind)
    {
        if (NFCamera.current?.canvas is not { } canvas || HarmNumberManager.current is not { } numbers) return;
        // The cast cuts off the fraction: 27.6 shows as 27.
        numbers.ShowNums(((int)number).ToString(CultureInfo.InvariantCulture), canvas.Transform, TrasformTool.WorldPostionToCanvas(place, canvas), kind, offset: GamePara.hpShow_offset);
    }
}
