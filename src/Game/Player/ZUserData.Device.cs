using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

/// <summary>Settings stored on this device, and its properties.</summary>
public sealed partial class ZUserData
{
    /// <summary>The settings that belong to the device, whichever server the player is on.</summary>
    public static readonly string[] DeviceSettings = ["music", "sound", "hero", "musicValue", "soundValue", "heroValue", "shake", DeviceHelper.LevelKey];

    static int WIDTH_OF_HEIGHT_SCALE = -1;

    [KeptAtLogout] int? todayLoginCount;

    /// <summary>The platform layer clears these to mute the game, for example during an advert.</summary>
    [KeptAtLogout] public bool sdkMusic = true, sdkSound = true, sdkHero = true;

    public static bool Music
    {
        get => Settings.Int("music", 1) == 1 && instance is not { sdkMusic: false };
        set => StoreSound("music", value ? 1 : 0);
    }

    public static bool Sound
    {
        get => Settings.Int("sound", 1) == 1 && instance is not { sdkSound: false };
        set => StoreSound("sound", value ? 1 : 0);
    }

    /// <summary>The voices of heroes.</summary>
    public static bool Hero
    {
        get => Settings.Int("hero", 1) == 1 && instance is not { sdkHero: false };
        set => StoreSound("hero", value ? 1 : 0);
    }

    public static float MusicValue
    {
        get => Settings.Float("musicValue", .2f);
        set => StoreSound("musicValue", value);
    }

    public static float SoundValue
    {
        get => Settings.Float("soundValue", .2f);
        set => StoreSound("soundValue", value);
    }

    public static float HeroValue
    {
        get => Settings.Float("heroValue", .5f);
        set => StoreSound("heroValue", value);
    }

    /// <summary>The account of the last login.</summary>
    public static string Uid
    {
        get => Settings.Text("acc_id");
        set
        {
            Settings.Set("acc_id", value);
            Settings.Save();
        }
    }

    /// <summary>When the activity notice was last shown to this player.</summary>
    public int ActivityLocalTipTime
    {
        get => Settings.Int("activity" + userId);
        set => Settings.Set("activity" + userId, value);
    }

    /// <summary>Not 0 after this player has seen the effect of a new skill slot.</summary>
    public int IsPlaySlotEff
    {
        get => Settings.Int("playeff" + userId);
        set
        {
            Settings.Set("playeff" + userId, value);
            Settings.Save();
        }
    }

    /// <summary>How often the player has started the game today. The first read after a start counts it.</summary>
    public int TodayLoginCount => todayLoginCount ??= CountLogin();

    /// <summary>Applies the sound settings.</summary>
    public static void ResetSound() => ZSoundTool.Init();

    /// <summary>The width of the screen in percent of its height, measured at the first call.</summary>
    public static int GetWidthOfHeightScale() =>
        WIDTH_OF_HEIGHT_SCALE == -1 ? WIDTH_OF_HEIGHT_SCALE = Screen.Width * 100 / Screen.Height : WIDTH_OF_HEIGHT_SCALE;

    /// <summary>The device's first IPv4 address; null without one, and on a joined server, since it names a place in the player's own network.</summary>
    public static string? GetUserIP()
    {
        if (Web.Only is not null) return null;
        try
        {
            return Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).FirstOrDefault()?.ToString();
        }
        catch (SocketException)
        {
            return null;
        }
    }

    static void StoreSound(string key, float value)
    {
        Settings.Set(key, value);
        Settings.Save();
        ResetSound();
    }

    int CountLogin()
    {
        var today = DateOnly.FromDateTime(Device.Now).DayNumber;
        var count = Settings.Int("todayLoginData" + userId) == today ? Settings.Int("todayLoginCount" + userId) + 1 : 1;
        Settings.Set("todayLoginData" + userId, today);
        Settings.Set("todayLoginCount" + userId, count);
        return count;
    }
}
