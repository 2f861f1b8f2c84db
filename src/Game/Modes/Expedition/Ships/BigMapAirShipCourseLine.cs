using System.Numerics;

namespace Keepfall.Game;

/// <summary>The way that an air ship still has to fly.</summary>
public sealed class BigMapAirShipCourseLine : Component
{
    /// <param name="moveTime">Seconds of the whole flight.</param>
    /// <param name="startTime">Seconds since the ship left.</param>
    public void Load(Vector2 startPos, Vector2 endPos, float moveTime, float startTime)
    {
        // It is anchored at the end, and points back.
        var (rect, back) = (Object.Rect, startPos - endPos);
        rect.AnchoredPosition = endPos;
        rect.LocalAngles = new(0, 0, MathF.Atan2(back.Y, back.X) * 180 / MathF.PI);
        rect.SizeDelta = rect.SizeDelta with { X = back.Length() * (1 - startTime / moveTime) };
        rect.Tween(Prop.Size, rect.SizeDelta with { X = 0 }, moveTime - startTime).With(Ease.Linear);
    }
}
