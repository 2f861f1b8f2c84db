/*
 * Keeps three switches and three volumes in Settings under keys without a user id, so they belong
 * to the device and not to the account. The setters go through StoreSound; a switch is written as
 * 1 or 0, and one that was never stored counts as on.
 */
namespace Keepfall.Game;

/// <summary>What the player wants to hear, and how loud. It is stored on the device.</summary>
public sealed partial class ZUserData
{
    public static bool Music
    {
        get => Settings.Int("music", 1) == 1;
        set => StoreSound("music", value ? 1 : 0);
    }

    public static bool Sound
    {
        get => Settings.Int("sound", 1) == 1;
        set => StoreSound("sound", value ? 1 : 0);
    }

    /// <summary>The voices of heroes.</summary>
    public static bool Hero
    {
        get => Settings.Int("hero", 1) == 1;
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

    /// <summary>
    /// Each assignment saves and calls ZSoundTool.Init, even if the value is unchanged, so a slider
    /// bound to a volume does both at every step. Init comes last, when the new value is already
    /// stored.
    /// </summary>
    static void StoreSound(string key, float value)
    {
        Settings.Set(key, value);
        Settings.Save();
        ZSoundTool.Init();
    }
}
