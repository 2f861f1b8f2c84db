namespace Keepfall.Game;

/// <summary>Sets its object's draw order.</summary>
public sealed class UIDepth : Component
{
    public int order;

    /// <summary>True sets the order of a canvas on this object, false that of every visual below it.</summary>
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
