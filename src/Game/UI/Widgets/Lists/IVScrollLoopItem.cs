namespace Keepfall.Game;

/// <summary>Callbacks of a recycled row, for when it is bound to an entry and when it is released.</summary>
public interface IVScrollLoopItem
{
    void ItemShow(LoopData entry);

    void ItemHidden(LoopData entry);
}
