using System.Collections;

namespace Keepfall.Game;

/// <summary>The row of chest slots with the key counter. It follows the player's chest list and keys.</summary>
public sealed class MainBoxControl : Component
{
    const int EmptySlotText = 855;

    public MainBoxItem mainBoxItem = null!;
    public SceneObject[] boxparents = [];
    public SceneObject boxKeyBg = null!;
    public Label myKeyTip = null!, keyLeftTime = null!;

    /// <summary>In the key counter's tip: how long one key takes.</summary>
    public MainAwardTime keyPeriod = null!;

    readonly List<MainBoxItem> mainBoxs = [];
    List<Hashtable>? shownList;
    (int Keys, int Seconds) shownKeys = (-1, -1);

    public void ClickEmpty() => ZUITool.instance?.ShowMessage(Language.Get(EmptySlotText));

    public void Load(List<Hashtable> records)
    {
        shownList = records;
        foreach (var item in mainBoxs) item.Object.Destroy();
        mainBoxs.Clear();
        foreach (var chest in records.Select(static record => new Chest(record)).DistinctBy(static chest => chest.Position))
        {
            if (boxparents.ElementAtOrDefault(chest.Position - 1) is not { } slot) continue;
            mainBoxs.Add(mainBoxItem.Copy(slot));
            mainBoxs[^1].Load(chest);
        }
        MainBoxInfoDialog.current?.Follow(records);

        if (ZUITool.instance is not { myOldBoxsInfo: { } old } ui) return;
        ui.myOldBoxsInfo = null;
        if (mainBoxs.Find(item => old.GetData(item.chest.Position, "position") is null) is { } won) won.StartRoutine(won.ShowNewBox());
    }

    protected override void OnStart()
    {
        boxKeyBg.Active = Chest.UsesKeys;
        keyPeriod.SetVal(TimeSpan.FromSeconds(GamePara.gameConfig.GetVal("key_time", 0)));
        ZUserData.instance?.FetchDroppedBoxInfo();
    }

    protected override void OnFrame()
    {
        if (ZUserData.instance is not { userInfo: not null } player) return;
        if (player.GetUserBoxsInfo(canNull: true) is { } records && records != shownList) Load(records);
        if (shownKeys != (Chest.KeysOwned, player.keyLeftTime)) DealTime(player);
    }

    void DealTime(ZUserData player)
    {
        var keys = Chest.KeysOwned;
        if (keys != shownKeys.Keys)
        {
            myKeyTip.Text = $"{keys}/{ZUserData.max_key_num}";
            foreach (var item in mainBoxs) item.ShowKeys();
        }
        shownKeys = (keys, player.keyLeftTime);
        keyLeftTime.Text = keys >= ZUserData.max_key_num ? "钥匙已满" : WTool.GetTime(player.keyLeftTime);
    }
}
