namespace Keepfall.Game;

/// <summary>Draws a canvas so far before the one that it lies on.</summary>
public sealed class OrderAdd : Component
{
    public int addVal = 1;

    protected override void OnStart()
    {
        var own = Object.GetOrAdd<Canvas>();
        (own.OverrideOrder, own.Order) = (true, (Object.Parent?.FindAbove<Canvas>()?.DrawOrder ?? 0) + addVal);
    }
}
