using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// The argument of pointer handlers. One instance per button is reused, so copy any value needed later. A handler may modify it and forward it to
/// another object's handlers.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>In screen pixels, y up. From press to release it stands still until the drag begins, so that a click ends where it began.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Movement since the previous event, in screen pixels.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    public PointerButton Button { get; set; }

    /// <summary>True from begin drag until after end drag, so also during up and click.</summary>
    public bool Dragging { get; set; }

    /// <summary>The object under the pointer now.</summary>
    public SceneObject? Over { get; set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that gets the drag.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>The camera of the pressed canvas, for converting screen positions.</summary>
    public Camera? Camera { get; set; }

    /// <summary>How far the wheel was turned, in notches; away from the player is up.</summary>
    public Vector2 Wheel { get; set; }
}
