/*
 * Shows the maps of one difficulty as islands and lets the player enter one or switch difficulty.
 * Opening and switching both go through SetHard, which starts a routine that asks the server for
 * the player's records, then unlocks buttons and fills the islands from them. Clicks are judged by
 * what that routine left in the buttons and items.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The islands of the exploration: a map to go to, and how hard.</summary>
public sealed class NewPveLevelsWidget : ZWidget<NewPveLevelsWidget>
{
    const int NotYet = 1161, NoWay = 1381;

    /// <summary>Seconds between the entrances of two islands.</summary>
    const float EntranceGap = .05f;

    public Label levelName = null!;
    public NewPveLevelBtn[] levelBtns = [];
    public NewPveLevelItem[] levelItems = [];

    /// <summary>The difficulty that is shown.</summary>
    public int hard { get; private set; } = 1;

    /// <summary>
    /// Exclusive: with 5, map 4 is the last that can be entered. Without the setting it is 0.
    /// </summary>
    static int Limit => GamePara.gameConfig.GetVal("pve_map_limit", 0);

    string SeenKey => $"{Player.userId}_{hard}oldHasDataItem";

    public override void Open()
    {
        base.Open();
        if (WasOpen) return;
        levelName.Text = GamePara.pve_map_name.GetValueOrDefault(NewPveMapData.LOAD_MAP_ID).GetVal("name", "");
        topUI?.Load(SystemType.关卡, "2");
        foreach (var item in levelItems) item.AnimaInit();
        SetHard(NewPveMapData.LEVEL_ID);
    }

    public void SetHard(int difficulty)
    {
        hard = difficulty;
        foreach (var button in levelBtns) button.SetSelected(button.level == hard);
        // Ends a load still waiting for its answer, which could otherwise fill the islands after
        // the newer one.
        StopRoutines();
        StartRoutine(OpenTask());
    }

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var item in levelItems) item.onClick += ClickLevelItem;
        foreach (var button in levelBtns) button.onClick += ClickLevelBtn;
        topUI?.BackCallBack += Ui.BackOrHome;
    }

    IEnumerator OpenTask()
    {
        var request = Player.GetUserAllExploreMapData();
        yield return request;
        if (request.code != 0) yield break;
        // Joins level_tb_1, level_tb_2 and so on, one list per button; a missing list counts as
        // empty.
        var all = Enumerable.Range(1, levelBtns.Length).SelectMany(level => (request.data as Hashtable).GetValList<Hashtable>("level_tb_" + level) ?? [])
            .ToList();
        foreach (var button in levelBtns) button.SetUnlock(all.Exists(record => record.GetVal("level_id", 0) == button.level));

        var records = all.FindAll(record => record.GetVal("level_id", 0) == hard).ToDictionary(static record => record.GetVal("map_id", 0));
        // Map 1 counts as seen by default, so its clouds don't burst on the first visit.
        var seen = Settings.Text(SeenKey, "1").Split(',');
        foreach (var (i, item) in levelItems.Index())
        {
            var record = item.MapId < Limit ? records.GetValueOrDefault(item.MapId) : null;
            // Set before Load, which keeps the clouds on while it is true; Anima bursts them
            // later.
            item.isCurrentUnLock = record is not null && !seen.Contains(item.levelId);
            item.Load(record);
            item.SetSelected(item.MapId == NewPveMapData.MAP_ID && hard == NewPveMapData.LEVEL_ID);
            item.Anima(i * EntranceGap);
        }
        Settings.Set(SeenKey, string.Join(',', records.Keys));
        Settings.Save();
    }

    void ClickLevelBtn(NewPveLevelBtn button)
    {
        if (!button.unlock) Ui.ShowMessage("当前难度未解锁");
        else if (button.level != hard) SetHard(button.level);
    }

    void ClickLevelItem(NewPveLevelItem item)
    {
        // Checked first, because maps past the limit are loaded without data and would get the
        // NotYet message.
        if (item.MapId >= Limit) Ui.ShowMessage(Language.Get(NoWay));
        else if (item.data is null) Ui.ShowMessage(Language.Get(NotYet));
        else NewPveWidget.EnterMap(item.MapId, hard);
    }
}
