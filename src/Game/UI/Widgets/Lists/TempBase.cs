namespace Keepfall.Game;

/// <summary>Base of rows that show one record, for recycling lists and plain ones.</summary>
public abstract class TempBase : Component, IVScrollLoopItem
{
    public abstract void Load(object obj);

    void IVScrollLoopItem.ItemShow(LoopData entry) => Load(entry.Data!);

    void IVScrollLoopItem.ItemHidden(LoopData entry) { }
}
