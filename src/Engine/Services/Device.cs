using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>The device and the program on it, as servers are told of them.</summary>
public static class Device
{
    const string IdKey = "device_id";

    /// <summary>Tells this installation from others. It is made up on first use and says nothing about the device.</summary>
    public static string Id
    {
        get
        {
            if (!Settings.Has(IdKey))
            {
                Settings.Set(IdKey, Guid.NewGuid().ToString("N"));
                Settings.Save();
            }
            return Settings.Text(IdKey);
        }
    }

    public static string System => RuntimeInformation.OSDescription;

    public static string Model => RuntimeInformation.OSArchitecture.ToString();

    /// <summary>The graphics card; the window knows it.</summary>
    public static string Graphics { get; set; } = "";

    /// <summary>In MB.</summary>
    public static int Memory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Lets the device vibrate for so many milliseconds; set by whoever runs the game on one that can.</summary>
    public static Action<int> Vibrate { get; set; } = static _ => { };

    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "";

    /// <summary>Of the first network interface that has one, as hexadecimal digits; else empty.</summary>
    public static string HardwareAddress =>
        NetworkInterface.GetAllNetworkInterfaces().Select(i => i.GetPhysicalAddress().ToString()).FirstOrDefault(address => address.Length > 0, "");
}
