/*
 * Shows the treasure event and sells the treasure to a hero who stands beside it. NewPveSale calls
 * Show when the panel loads and again after a purchase that leaves a record. Show stores the place
 * and price that ClickGet, ClickGoto and Item rely on. ClickGet hands the purchase to the base
 * class, and ClickGoto closes the panel and sends the hero off, or names the place if it is on
 * another map.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The treasure: what is in it, where it lies, and the way there. It can be dug up once the hero stands beside it.</summary>
public sealed class NewPveBaoZang : NewPveSale
{
    const int Where = 1165, Elsewhere = 1358;

    public AwardTemp template = null!;
    public VStatusController statusController = null!;
    public Label sayText = null!, price = null!;
    public SceneObject prizeParent = null!;
    public Image priceIcon = null!;

    EventPrice _price;
    int _levelId, _mapId;
    string _mapName = "", _targetPoint = "";

    protected override string Key => "map_goods";

    protected override string Title => "神秘宝藏";

    bool IsThisMap => (_mapId, _levelId) == (NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID);

    /// <summary>The treasure, if the hero stands on its map.</summary>
    PveBaoZang? Item => IsThisMap ? NewPveWidget.instance?.pveMap?.mapItem.baoZangItem : null;

    public void ClickGet()
    {
        // Checked anew on each click, since the status set in Show is only as recent as the last
        // refresh. A non-null Item also proves that the widget and its map exist.
        if (Item is { } item && NewPveWidget.instance!.pveMap!.NearItem(item)) Buy(_price, "GetExploreBoxPrize", _mapId, _levelId);
        else Ui.ShowMessage("先走到宝藏旁边");
    }

    /// <summary>Walks there, and opens the panel again.</summary>
    public void ClickGoto()
    {
        Close();
        if (Item is { } item) NewPveWidget.instance!.GoToTreasure(item);
        else Ui.ShowMessage(Language.Get(Elsewhere, _mapName, _targetPoint));
    }

    protected override void Show(Hashtable data)
    {
        (_levelId, _mapId, _targetPoint) = (data.GetVal("level_id", 0), data.GetVal("map_id", 0), data.GetVal("pos_id", ""));
        // The names are keyed by map and level, so map 3 with level 2 is looked up as 3_2.
        _mapName = GamePara.pve_map_name.GetValueOrDefault($"{_mapId}_{_levelId}").GetVal("name", "");
        _price = EventPrice.Parse(data.GetVal("cost_num", ""));
        sayText.Text = Language.Get(Where, _mapName, $"({_targetPoint})");
        ShowVista(_mapId);
        foreach (var (tile, prize) in prizeParent.Fill(template, Prize.StrToPrizeList(data.GetVal("prize_str", "")))) tile.Load(prize, showCount: true);
        price.Text = $"x{_price.Amount}";
        priceIcon.Sprite = _price.Icon;
        // Comes after the ids are stored, because Item compares them with the current map.
        statusController.Apply(Item is { } item && NewPveWidget.instance!.pveMap!.NearItem(item) ? "CanGet" : "CantGet");
    }
}
