namespace Keepfall.Game;

static class FloatingTip
{
    /// <summary>Floats a text up from a unit's heart. Nothing without a text or a unit.</summary>
    public static void Show(string? text, NFUnitInfo? over)
    {
        if (text.IsNullOrEmpty() || over is null || NFCamera.current?.canvas is not { } canvas) return;
        var at = TrasformTool.WorldPostionToCanvas(over.heartPosition, canvas);
        HarmNumberManager.current?.ShowNums(text, canvas.Transform, at, NumColor.text, hitType: HarmHitType.None);
    }
}
