using System.Numerics;

namespace Keepfall.Game;

/// <summary>An air ship that carries what a castle makes to the main castle.</summary>
public sealed class BigMapAirShip : Component
{
    const float FrameRate = 12;

    public ImageAnimation anim = null!;

    /// <summary>Holds the picture, mirrored for flights to the right.</summary>
    public UiRect animRect = null!;

    // The pictures by heading; those to the left are mirrored for the right.
    public Sprite[] downSide = [], leftDownSide = [], leftSide = [], leftUpSide = [], upSide = [];

    public event QelEvent<BigMapAirShip>? moveEndEvent;

    /// <param name="moveTime">Seconds of the whole flight.</param>
    /// <param name="startTime">Seconds since it left.</param>
    public void Load(Vector2 startPos, Vector2 endPos, float moveTime, float startTime)
    {
        var way = endPos - startPos;
        var rotate = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        anim.LoadSprite(SideOf(rotate), loop: true, FrameRate);
        animRect.LocalScale = new(MathF.Abs(rotate) < 75 ? -1 : 1, 1, 1);
        Object.Rect.AnchoredPosition = Vector2.Lerp(startPos, endPos, startTime / moveTime);
        Object.Rect.Tween(Prop.Anchored, endPos, moveTime - startTime).With(Ease.Linear).WhenDone(() => moveEndEvent?.Invoke(this));
    }

    /// <param name="rotate">Degrees: 0 is to the right, 90 up.</param>
    Sprite[] SideOf(float rotate) => rotate switch
    {
        >= 75 and <= 105 => upSide,
        >= -105 and <= -75 => downSide,
        >= -15 and <= 15 or >= 165 or <= -165 => leftSide,
        > 0 => leftUpSide,
        _ => leftDownSide,
    };
}
