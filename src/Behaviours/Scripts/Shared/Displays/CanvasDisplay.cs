namespace Keepfall.Game;

/// <summary>A script that keeps an element on the fight's canvas during each life.</summary>
public abstract class CanvasDisplay : UnitScript
{
    /// <summary>Null outside a life and where the fight has no canvas.</summary>
    protected SceneObject? Element { get; private set; }

    protected override void End()
    {
        Element.Live()?.Destroy();
        Element = null;
    }

    protected T? CreateElement<T>(Template template) where T : class
    {
        if (NFCamera.current?.canvas is not { } canvas) return null;
        Element = template.Create(canvas.Object);
        return Element.FindBelow<T>(inactiveToo: true);
    }

    /// <param name="height">World units above the unit.</param>
    protected void PlaceElement(float height) =>
        Element?.Transform.Position = TrasformTool.WorldPostionToCanvas(unit.Transform.Position.AddY(height), NFCamera.current?.canvas);
}
