namespace Keepfall.Game;

/// <summary>How much this device can show: what the player chose, or what suits the device.</summary>
public static class DeviceHelper
{
    const string LevelKey = "deviceLevel";

    static DeviceLevel level = DeviceLevel.Unknow;

    static DeviceHelper() => World.OnReset(static () => level = DeviceLevel.Unknow);

    /// <summary>Finds the level out; the start does.</summary>
    public static void CreateDeviceData() => level = (DeviceLevel)Settings.Int(LevelKey,
        (int)Assets.Load<DeviceInfoData>("ui", "launch", "deviceInfo").Level(Device.Model, Device.Graphics, Device.Memory));

    public static int GetDeviceLevel() => (int)level;

    /// <summary>Holds for this run; whoever lets the player choose also stores it.</summary>
    public static void SetDeviceLevel(int value) => level = (DeviceLevel)value;
}
