using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>Device and program details that are reported to servers.</summary>
public static class Device
{
    const string IdKey = "device_id";

    /// <summary>A random id of this installation, generated on first use.</summary>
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

    /// <summary>Tests stop it.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>
    /// How far the game's readings of clocks are ahead of UTC. It stays the same in the nights when daylight saving begins and ends.
    /// A server that tells its own sets it: days and opening hours are the server's, wherever its guests are.
    /// </summary>
    public static TimeSpan Offset { get; set; } = OwnOffset;

    /// <summary>This device's, without daylight saving.</summary>
    public static TimeSpan OwnOffset => TimeZoneInfo.Local.BaseUtcOffset;

    public static DateTime Now => Clock.GetUtcNow().ToOffset(Offset).DateTime;

    /// <summary>What the clock on the player's wall shows when the game's shows the given time. What never happened stays as it is.</summary>
    public static DateTime OnTheWall(DateTime time) => time.Year is 1 or 9999 ? time
        : new DateTimeOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), Offset).LocalDateTime;

    public static string System => RuntimeInformation.OSDescription;

    public static string Model => RuntimeInformation.OSArchitecture.ToString();

    /// <summary>Name of the graphics card, set by the window.</summary>
    public static string Graphics { get; set; } = "";

    /// <summary>In MB.</summary>
    public static int Memory { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Vibrates for the given milliseconds. Does nothing unless the host sets it.</summary>
    public static Action<int> Vibrate { get; set; } = static _ => { };

    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "";

    /// <summary>Upper limit of the textures on the GPU, in bytes.</summary>
    public static long PictureMemory { get; set; } = long.MaxValue;

    /// <summary>From now on the program gets no more memory than so many bytes, whatever it tries. A quarter is for pictures.</summary>
    public static void LimitMemory(long most)
    {
        PictureMemory = most / 4;
        AppContext.SetData("GCHeapHardLimit", (ulong)(most - PictureMemory));
        GC.RefreshMemoryLimit();
    }

    /// <summary>
    /// The first MAC address found, as hexadecimal digits; empty if there is none. It is nobody else's business, so a joined server gets none.
    /// </summary>
    public static string HardwareAddress => Web.Only is not null ? "" :
        NetworkInterface.GetAllNetworkInterfaces().Select(i => i.GetPhysicalAddress().ToString()).FirstOrDefault(address => address.Length > 0, "");
}
