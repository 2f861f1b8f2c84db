using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

/// <summary>What is stored on the device instead of the server, and what the device itself is like.</summary>
public sealed partial class ZUserData
{
    static int WIDTH_OF_HEIGHT_SCALE = -1;

    int? todayLoginCount;

    /// <summary>The platform layer clears these to silence the game, as during an advert.</summary>
    [KeptAtLogout] public bool sdkMusic = true, sdkSound = true, sdkHero = true;

    static ZUserData() => World.OnReset(static () => WIDTH_OF_HEIGHT_SCALE = -1);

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

    /// <summary>When this player was last shown the activity notice.</summary>
    public int ActivityLocalTipTime
    {
        get => Settings.Int("activity" + userId);
        set => Settings.Set("activity" + userId, value);
    }

    /// <summary>Not 0 once this player has seen the effect of a new skill slot.</summary>
    public int IsPlaySlotEff
    {
        get => Settings.Int("playeff" + userId);
        set
        {
            Settings.Set("playeff" + userId, value);
            Settings.Save();
        }
    }

    /// <summary>1 for the day's first login. The first read after a login counts it.</summary>
    public int TodayLoginCount => todayLoginCount ??= CountLogin();

    /// <summary>Starts or stops the music as its switches say.</summary>
    public static void ResetSound() => ZSoundTool.Init();

    /// <summary>The screen's width in percent of its height, as it was at the first call.</summary>
    public static int GetWidthOfHeightScale() =>
        WIDTH_OF_HEIGHT_SCALE == -1 ? WIDTH_OF_HEIGHT_SCALE = Screen.Width * 100 / Screen.Height : WIDTH_OF_HEIGHT_SCALE;

    /// <summary>The device's first IPv4 address; null without one.</summary>
    public static string? GetUserIP()
    {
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
        var today = DateTime.Now.Day;
        var count = Settings.Int("todayLoginData" + userId) == today ? Settings.Int("todayLoginCount" + userId) + 1 : 1;
        Settings.Set("todayLoginData" + userId, today);
        Settings.Set("todayLoginCount" + userId, count);
        return count;
    }
}
