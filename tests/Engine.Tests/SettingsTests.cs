
/*
 * Runs the static Settings store against a real file in a temporary folder: what outlives a save,
 * how a damaged file is replaced, and which values stay out of it. xUnit builds a new instance for
 * each test, so each gets its own folder. The store is shared static state, so Dispose closes it
 * before the folder goes.
 */
namespace Keepfall.Engine.Tests;

public class SettingsTests : WorldTest
{
    readonly string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}", "settings.json");

    public override void Dispose()
    {
        Settings.Close();
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Values_outlive_the_program_and_a_damaged_file_is_set_aside()
    {
        Settings.Open(file);
        Settings.Set("音量", .35f);
        Settings.Set("a b/c", 7);
        Settings.Save();
        Settings.Open(file);
        Assert.Equal(.35f, Settings.Float("音量"));
        Assert.Equal(7, Settings.Int("a b/c"));
        Assert.Equal(3, Settings.Int("missing", 3));

        // As some editors save it, with a mark in front.
        File.WriteAllText(file, """{"server":"own","typed":5,"odd":[null]}""", System.Text.Encoding.UTF8);
        Settings.Open(file);
        Assert.Equal(("own", 5), (Settings.Text("server"), Settings.Int("typed")));

        File.WriteAllText(file, "{ half");
        Settings.Open(file);
        // The hand-written text before this had no such key, so the 7 must come from a copy kept
        // elsewhere than in settings.json.
        Assert.Equal(7, Settings.Int("a b/c"));
        Assert.Equal("{ half", File.ReadAllText(file + ".damaged"));
        Assert.Contains(PlayerFolder.Notices, notice => notice.Contains("settings.json.damaged"));
    }

    [Fact]
    public void A_program_that_changed_nothing_writes_nothing()
    {
        Settings.Open(file);
        // Written after Open, so the store doesn't know of it; a Save that wrote regardless would
        // wipe it out.
        Files.Keep(file, """{"volume":"3"}"""u8.ToArray());
        Settings.Save();
        Settings.Open(file);
        Assert.Equal(3, Settings.Int("volume"));
    }

    [Fact]
    public void What_belongs_to_the_installation_stays_when_all_is_deleted_and_is_never_stored()
    {
        Settings.Open(file);
        Settings.Give("server", "own");
        Settings.Set("server", "another");
        Assert.Equal("another", Settings.Text("server"));
        // Removes only what Set laid over the given value, so "own" shows through again.
        Settings.DeleteAll();
        Settings.Save();
        Assert.Equal(("own", "{}"), (Settings.Text("server"), File.ReadAllText(file)));
    }
}
