namespace Keepfall.Game;

/// <summary>Base of rows that show one record. Long lists and short ones fill them alike.</summary>
public abstract class TempBase : Component, IVScrollLoopItem
{
    public abstract void Load(object obj);

    void IVScrollLoopItem.ItemShow(LoopData entry) => Load(entry.Data!);

    void IVScrollLoopItem.ItemHidden(LoopData entry) { }
}
