/*
 * Builds small content folders and checks what is made again, which mistakes are reported and how
 * loading fails. A folder at the top of the content becomes one output file of the same name, and
 * the log gets a line for each bundle built, so the log shows what was left alone. Build clears
 * that log on each call. Dispose closes the bundles before their temporary folder is deleted.
 */
using System.Runtime.ExceptionServices;
using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

public sealed class ContentBuildTests : IDisposable
{
    const string Group = "<g id=\"a\" data-box=\"0 0 9 9\"/>";
    readonly ContentFolder content = new();

    public void Dispose()
    {
        Assets.CloseAll();
        content.Dispose();
    }

    [Fact]
    public void Only_bundles_with_changed_files_are_built_again()
    {
        content.WriteSvg("one/ui/a.svg", Group);
        var second = content.WriteSvg("two/ui/a.svg", Group);
        content.Build();
        Assert.Equal(2, content.Log.Count);

        content.Build();
        Assert.Empty(content.Log);

        content.WriteSvg("two/ui/a.svg", Group.Replace("\"a\"", "\"b\""));
        content.Build();
        Assert.StartsWith("two: ", Assert.Single(content.Log));

        // Two steps up from two/ui/a.svg is the folder two itself; once it is gone, the next build
        // must remove its bundle too.
        Directory.Delete(Path.GetDirectoryName(Path.GetDirectoryName(second)!)!, recursive: true);
        content.Build();
        Assert.Equal(["one"], Directory.GetFiles(content.Output).Select(Path.GetFileName));
    }

    [Fact]
    public void A_bundle_with_mistakes_stays_as_it_was_and_the_others_are_built()
    {
        content.WriteSvg("one/ui/a.svg", Group);
        content.Build();
        content.WriteSvg("one/ui/a.svg", "<g/>");
        content.Write("one/ui/notes.xyz", "");
        content.Write("one/stray.svg", "<svg/>");
        content.WriteSvg("two/ui/a.svg", Group);

        // All three mistakes of the one bundle are reported together: the bare group, the unknown
        // file type and the drawing outside a folder. The earlier bundle stays loadable.
        Assert.Equal(3, content.Build().Count);
        Assets.OpenAll(content.Output);
        Assert.NotNull(Assets.Load<Sprite>("one", "ui", "a"));
        Assert.NotNull(Assets.Load<Sprite>("two", "ui", "a"));
    }

    [Fact]
    public void A_file_that_changes_after_its_bundle_was_built_is_seen_by_the_next_build()
    {
        content.WriteSvg("one/ui/a.svg", Group);
        // The file is spoilt right after its bundle was made. A build that noted file states only
        // at its end would take the spoilt text as built, and the next one would report nothing.
        content.Build(() => content.WriteSvg("one/ui/a.svg", "<g/>"));
        Assert.Single(content.Build());
    }

    [Fact]
    public void A_file_that_is_mended_while_it_is_read_leaves_no_mistake()
    {
        content.WriteSvg("one/ui/a.svg", "<g/>");
        // This event is raised at the throw, before any catch block runs, so the file is mended
        // while the build is still dealing with the mistake. It covers the whole process, so the
        // handler must be taken off again.
        AppDomain.CurrentDomain.FirstChanceException += Mend;
        try
        {
            Assert.Empty(content.Build());
        }
        finally
        {
            AppDomain.CurrentDomain.FirstChanceException -= Mend;
        }

        void Mend(object? sender, FirstChanceExceptionEventArgs e)
        {
            if (e.Exception is ContentException) content.WriteSvg("one/ui/a.svg", Group);
        }
    }

    [Fact]
    public void A_missing_asset_is_an_error_that_says_what_is_missing_unless_it_may_be()
    {
        content.WriteSvg("art/ui/a.svg", Group);
        content.Build();
        Assets.OpenAll(content.Output);

        // Each row gets one step of the path wrong, and the message must name that step.
        foreach (var (bundle, folder, name, why) in new[] { ("art", "ui", "b", "no such asset"), ("art", "uis", "a", "no folder uis"),
            ("arts", "ui", "a", "bundle arts is not open") })
        {
            Assert.Null(Assets.Load<Sprite>(bundle, folder, name, canNull: true));
            var error = Assert.Throws<AssetException>(() => Assets.Load<Sprite>(bundle, folder, name));
            Assert.StartsWith($"{bundle}/{folder}/{name}: ", error.Message);
            Assert.Contains(why, error.Message);
        }
        Assert.Null(Assets.Load<Sprite>("art", "ui", "", canNull: true));
        // An asset of another type is not treated as missing: the message says what type it really
        // has.
        Assert.Contains("art/ui/a is a Sprite", Assert.Throws<AssetException>(() => Assets.Load<SoundClip>("art", "ui", "a")).Message);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(100)]
    [InlineData(5000)]
    public void A_broken_bundle_is_named(int length)
    {
        content.WriteSvg("art/ui/a.svg", Group);
        content.Build();
        var path = Path.Combine(content.Output, "art");
        // Lengths under 1000 keep that many leading bytes of the real bundle, so 0 leaves an empty
        // file; 5000 replaces it with zeros only. The real bundle must have at least 100 bytes for
        // the cut to work.
        File.WriteAllBytes(path, length < 1000 ? File.ReadAllBytes(path)[..length] : new byte[length]);
        Assert.Contains(path, Assert.Throws<AssetException>(() => Assets.Open(path)).Message);

        // The sources are unchanged, yet the build must notice the damaged output and make it
        // again.
        content.Build();
        Assert.NotNull(Assets.Open(path).Load<Sprite>("ui", "a"));
    }
}
