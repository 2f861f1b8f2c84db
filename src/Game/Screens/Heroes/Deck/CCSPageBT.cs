namespace Keepfall.Game;

/// <summary>A page button that also reports being held.</summary>
public sealed class CCSPageBT : Button
{
    const float LongSeconds = .5f;

    float downTime;

    /// <summary>Raised every frame of a long press.</summary>
    public event QelEvent? OnLong;

    /// <summary>The release that ends a long press is no click.</summary>
    public override void Click()
    {
        if (downTime <= LongSeconds) base.Click();
    }

    protected override void OnFrame()
    {
        downTime = State == ControlState.Pressed ? downTime + Time.Delta : 0;
        if (downTime > LongSeconds) OnLong?.Invoke();
    }
}
