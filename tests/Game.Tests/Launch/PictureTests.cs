namespace Keepfall.Game.Tests;

/// <summary>Pictures and other files from web addresses.</summary>
public sealed class PictureTests : LaunchTest
{
    /// <summary>One red pixel.</summary>
    static readonly byte[] picture =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==");

    readonly LocalServer.LocalPeers peers;

    public PictureTests()
    {
        peers = new(new(Folder, "key"));
        Store(picture);
    }

    public override void Dispose()
    {
        peers.Dispose();
        base.Dispose();
    }

    string Address => peers.StoreAddress + "/banner.png";

    [Theory]
    [InlineData("/banner.png", true)]
    [InlineData("/missing.png", false)]
    public void A_promotion_shows_its_text_until_its_picture_is_there(string file, bool arrives)
    {
        GameTables.Load();
        GamePara.activityDataDictionary[900] = new(new() { ["huodongid"] = 900, ["picture"] = peers.StoreAddress + file });
        var home = new SceneObject("promotion", new UiRect());
        var panel = home.Add(
            new CoinPanel { image = home.Add<Image>(), skipBT = home.Add<Button>(), itemDescribe = new SceneObject("text", new UiRect()).Add<Text>() });
        panel.Load(900);
        Assert.True(panel.itemDescribe.Object.Active);
        var same = ZResTool.GetSpriteByURL(peers.StoreAddress + file, false);
        Until(() => same.complate);
        World.RunFor(.1);
        Assert.Equal((arrives, !arrives), (panel.image.Sprite is not null, panel.itemDescribe.Object.Active));
    }

    [Fact]
    public void A_picture_is_downloaded_once_and_kept()
    {
        var (first, second) = (ZResTool.GetSpriteByURL(Address, false), ZResTool.GetSpriteByURL(Address, false));
        Until(() => first.complate && second.complate);
        Assert.Equal((0, 1), (first.code, ((Sprite)first.data!).Width));
        Assert.Same(first.data, second.data);

        // The next start needs no server.
        World.Reset();
        Launch();
        peers.Dispose();
        Assert.Equal(0, Load(Address).code);
        VLaunch.ClearCacheImage();
        var gone = Load(Address);
        Assert.Equal((1, "[HEAD]"), (gone.code, ((string)gone.data!)[..6]));
        Assert.Empty(Directory.GetFiles(Path.Combine(Files.Data, "WWWLoad", "TempImage")));
    }

    [Fact]
    public void A_picture_whose_folder_was_deleted_is_downloaded_again()
    {
        var folder = Path.Combine(Files.Data, "WWWLoad");
        Assert.Equal(0, Load(Address).code);
        Directory.Delete(folder, recursive: true);
        World.Reset();
        Launch();
        Assert.Equal(0, Load(Address).code);
        Directory.Delete(folder, recursive: true);
        VLaunch.ClearCacheImage();
        Assert.Equal(0, Load(Address).code);
    }

    [Fact]
    public void What_is_no_picture_is_refused_and_tried_again()
    {
        Store("<html>"u8.ToArray());
        Assert.Equal(1, Load(Address).code);
        Store(picture);
        Assert.Equal(0, Load(Address).code);
    }

    [Fact]
    public void Pictures_that_closed_with_their_screen_leave_room_for_others()
    {
        foreach (var number in Enumerable.Range(0, 9)) ZResTool.GetSpriteByURL($"{Address}?{number}", false);
        VLaunch.instance!.StopRoutines();
        Assert.Equal(0, Load(Address + "?0").code);
    }

    [Fact]
    public void Files_are_kept_until_the_server_has_others()
    {
        Store("one"u8.ToArray());
        var (first, second) = (AssetLoadManager.Instance.LoadFile<string>(Address), AssetLoadManager.Instance.LoadFile<string>(Address));
        Until(() => first.isDone && second.isDone);
        Assert.Equal(("one", "one"), (first.data, second.data));

        Store("two"u8.ToArray());
        World.Reset();
        var next = AssetLoadManager.Instance.LoadFile<string>(Address, minutes: -1);
        Until(() => next.isDone);
        Assert.Equal("two", next.data);
        var local = AssetLoadManager.Instance.LoadFile<string>(Path.Combine(Folder, "store", "banner.png"), minutes: -1);
        Until(() => local.isDone);
        Assert.Equal("two", local.data);
        AssetLoadManager.Instance.CheckTimeOver();
        var broken = AssetLoadManager.Instance.LoadFile<Texture>(Address);
        Until(() => broken.isDone);
        Assert.Equal(1, broken.code);
        Assert.Empty(Directory.GetFiles(Path.Combine(Files.Data, "LoadCache", "default")));
    }

    void Store(byte[] bytes) => Files.Keep(Path.Combine(Folder, "store", "banner.png"), bytes);

    QelRequest Load(string url)
    {
        var request = ZResTool.GetSpriteByURL(url, false);
        Until(() => request.complate);
        return request;
    }
}
