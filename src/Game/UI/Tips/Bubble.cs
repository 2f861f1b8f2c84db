using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of pop-ups that point at a place and are kept inside the screen. Their object covers the whole screen.</summary>
public abstract class Bubble : Component
{
    /// <summary>Gap between the bubble and the point.</summary>
    const float Distance = 30;

    /// <summary>Minimum distance of the bubble from the screen edge, and of its arrow from its corners.</summary>
    const float Margin = 8, Corner = 34;

    public Button maskBtn = null!;

    public UiRect dialog = null!;

    /// <summary>The arrow, authored pointing down at the bubble's centre.</summary>
    public UiRect pointer = null!;

    /// <summary>For a bubble that is part of a dialog: deactivates it, so that it can pop up again.</summary>
    public void Hide() => Object.Active = false;

    protected void PopUp(Vector3 position, float seconds)
    {
        Object.Active = true;
        ZSoundTool.PlaySound("walk");
        dialog.StopTweens();
        Place(position);
        dialog.LocalScale = Vector3.Zero;
        dialog.Tween(Prop.Zoom, 1, seconds).With(Ease.BackOut);
    }

    /// <summary>
    /// Places the bubble above the point, below it if there is no room, or beside it at a screen edge. With <paramref name="isFlush"/> it shifts
    /// sideways instead and returns the shift.
    /// </summary>
    protected float Place(Vector3 position, bool isFlush = false)
    {
        dialog.FlushSize();
        var point = Object.Rect.PointFromWorld(position).XY();
        var (size, edge) = (dialog.Size, Object.Rect.Size / 2 - new Vector2(Margin));
        var over = MathF.Max(0, point.X + size.X / 2 - edge.X) + MathF.Min(0, point.X - size.X / 2 + edge.X);
        var shift = isFlush ? over : 0;
        point.X -= shift;

        // Direction from the point to the bubble.
        var way = over != 0 && !isFlush ? new Vector2(-MathF.Sign(over), 0) : point.Y + Distance + size.Y > edge.Y ? -Vector2.UnitY : Vector2.UnitY;
        var middle = Vector2.Clamp(point + way * (size / 2 + new Vector2(Distance)), size / 2 - edge, edge - size / 2);
        dialog.LocalPosition = middle.WithZ();

        var (half, reach) = (size / 2, Vector2.Max(size / 2 - new Vector2(Corner), Vector2.Zero));
        pointer.LocalPosition = (way.X == 0
            ? new Vector2(Math.Clamp(point.X - middle.X, -reach.X, reach.X), -way.Y * half.Y)
            : new Vector2(-way.X * half.X, Math.Clamp(point.Y - middle.Y, -reach.Y, reach.Y))).WithZ();
        pointer.LocalAngles = new(0, 0, way switch { { Y: > 0 } => 0, { Y: < 0 } => 180, { X: > 0 } => -90, _ => 90 });
        return shift;
    }
}
