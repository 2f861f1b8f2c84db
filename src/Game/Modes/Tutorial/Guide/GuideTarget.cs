using System.Numerics;

namespace Keepfall.Game;

/// <summary>What a guide points at: a control, or a unit or place of the fight.</summary>
/// <param name="offset">From its middle, in canvas units.</param>
/// <param name="margin">How far what the player sees of it reaches beyond its sides.</param>
public sealed class GuideTarget(Transform place, Vector2 offset = default, Vector2 margin = default)
{
    /// <summary>Pixels on a screen of the reference size around a place of the fight.</summary>
    const float PlaceSize = 110;

    static readonly List<UiVisual> Seen = [];

    readonly Camera view = place.Object.FindAbove<Canvas>()?.Camera ?? ZUITool.instance!.uiCamera;

    public bool Shows => place.IsLive() && place.Object.ActiveInScene;

    /// <summary>The object, for handlers of its clicks.</summary>
    public SceneObject Object => place.Object;

    /// <summary>In pixels.</summary>
    public Area Screen
    {
        get
        {
            var unit = Engine.Screen.Height / Engine.Screen.Reference.Y;
            if (place is UiRect rect)
            {
                var area = AreaOfDrawing(rect) ?? view.ScreenArea(rect);
                var (corner, size) = (area.Min + (offset - margin) * unit, area.Size + 2 * unit * margin);
                return new(corner.X, corner.Y, size.X, size.Y);
            }
            if (NFCamera.current?.cam is not { } fight) return default;
            var side = PlaceSize * unit;
            var start = fight.WorldToScreen(place.Position) + offset * unit - new Vector2(side / 2);
            return new(start.X, start.Y, side, side);
        }
    }

    /// <summary>No part of it lies beyond the window's edges.</summary>
    public bool IsInSight => Screen is { Min: var min, Max: var max }
        && min is { X: >= 0, Y: >= 0 } && max.X <= Engine.Screen.Width && max.Y <= Engine.Screen.Height;

    public static implicit operator GuideTarget(Component control) => new(control.Transform);

    public static implicit operator GuideTarget(SceneObject control) => new(control.Transform);

    public override string ToString() => $"{place.Object.Path} behind {Front()?.Path}";

    /// <summary>Whether the player can reach it, if the guide itself covers nothing.</summary>
    public bool IsReachable()
    {
        if (!Shows) return false;
        if (place is not UiRect) return true;
        for (var at = Front(); at is not null; at = at.Parent)
            if (at == place.Object) return true;
        return false;
    }

    /// <summary>Of a drawing that stands on a point; null for what has a size of its own.</summary>
    Area? AreaOfDrawing(UiRect point)
    {
        if (point.Size is not { X: <= 1, Y: <= 1 } || point.Object.FindBelow<SpriteVisual>() is not { Sprite.Drawn: var drawn } drawing) return null;
        var (one, other) = (Corner(drawn.Min), Corner(drawn.Max));
        return Area.FromCorners(Vector2.Min(one, other), Vector2.Max(one, other));

        Vector2 Corner(Vector2 at) => view.WorldToScreen(drawing.Transform.PointToWorld(at.WithZ()));
    }

    /// <summary>What takes the touches there, apart from the guide.</summary>
    SceneObject? Front()
    {
        HitTest.All(Screen.Center, Seen);
        return Seen.Find(static visual => visual.Object.FindAbove<NoviceC>() is null)?.Object;
    }
}
