using System.Collections;
using System.Numerics;
using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>A zone in the list of all zones.</summary>
public sealed class ArenaWidgetRankItem : Component
{
    public event QelEvent<int>? ClickEvent;

    public Image bg = null!, icon = null!;
    public Label rankName = null!, band = null!;
    public Button bt = null!;
    public Sprite selectBg = null!, unselectBg = null!;

    /// <summary>Of the line with the points.</summary>
    public Color selectBand, unselectBand;

    /// <summary>Marks the zone in which the player may fight.</summary>
    public SceneObject canJoinIcon = null!;

    Vector2 originalPos;

    public int zoneId { get; private set; }

    public bool isSelect { get; private set; }

    public void Load(Hashtable data, bool canJoin)
    {
        zoneId = data.GetVal("id", 0);
        icon.Sprite = ZResTool.GetRankIcon(GamePara.GetCurrentArenaZoneData(zoneId).From);
        rankName.Text = data.GetVal("left_name", "");
        band.Text = "威望 " + ArenaMatchWidget.BandOf(zoneId);
        canJoinIcon.Active = canJoin;
    }

    public void SetSelect(bool select)
    {
        isSelect = select;
        bg.Sprite = select ? selectBg : unselectBg;
        bg.TakeSpriteSize();
        band.Color = select ? selectBand : unselectBand;
    }

    public void SetAnim(IRow? row) => TableDataInfoTools.SetAnim(Object.Rect, originalPos, row, null);

    public void InitPos() => Object.Rect.AnchoredPosition = originalPos;

    /// <summary>The row's place in the list, measured from the top.</summary>
    public void SetRectY(float posY)
    {
        originalPos = new(0, -posY);
        InitPos();
    }

    protected override void OnWake() => bt.Clicked += () => ClickEvent?.Invoke(zoneId);
}
