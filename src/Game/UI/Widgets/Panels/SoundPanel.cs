/*
 * Hands each of three channel rows its stored switch and volume from ZUserData, with callbacks
 * that write changes straight back, so Close has nothing to save.
 */
namespace Keepfall.Game;

/// <summary>The settings page for voices, music and sounds. Changes apply at once.</summary>
public sealed class SoundPanel : Component
{
    public SoundItem item_hero = null!, item_music = null!, item_sound = null!;

    public void Load()
    {
        item_hero.Load(ZUserData.Hero, ZUserData.HeroValue, static on => ZUserData.Hero = on, static value => ZUserData.HeroValue = value);
        item_music.Load(ZUserData.Music, ZUserData.MusicValue, static on => ZUserData.Music = on, static value => ZUserData.MusicValue = value);
        item_sound.Load(ZUserData.Sound, ZUserData.SoundValue, static on => ZUserData.Sound = on, static value => ZUserData.SoundValue = value);
        Object.Active = true;
    }

    /// <summary>
    /// Only deactivates the object, so a later Load can refill the rows and show it again.
    /// </summary>
    public void Close() => Object.Active = false;
}
