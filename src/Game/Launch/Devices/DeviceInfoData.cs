namespace Keepfall.Game;

/// <summary>The devices and graphics cards whose level is known. For others the memory decides.</summary>
public sealed class DeviceInfoData : Component
{
    public List<DeviceData> devices = [];
    public List<DeviceData> graphics = [];

    /// <param name="memory">In MB.</param>
    public DeviceLevel Level(string model, string card, int memory) => (DeviceLevel)(Find(devices, model) ?? Find(graphics, card) ?? memory switch
    {
        > 3500 => (int)DeviceLevel.Hight,
        > 2000 and < 3500 => (int)DeviceLevel.Middle,
        > 1000 and < 2000 => (int)DeviceLevel.Low,
        < 1000 => (int)DeviceLevel.None,
        _ => (int)DeviceLevel.Unknow,
    });

    static int? Find(List<DeviceData> known, string name) => known.Find(data => name.StartsWith(data.name, StringComparison.Ordinal))?.level;
}
