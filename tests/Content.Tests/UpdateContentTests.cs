/*
 * Draws small pictures into a content folder, builds them into bundles and publishes those, then
 * compares the versions listed in ab_version.txt. The first folder of a picture's path decides its
 * bundle. Publishing again and again into one folder matters here, because a bundle's version
 * depends on what was published before. The remaining tests cover the lock beside the output and
 * the add_ab folder, whose pictures end up in other bundles.
 */
using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

/// <summary>How changed content reaches players who have the game already.</summary>
public sealed class UpdateContentTests : IDisposable
{
    readonly ContentFolder content = new();

    string Published => Path.Combine(content.Output, "..", "published");

    public void Dispose() => content.Dispose();

    [Fact]
    public void What_changed_is_offered_as_the_next_version()
    {
        // The number after the program's 1.2 is shared by the bundles: a changed ui takes 1.2.2,
        // and a new dialog then takes 1.2.3 and not 1.2.1. Unchanged bundles keep theirs.
        Draw("ui/kit/a.svg", "coin", 10);
        Draw("fightmap/meadow/a.svg", "tree", 10);
        Assert.Equal("fightmap,1.2.1|ui,1.2.1", Publish());
        Assert.Equal("fightmap,1.2.1|ui,1.2.1", Publish());
        Draw("ui/kit/a.svg", "coin", 20);
        Assert.Equal("fightmap,1.2.1|ui,1.2.2", Publish());
        Draw("dialog/dialog/a.svg", "frame", 10);
        Assert.Equal("dialog,1.2.3|fightmap,1.2.1|ui,1.2.2", Publish());

        // With damaged notes no version is given out twice.
        File.WriteAllText(Path.Combine(Published, "bundles.json"), "{\"ui\":{\"Vers");
        Assert.Equal("dialog,1.2.4|fightmap,1.2.4|ui,1.2.4", Publish());

        // A new program's bundles need not be those of this one.
        Assert.Equal("dialog,1.3.1|fightmap,1.3.1|ui,1.3.1", Publish("1.3.0"));
    }

    [Fact]
    public async Task Publishing_waits_while_another_program_builds()
    {
        Draw("ui/kit/a.svg", "coin", 10);
        Publish();
        Task publishing;
        using (File.Open(content.Output + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
        {
            publishing = Task.Run(() => PublishChanges("1.2.0"), TestContext.Current.CancellationToken);
            // The wait gives a publisher that ignores the lock time to finish and so fail the
            // test. Awaiting it after the release also brings out its exceptions.
            await Task.Delay(300, TestContext.Current.CancellationToken);
            Assert.False(publishing.IsCompleted);
        }
        await publishing;
    }

    [Fact]
    public void The_overlay_adds_to_other_bundles_and_replaces_what_they_have()
    {
        Draw("ui/kit/a.svg", "coin", 10);
        Draw("ui/kit/b.svg", "gem", 10);
        Draw("add_ab/ui/kit/a.svg", "coin", 30);
        Draw("add_ab/ui/kit/b.svg", "key", 30);
        Assert.Empty(content.Build());
        Assets.OpenAll(content.Output);
        // The sizes tell the sources apart: coin is replaced, gem is kept, and key is new.
        Assert.Equal([30, 10, 30], new[] { "coin", "gem", "key" }.Select(name => Assets.Load<Sprite>("ui", "kit", name).Size.X));
        Assert.Null(Assets.Load<Sprite>("ui", "other", "coin", canNull: true));
    }

    void Draw(string path, string name, int size) =>
        content.WriteSvg(path, $"<g id=\"{name}\" data-box=\"0 0 {size} {size}\"><rect width=\"{size}\" height=\"{size}\"/></g>");

    string Publish(string program = "1.2.0")
    {
        Assert.Empty(content.Build());
        PublishChanges(program);
        // The last part of each entry is cut off, and sorting makes the comparison independent of
        // the order in the file.
        return string.Join('|', File.ReadAllText(Path.Combine(Published, "ab_version.txt")).Split('|')
            .Select(entry => entry[..entry.LastIndexOf(',')]).Order());
    }

    void PublishChanges(string program) => Publisher.PublishChanges(content.Output, Published, program);
}
