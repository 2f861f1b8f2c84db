/*
 * Load turns an item name into a row of the kinds table, from which the id, the minutes and the
 * key of the owned count follow. A click is only passed on through OnClickTool; the frame changes
 * when Select or UnSelect is called.
 */
namespace Keepfall.Game;

/// <summary>A speed-up item: the time it saves and how many the player has.</summary>
public sealed class ToolTemp : Component
{
    /// <summary>
    /// The order matters: a row's place sets toolId and so the count's key, as 1.0UpItem gives 2
    /// and SpeedUpItem2Count.
    /// </summary>
    static readonly (string Name, int Minutes)[] kinds = [("0.5UpItem", 30), ("1.0UpItem", 60), ("2.0UpItem", 120)];

    /// <summary>The selection frame.</summary>
    public Image selectBg = null!;
    public Label toolCount = null!, subtractTime = null!, subtractTime02 = null!;
    public Button btn = null!;

    public event QelEvent<ToolTemp>? OnClickTool;

    /// <summary>The kind of item, counted from 1.</summary>
    public int toolId { get; private set; }

    /// <summary>In minutes.</summary>
    public int time { get; private set; }

    public int count { get; private set; }

    public void Load(string name)
    {
        var kind = Array.FindIndex(kinds, kind => kind.Name == name);
        // An unknown name is treated as the last kind, 120 minutes.
        if (kind < 0) kind = kinds.Length - 1;
        toolId = kind + 1;
        time = kinds[kind].Minutes;
        (subtractTime.Text, subtractTime02.Text) = time < 60 ? (time.ToString(), "分钟") : ((time / 60).ToString(), "小时");
        count = ZUserData.instance?.userInfo.GetVal($"SpeedUpItem{toolId}Count", 0) ?? 0;
        toolCount.Text = "x" + count;
    }

    public void Select()
    {
        selectBg.Object.Active = true;
        ZSoundTool.PlaySound("Btn_TagSwitch");
    }

    public void UnSelect() => selectBg.Object.Active = false;

    protected override void OnWake() => btn.Clicked += () => OnClickTool?.Invoke(this);
}
