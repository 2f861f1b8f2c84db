using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows something on the expedition's map, standing in the middle of its lowest cells. A click on it is a click on the thing.</summary>
public abstract class BigMapTipTemplateBase : Component
{
    public Button bt = null!;

    /// <summary>Shows the thing's picture, if it has one.</summary>
    public Image? bg;

    public LatticeMapData currentData { get; private set; } = null!;

    /// <summary>The row on which it stands. Those further down are drawn over it.</summary>
    public int Foot => currentData.latticeY + currentData.sizeY;

    public virtual void Show(LatticeMapData data)
    {
        currentData = data;
        var cell = BigMapWidgetTools.CellSize;
        Object.Rect.SetSize(cell * new Vector2(data.sizeX, data.sizeY));
        Object.Rect.AnchoredPosition = BigMapWidgetTools.PlaceOf(data);
        bg?.Stand(ZResTool.AtlasType.bigmap, data.pictureName);
    }

    protected override void OnWake() => bt.Clicked += () => BigMapWidget.instance?.ClickLatticeMap(currentData);
}
