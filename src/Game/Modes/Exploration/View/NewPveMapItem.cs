using System.Numerics;

namespace Keepfall.Game;

/// <summary>Everything on the map that can be tapped: monsters, waystones, chests and the treasure.</summary>
public sealed class NewPveMapItem : VScrollLoop
{
    LoopData? _baoZangLoopData;

    /// <summary>Raised each frame with the side on which the treasure lies out of view, and its place. See <see cref="TrasformTool.RectIn"/>.</summary>
    public event QelEvent<int, Vector3>? onBaoZangPos;

    /// <summary>Raised when other items have come into view.</summary>
    public event QelEvent? Flushed;

    public PveBaoZang? baoZangItem { get; private set; }

    public void Load(PveMap map)
    {
        Clear();
        AddDataRange(map.assets.Where(static asset => !NewPveMapData.HIDDEN_BOX_ID.Contains(asset.id)));
        AddDataRange(map.gods);
        AddDataRange(map.monsters.Where(static monster => !NewPveMapData.HIDDEN_MONSTER_ID.Contains(monster.id)));
        AddTreasure();
    }

    /// <summary>Shows a thing that isn't really there. Give the entry back with <see cref="HiddenItem"/>.</summary>
    public LoopData ShowItem(PveItemBase item)
    {
        var entry = new LoopData { Data = item, DontDestroy = true };
        InitLoopData(entry);
        ItemShow(entry);
        return entry;
    }

    public void HiddenItem(LoopData entry)
    {
        entry.DontDestroy = false;
        ItemHidden(entry);
    }

    /// <summary>What shows an item, while it is in view.</summary>
    public NewPveMapItemTemp? ViewOf(PveItemBase item)
    {
        foreach (var entry in Shown)
            if (entry.Data == item) return entry.ShowItem?.Behaviour as NewPveMapItemTemp;
        return null;
    }

    public override void FlushContent()
    {
        base.FlushContent();
        Flushed?.Invoke();
    }

    protected override void Arrange(List<LoopData> entries)
    {
        foreach (var entry in entries) InitLoopData(entry);
    }

    protected override void OnFrame()
    {
        if (onBaoZangPos is null) return;
        if (_baoZangLoopData?.ShowItem is { ShowTrans: { } treasure }) onBaoZangPos(TrasformTool.RectIn(View, treasure), treasure.Position);
        else onBaoZangPos(0, default);
    }

    void InitLoopData(LoopData entry)
    {
        var item = (PveItemBase)entry.Data!;
        var size = item.GetModel().GetSize();
        var corner = TrasformTool.GetChildOffsetMin(Content, PveMap.Instance!.GetAnchoredPos(item.pos, item.GetModel()), size);
        entry.Rect = new(corner.X, corner.Y, size.X, size.Y);
        entry.Name = item.id;
    }

    void AddTreasure()
    {
        (baoZangItem, _baoZangLoopData) = (null, null);
        if (NewPveMapData.SERVER_DATA_ALL?["map_goods"] is not System.Collections.Hashtable record
            || record.GetVal("map_id", -1) != NewPveMapData.MAP_ID || record.GetVal("level_id", -1) != NewPveMapData.LEVEL_ID
            || GamePara.TimeStampToTime(record.GetVal("limit_time", 0L)) <= GamePara.GetServerTime()) return;
        baoZangItem = new() { modelId = "baozang", id = "BaoZang", data = record, pos = GridPos.Parse(record.GetVal("pos_id", "0,0")) };
        _baoZangLoopData = AddData(baoZangItem);
        // Its marker at the edge points at it while it is out of view.
        _baoZangLoopData.DontDestroy = true;
    }
}
