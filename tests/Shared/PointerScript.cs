using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Tests;

/// <summary>Moves the mouse as a player would; each step lasts at least a frame. Places are the middles of objects, or screen pixels.</summary>
public sealed class PointerScript
{
    const double Frame = .02;

    public PointerButton Button { get; set; }

    /// <summary>Where an object's middle is on the screen.</summary>
    public static Vector2 PlaceOf(SceneObject of, Vector2 offset = default)
    {
        var camera = of.FindAbove<Canvas>()?.Camera ?? Camera.Main ?? throw new InvalidOperationException("there is no camera");
        var middle = of.Transform is UiRect rect ? rect.Area.Center : Vector2.Zero;
        return camera.WorldToScreen(of.Transform.PointToWorld((middle + offset).WithZ()));
    }

    public void Click(SceneObject on) => Click(PlaceOf(on));

    public void Click(Vector2 at)
    {
        Press(at);
        Release();
    }

    public void Press(SceneObject on) => Press(PlaceOf(on));

    public void Press(Vector2 at) => Step(PointerEventKind.Down, at);

    public void MoveTo(SceneObject to) => MoveTo(PlaceOf(to));

    public void MoveTo(Vector2 to) => Step(PointerEventKind.Move, to);

    public void Release() => Step(PointerEventKind.Up, Pointer.Position);

    public void Turn(SceneObject over, float notches)
    {
        Pointer.Report(new(PointerEventKind.Wheel, PlaceOf(over), Wheel: new(0, notches)));
        World.RunFrame(Frame);
    }

    /// <summary>Presses, moves evenly by so many canvas units and stays pressed.</summary>
    public void Drag(SceneObject on, Vector2 by, float seconds = .2f)
    {
        var (from, to) = (PlaceOf(on), PlaceOf(on, by));
        Press(from);
        var steps = Math.Max(1, (int)Math.Round(seconds / Frame));
        for (var i = 1; i <= steps; i++) MoveTo(Vector2.Lerp(from, to, (float)i / steps));
    }

    void Step(PointerEventKind kind, Vector2 at)
    {
        Pointer.Report(new(kind, at, Button));
        World.RunFrame(Frame);
    }
}
