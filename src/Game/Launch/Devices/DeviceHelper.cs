namespace Keepfall.Game;

/// <summary>The graphics level that the player has chosen, or else the one that suits the device.</summary>
public static class DeviceHelper
{
    /// <summary>The setting with the level that the player has chosen.</summary>
    public const string LevelKey = "deviceLevel";

    static DeviceLevel level = DeviceLevel.Unknow;

    /// <summary>Determines the level when the game starts.</summary>
    public static void CreateDeviceData() => level = (DeviceLevel)Settings.Int(LevelKey,
        (int)Assets.Load<DeviceInfoData>("ui", "launch", "deviceInfo").Level(Device.Model, Device.Graphics, Device.Memory));

    public static int GetDeviceLevel() => (int)level;

    /// <summary>Sets the level for this run. The caller must store it.</summary>
    public static void SetDeviceLevel(int value) => level = (DeviceLevel)value;
}
