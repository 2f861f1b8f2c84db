namespace Keepfall.Game;

/// <summary>A pooled row object of a recycling list.</summary>
public sealed class ShowItem(UiRect rect)
{
    public UiRect ShowTrans { get; } = rect;

    /// <summary>The component that fills it with data, if it has one.</summary>
    public IVScrollLoopItem? Behaviour { get; } = rect.Get<IVScrollLoopItem>();
}
