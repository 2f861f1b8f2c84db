namespace Keepfall.Game;

/// <summary>What a row of a recycling list does when it is given to an entry, and when that leaves the view.</summary>
public interface IVScrollLoopItem
{
    void ItemShow(LoopData entry);

    void ItemHidden(LoopData entry);
}
