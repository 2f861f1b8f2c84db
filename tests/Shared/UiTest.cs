using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Tests;

/// <summary>Base of tests with a canvas, a camera that shows it, and a hand on the mouse.</summary>
public abstract class UiTest : WorldTest
{
    protected UiTest()
    {
        new SceneObject("camera").Add(new Camera { IsMain = true, HalfHeight = Canvas.ViewHeight / 2 });
        Canvas = new SceneObject("canvas", new UiRect()).Add<Canvas>();
    }

    protected Canvas Canvas { get; }

    protected PointerScript Hand { get; } = new();

    /// <summary>An object in the middle of its parent, or of the canvas.</summary>
    protected SceneObject Make(string name, float width, float height, SceneObject? parent = null, Vector2 at = default) =>
        new(name, new UiRect { SizeDelta = new(width, height), AnchoredPosition = at }, parent ?? Canvas.Object);
}
