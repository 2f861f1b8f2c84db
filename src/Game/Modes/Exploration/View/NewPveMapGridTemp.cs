/*
 * Draws one grid cell. ItemShow links view and data both ways, so that a later mark can redraw the
 * cell, and a tap passes the view itself to the listeners.
 */
namespace Keepfall.Game;

/// <summary>A cell that the player can tap.</summary>
public sealed class NewPveMapGridTemp : Component, IVScrollLoopItem, IPointerClick
{
    /// <summary>By <see cref="NewPveMapGridData.PassType"/>.</summary>
    static readonly string[] marks = ["HiddenPath", "ShowPathRoad", "ShowPathTarget", "ShowPathRoadCant", "ShowPathTargetCant"];

    public VStatusController statusController = null!;

    public event QelEvent<NewPveMapGridTemp>? onClick;

    public NewPveMapGridData? data { get; private set; }

    public void ItemShow(LoopData entry)
    {
        data = (NewPveMapGridData)entry.Data!;
        data.gridTemp = this;
        Load();
    }

    public void ItemHidden(LoopData entry) { }

    public void Load()
    {
        statusController.Apply(NewPveMapData.OBSTACLES.Contains(data!.pos) ? "CantPass" : "CanPass");
        // The type's number is the index, so marks must keep the order of the enum: PathTarget is
        // 2 and gives ShowPathTarget.
        statusController.Apply(marks[(int)data.passType]);
    }

    public void OnPointerClick(PointerEvent e) => onClick?.Invoke(this);
}
