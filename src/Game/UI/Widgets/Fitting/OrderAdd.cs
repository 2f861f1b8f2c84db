namespace Keepfall.Game;

/// <summary>Sets this object's canvas order to the parent canvas's plus <see cref="addVal"/>.</summary>
public sealed class OrderAdd : Component
{
    public int addVal = 1;

    protected override void OnStart()
    {
        var own = Object.GetOrAdd<Canvas>();
        (own.OverrideOrder, own.Order) = (true, (Object.Parent?.FindAbove<Canvas>()?.DrawOrder ?? 0) + addVal);
    }
}
