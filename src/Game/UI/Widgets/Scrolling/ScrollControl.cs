namespace Keepfall.Game;

/// <summary>Glides its scroll view to a position while it isn't being dragged.</summary>
public sealed class ScrollControl : Component
{
    /// <summary>0 is the left end, 1 the right one.</summary>
    public float targetPos = 1;

    /// <summary>Rate of the exponential approach, per second.</summary>
    public float scrollSpeed = 3;

    protected override void OnFrame()
    {
        if (Get<ScrollView>() is { Dragging: false } scroll)
            scroll.HorizontalPosition = VectorMaths.Lerp(scroll.HorizontalPosition, targetPos, scrollSpeed * Time.Delta);
    }
}
