/*
 * Reads the charge from the first BAT* directory in Linux's sysfs, and gives -1 if there is none,
 * its number doesn't parse or reading fails.
 */
namespace Keepfall.Game;

static class Battery
{
    const string Supplies = "/sys/class/power_supply";

    /// <summary>From 0 to 1; -1 where the system reports none.</summary>
    public static float Level()
    {
        try
        {
            var battery = Directory.Exists(Supplies) ? Directory.EnumerateDirectories(Supplies, "BAT*").FirstOrDefault() : null;
            // A capacity of 87 gives 0.87.
            return battery is not null && int.TryParse(File.ReadAllText(Path.Combine(battery, "capacity")), out var percent) ? percent / 100f : -1;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return -1;
        }
    }
}
