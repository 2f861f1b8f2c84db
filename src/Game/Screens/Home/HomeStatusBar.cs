using System.Collections;

namespace Keepfall.Game;

/// <summary>The network's delay, and the battery of a device that has one.</summary>
public sealed class HomeStatusBar : Component
{
    const int BatteryText = 1224, DelayText = 1225;

    /// <summary>The plate behind both, hidden until there is something to show.</summary>
    public Image plate = null!;

    public Image img_netWorkInfo = null!, img_battery = null!, img_batteryProgress = null!;
    public Label text_batteryLevel = null!, text_delay = null!;
    public SceneObject batteryLevelBut = null!;

    int _batteryLevel, _delayTime;

    /// <param name="netType">1 is a carrier's network, 2 a local one, 0 none.</param>
    /// <param name="delay">In milliseconds.</param>
    public static string NetworkPicture(int netType, int delay) => $"{Math.Max(netType, 1)}_{delay switch { <= 60 => 1, <= 180 => 2, <= 240 => 3, _ => 4 }}";

    public void ClickBattery() => ZUITool.instance?.ShowMessage(Language.Get(BatteryText, _batteryLevel));

    public void ClickDelay() => ZUITool.instance?.ShowMessage(Language.Get(DelayText, _delayTime));

    /// <param name="batteryLevel">In percent; negative without a battery.</param>
    public void _DealData(int batteryLevel, int netType, int delayTime)
    {
        if (Destroyed) return;
        _batteryLevel = batteryLevel;
        _delayTime = delayTime;
        plate.Enabled = img_netWorkInfo.Object.Active = true;
        img_netWorkInfo.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.delayima, NetworkPicture(netType, delayTime));
        batteryLevelBut.Active = batteryLevel >= 0;
        text_delay.Text = batteryLevel >= 0 ? "" : delayTime + "ms";
        text_batteryLevel.Text = batteryLevel + "%";
        img_batteryProgress.FillAmount = batteryLevel / 100f;
        var color = (batteryLevel switch { < 20 => "EF5E4B", < 50 => "FF9523", _ => "23F2A7" }).HexStringToColor();
        img_battery.Color = img_batteryProgress.Color = text_batteryLevel.Color = color;
    }

    protected override void OnStart() => StartRoutine(GetBatteryLevel());

    IEnumerator GetBatteryLevel()
    {
        // The long frames in which the screen opens would count as delay.
        yield return new WaitSeconds(1);
        while (WXSDKTool.current is { } bridge)
        {
            bridge.batteryInfoCallBack = _DealData;
            yield return bridge._GetBatteryLevelTask();
            yield return new WaitSeconds(GamePara.gameConfig.GetVal("power_shuaxin", 10));
        }
    }
}
