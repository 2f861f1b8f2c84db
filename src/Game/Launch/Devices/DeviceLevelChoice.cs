/*
 * Keeps one of three level buttons selected and passes its level on. Clicks reach OnClickDeviceBtn
 * through the events connected in OnWake, and OnStart calls it too, to select the button of the
 * current level.
 */
namespace Keepfall.Game;

/// <summary>The row of the settings in which the player chooses the graphics level. It counts from the next fight on.</summary>
public sealed class DeviceLevelChoice : Component
{
    public DeviceLevelBtn hight = null!, middle = null!, low = null!;

    /// <summary>Explains the choice.</summary>
    public Button effectSettingInfoBt = null!;

    DeviceLevelBtn? current;

    DeviceLevelBtn[] Buttons => [hight, middle, low];

    public void OnClickDeviceBtn(DeviceLevelBtn button)
    {
        if (button == current) return;
        // Silent for the first selection, which OnStart usually makes without a click.
        if (current is not null) ZSoundTool.PlaySound("Btn_SetOn");
        current?.UnSelected();
        current = button;
        button.Selected();
        var level = (int)button.myDeviceLevelBtn;
        DeviceHelper.SetDeviceLevel(level);
        // SetDeviceLevel lasts only for this run; CreateDeviceData reads this setting at the next
        // start.
        Settings.Set(DeviceHelper.LevelKey, level);
        Settings.Save();
    }

    protected override void OnWake()
    {
        effectSettingInfoBt.AddToolDialogClick(LanguageValueType.设置界面特效配置提示解释);
        foreach (var button in Buttons) button.OnClickTask += OnClickDeviceBtn;
    }

    protected override void OnStart()
    {
        var level = (DeviceLevel)DeviceHelper.GetDeviceLevel();
        // If no button has the level, none is selected and nothing is stored.
        if (Array.Find(Buttons, button => button.myDeviceLevelBtn == level) is { } chosen) OnClickDeviceBtn(chosen);
    }
}
