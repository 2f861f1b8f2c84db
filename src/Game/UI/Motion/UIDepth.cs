namespace Keepfall.Game;

/// <summary>Says how far in front its object is drawn.</summary>
public sealed class UIDepth : Component
{
    public int order;

    /// <summary>The object becomes a canvas with an order of its own; otherwise all that is visible below it takes the order.</summary>
    public bool isUI = true;

    public void Work()
    {
        if (isUI)
        {
            var canvas = Object.GetOrAdd<Canvas>();
            (canvas.OverrideOrder, canvas.Order) = (true, order);
            return;
        }
        foreach (var visual in Object.FindAllBelow<Visual>()) visual.Order = order;
    }
}
