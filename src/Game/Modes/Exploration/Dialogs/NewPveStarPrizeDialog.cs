/*
 * Lists the star prizes of the map and level that NewPveMapData names as current. FlushUI rebuilds
 * the whole list from the configuration, on Load and again when a NewPveStarPrizeItem has been
 * claimed, so the order and states follow HAS_BOX.
 */
namespace Keepfall.Game;

/// <summary>The prizes for the stars of the current map.</summary>
public sealed class NewPveStarPrizeDialog : DialogBase<NewPveStarPrizeDialog>
{
    public NewPveStarPrizeItem itemTemp = null!;
    public Button maskBut = null!, closeBut = null!;
    public SceneObject itemParent = null!;

    public List<NewPveStarPrizeItem> Items { get; private set; } = [];

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        FlushUI();
    }

    /// <summary>Those that were taken come last.</summary>
    public void FlushUI()
    {
        // False sorts before true, so open prizes lead, each group by rising stars: with 10 taken,
        // the order is 20, 30, 10.
        var rows = GamePara.pve_star_prize.Values
            .Where(static row => row.GetVal("map_id", 0) == NewPveMapData.MAP_ID && row.GetVal("level_id", 0) == NewPveMapData.LEVEL_ID)
            .OrderBy(static row => NewPveMapData.HAS_BOX.Contains(row.GetVal("id", 0))).ThenBy(static row => row.GetVal("star_num", 0)).ToList();
        Items = itemParent.Fill(itemTemp, rows.Count);
        for (var i = 0; i < rows.Count; i++) Items[i].Load(rows[i]);
    }

    protected override void OnWake()
    {
        maskBut.AddListener(Close, UISoundType.点击按钮);
        closeBut.AddListener(Close, UISoundType.点击按钮);
    }
}
