using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

public sealed class LaunchServiceTests : LaunchTest
{
    readonly string program = Files.Program;

    public override void Dispose()
    {
        Files.Program = program;
        ZAssetBundle.IN_STREAMING.Clear();
        base.Dispose();
    }

    [Fact]
    public void In_place_of_a_broken_download_the_programs_own_copy_serves()
    {
        Assert.Empty(ProjectContent.Open("feffects"));
        Files.Program = Path.Combine(Folder, "program");
        Files.Keep(Path.Combine(Files.Program, "feffects"), File.ReadAllBytes(Path.Combine(ProjectContent.Bundles, "feffects")));
        var path = ZAssetBundle.GetAssetBundlePath() + "feffects";
        Files.Keep(path, "no bundle"u8.ToArray());
        Settings.Set("feffects", "9.0");
        ZAssetBundle.IN_STREAMING["feffects"] = false;
        Assert.Equal("file://" + path, ZAssetBundle.GetPath("feffects", needFile: true));

        var bundles = Launcher.Object.Add<ZAssetBundle>();
        Assert.True(bundles.CreateABUrls().isDone);
        Assert.NotNull(bundles.GetAsset<Template>("feffects", "effects", "Explosion", canNull: false));
        Assert.Throws<AssetException>(() => bundles.GetAsset<Template>("feffects", "effects", "nothing", canNull: false));
        // The next start downloads it again.
        Assert.Equal("", Settings.Text("feffects"));
        Assert.Single(Errors);
    }

    [Fact]
    public void The_fonts_of_a_joined_server_are_not_read()
    {
        Files.Program = Folder;
        var bundle = Path.Combine(Folder, "_materials");
        Write(1, new Product(AssetKind.Font, "fonts", "harm", new byte[64], null!, 0));
        Web.Only = new("http://127.0.0.1");
        Launcher.Object.Add<ZAssetBundle>().CreateABUrls();
        Assert.NotNull(Assets.Find("_materials", "fonts", "harm"));
        Write(2);
        Assets.Open(bundle);

        void Write(byte build, params Product[] products) => BundleWriter.Write(bundle, [.. Enumerable.Repeat(build, AssetBundle.FingerprintLength)], products);
    }

    [Theory]
    [InlineData("R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7", false)]
    [InlineData("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==", true)]
    public void Of_pictures_from_a_server_only_common_kinds_are_read(string file, bool isRead) =>
        Assert.Equal(isRead, PictureFile.Read("picture", Convert.FromBase64String(file)) is not null);

    [Theory]
    [InlineData("llvmpipe (LLVM 15)", 16000, DeviceLevel.Low)]
    [InlineData("a card", 3501, DeviceLevel.Hight)]
    [InlineData("a card", 3500, DeviceLevel.Unknow)]
    [InlineData("a card", 2001, DeviceLevel.Middle)]
    [InlineData("a card", 1500, DeviceLevel.Low)]
    [InlineData("a card", 999, DeviceLevel.None)]
    public void A_device_shows_what_it_can(string card, int memory, DeviceLevel level)
    {
        UiContent.CreateManager();
        Assert.Equal(level, Assets.Load<DeviceInfoData>("ui", "launch", "deviceInfo").Level("X64", card, memory));
    }

    [Fact]
    public void Lines_of_other_threads_reach_the_console_with_the_next_frame()
    {
        List<string> lines = [];
        void Add(string text, string stack, LogKind kind) => lines.Add(text);
        DebugLogManager.logReceived += Add;
        Launcher.Object.Add<DebugLogManager>();
        var other = new Thread(() => Log.Info("there"));
        other.Start();
        other.Join();
        Log.Info("here");
        Assert.Equal(["here"], lines);
        World.RunFrame(.02);
        DebugLogManager.logReceived -= Add;
        Assert.Equal(["here", "there"], lines);
    }
}
