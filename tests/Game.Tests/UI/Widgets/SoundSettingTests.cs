/*
 * Checks that the sound panel shows the stored music volume and switch, and that changes reach
 * ZUserData at once.
 */
namespace Keepfall.Game.Tests;

public sealed class SoundSettingTests : WidgetPageTest
{
    [Fact]
    public void Volumes_and_switches_count_at_once()
    {
        // Set before the page opens, so the slider can have it only from ZUserData.
        ZUserData.MusicValue = .25f;
        var panel = Open("sound-settings").FindBelow<SoundPanel>()!;
        var music = panel.item_music;
        Assert.Equal((.25f, true), (music.volumeSlider.Value, music.clickCheckBtn.On));

        var released = 0;
        music.volumeSlider.EndDrag += () => released++;
        Hand.Drag(music.volumeSlider.Handle!.Object, new(60, 0));
        // Hand.Drag leaves the finger down: the value is already stored while EndDrag hasn't been
        // raised.
        Assert.Equal((music.volumeSlider.Value, 0), (ZUserData.MusicValue, released));
        Assert.True(ZUserData.MusicValue > .4f);
        Hand.Release();
        Assert.Equal(1, released);

        Hand.Click(music.clickCheckBtn.Object);
        Assert.False(ZUserData.Music);
        panel.Load();
        Assert.False(music.clickCheckBtn.On);
    }
}
