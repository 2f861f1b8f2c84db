using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// What handlers of pointer events are given. There is one for each button, used again and again: take from it what is needed later.
/// A handler may change it and hand it on to another object's handlers.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>In screen pixels, y up. From press to release it stands still until the drag begins, so that a click ends where it began.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The way since the event before, in screen pixels.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    public PointerButton Button { get; set; }

    /// <summary>Set from the begin of a drag until after its end was told; during up and click it still is.</summary>
    public bool Dragging { get; set; }

    /// <summary>The object under the pointer now.</summary>
    public SceneObject? Over { get; set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that gets the drag.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>The camera of the canvas that was pressed, for turning positions into places on it.</summary>
    public Camera? Camera { get; set; }

    /// <summary>How far the wheel was turned, in notches; away from the player is up.</summary>
    public Vector2 Wheel { get; set; }
}
