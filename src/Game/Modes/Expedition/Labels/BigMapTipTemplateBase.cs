using System.Collections;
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
        if (GamePara.bigmap_picsetHts.GetValueOrDefault(data.pictureName) is { } setting)
        {
            Cover(setting);
            return;
        }
        Object.Rect.SetSize(BigMapWidgetTools.CellSize * new Vector2(data.sizeX, data.sizeY));
        Object.Rect.AnchoredPosition = BigMapWidgetTools.PlaceOf(data);
        bg?.Stand(ZResTool.AtlasType.bigmap, data.pictureName);
    }

    /// <summary>The pivot is a share of the area: so far does it reach to the left of the thing's first cell, and down from it.</summary>
    void Cover(Hashtable setting)
    {
        var cell = BigMapWidgetTools.CellSize;
        var area = new Vector2(setting.GetVal("latticesizex", 1), setting.GetVal("latticesizey", 1));
        var pivot = area * new Vector2(setting.GetVal("pivotx", 0f), setting.GetVal("pivoty", 0f));
        var corner = currentData.GetPos() + new GridPos(-(int)MathF.Round(pivot.X), (int)MathF.Round(pivot.Y));
        Object.Rect.SetSize(cell * area);
        Object.Rect.AnchoredPosition = BigMapWidgetTools.CornerOf(corner) + cell * area * new Vector2(1, -1) / 2;
        if (bg is null) return;
        bg.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.bigmap, currentData.pictureName);
        bg.Rect.SetSize(cell * new Vector2(setting.GetVal("latticeshowsizex", 1), setting.GetVal("latticeshowsizey", 1)));
        bg.Rect.AnchoredPosition = Vector2.Zero;
    }

    protected override void OnWake() => bt.Clicked += () => BigMapWidget.instance?.ClickLatticeMap(currentData);
}
