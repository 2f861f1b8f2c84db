using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// The root of a user interface. A root canvas spans the screen: it is scaled to fill the view of a camera at the origin that is
/// <see cref="ViewHeight"/> high, and follows the aspect ratio. A nested canvas only gives its subtree a draw order.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>How high the interface's view is in world units.</summary>
    public const float ViewHeight = 10;

    Camera? camera;

    /// <summary>The camera for screen-point conversions. Defaults to the parent canvas's, or the topmost camera that shows this layer.</summary>
    public Camera? Camera
    {
        get => camera.Live() ?? Above?.Camera ?? Camera.Foremost(Object.Layer);
        set => camera = value;
    }

    /// <summary>Whether a nested canvas has its own <see cref="Order"/>; otherwise it is drawn in its place in the tree.</summary>
    public bool OverrideOrder { get; set; }

    /// <summary>Higher is drawn later, whatever the place in the tree. Absolute, not relative to the parent canvas.</summary>
    public int Order { get; set; }

    /// <summary>The order that holds for what is on this canvas. Visuals add their own to it.</summary>
    public int DrawOrder => OverrideOrder || Above is not { } above ? Order : above.DrawOrder;

    public Canvas? Above => Object.Parent?.FindAbove<Canvas>();

    public Canvas Root => Above?.Root ?? this;

    /// <summary>
    /// Pixels for each canvas unit. Screens about as wide as 16:9 show all of the reference size, wider ones its whole height, narrower ones its whole width.
    /// </summary>
    public static float ScaleFor(Vector2 screen)
    {
        var scale = screen / Screen.Reference;
        return MathF.Floor(screen.X * 100 / screen.Y) switch
        {
            177 => MathF.Min(scale.X, scale.Y),
            >= 178 => scale.Y,
            _ => scale.X,
        };
    }

    /// <summary>Takes the screen's size; nothing to do for a nested canvas.</summary>
    internal void Fit()
    {
        if (Above is not null) return;
        var rect = Object.Rect;
        var size = Screen.Size / ScaleFor(Screen.Size);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(.5f);
        rect.SizeDelta = size;
        rect.LocalScale = new(ViewHeight / size.Y);
    }

    protected override void OnWake() => Fit();

    private protected override void RunningChanged() => VisualTree.Changed();
}
