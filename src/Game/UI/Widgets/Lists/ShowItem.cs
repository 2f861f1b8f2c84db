namespace Keepfall.Game;

/// <summary>An object that shows entries of a recycling list, one after the other.</summary>
public sealed class ShowItem(UiRect rect)
{
    public UiRect ShowTrans { get; } = rect;

    /// <summary>The component that fills it with data, if it has one.</summary>
    public IVScrollLoopItem? Behaviour { get; } = rect.Get<IVScrollLoopItem>();
}
