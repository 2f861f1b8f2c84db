/*
 * Runs the client's start against a local content server and checks what it asks, fetches and
 * refuses. Offer publishes bundles with the list of their versions, Start builds a new world and
 * opens the login screen, Answer checks and confirms one dialog, and Finish waits for the end with
 * no dialog left. Each question must be answered before Finish, which fails on an open one.
 * Downloaded bundles stay on disk across Start, so a second start meets what the first one left.
 */
using System.Globalization;
using System.Text;
using Keepfall.ContentBuilder;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The start as players have it: from the login screen's appearance until the game can be entered.</summary>
public sealed class UpdateTests : LaunchTest
{
    readonly LocalPeers peers;
    /// <summary>
    /// Files.Program is static. This keeps its value from before the constructor changes it, for
    /// Dispose to put back.
    /// </summary>
    readonly string program = Files.Program;

    public UpdateTests()
    {
        // Comes before Files.Program is pointed at the test's own folder, where no game files lie.
        GameTables.Open();
        Files.Program = Path.Combine(Folder, "program");
        peers = new LocalPeers(new LocalPeersOptions(Folder, "key", Path.Combine(Folder, "published"), Path.Combine(Folder, "bundles")));
        // The start fetches feffects for its newer version and leaves ui alone, since 0.9 is older
        // than what the game has.
        Offer(("feffects", "9.0.1", "fire"), ("ui", "0.9", "an older one"));
    }

    public override void Dispose()
    {
        Files.Program = program;
        peers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Only_what_is_new_is_downloaded()
    {
        Start();
        Answer("检测到版本更新，是否下载资源包", "下载");
        Finish();
        Assert.Equal("fire", Downloaded("feffects"));
        Assert.Null(Downloaded("ui"));
        // The flag is false for the bundle that was downloaded and true for the one that was left
        // as it came.
        Assert.Equal((false, true), (ZAssetBundle.IN_STREAMING["feffects"], ZAssetBundle.IN_STREAMING["ui"]));

        // Nobody is asked anything, and nothing is fetched.
        File.Delete(Path.Combine(peers.Options.Bundles, "feffects"));
        // The server no longer has the file, so an attempt to fetch it would end in a dialog, and
        // Finish accepts none.
        Start();
        Finish();

        Offer(("feffects", "9.0.1", "fire"), ("fsounds", "9.0.2", "bang"));
        Start();
        Answer("检测到版本更新，是否下载资源包", "下载");
        Finish();
        Assert.Equal(("fire", "bang"), (Downloaded("feffects"), Downloaded("fsounds")));
    }

    [Fact]
    public void A_newer_version_of_the_same_bytes_is_no_update()
    {
        // The program's copy has the same bytes as the offered one, so its hash equals the one in
        // the version list. That match outweighs the higher version 9.0.1, and no question may
        // appear.
        WriteBundle(Path.Combine(Files.Program, "feffects"), "fire");
        Start();
        Finish();
        Assert.True(ZAssetBundle.IN_STREAMING["feffects"]);
        Assert.Null(Downloaded("feffects"));
    }

    /// <summary>A byte of the table's length, of the table, and of an asset.</summary>
    [Theory]
    [InlineData(AssetBundle.HeaderLength - 1)]
    [InlineData(AssetBundle.HeaderLength)]
    [InlineData(-1)]
    public void A_download_that_was_damaged_since_is_fetched_again(int place)
    {
        Update();
        var path = ZAssetBundle.GetAssetBundlePath() + "feffects";
        var bytes = File.ReadAllBytes(path);
        // A negative place means the last byte, as an attribute can't carry an index from the end.
        bytes[place < 0 ? ^1 : place] = 0xFF;
        File.WriteAllBytes(path, bytes);
        // The published version hasn't changed, so the question only comes back because the damage
        // was noticed.
        Update();
        Assert.Equal("fire", Downloaded("feffects"));
    }

    [Fact]
    public void What_is_no_bundle_replaces_none()
    {
        Update();
        File.WriteAllText(Path.Combine(peers.Options.Bundles, "feffects"), "<html>Sign in</html>");
        // Written by hand with two fields: without a hash in the entry, only the content itself
        // can give the page away. The higher version makes the client try it.
        File.WriteAllText(Path.Combine(peers.Options.Published, "ab_version.txt"), "feffects,9.0.2");
        Start();
        Answer("检测到版本更新，是否下载资源包", "下载");
        Answer("下载失败,请稍后重试\n文件校验失败", "重试");
        // Both the old file and its noted version must survive. Were 9.0.2 noted, the next start
        // would take the old bytes for the new version.
        Assert.Equal(("fire", "9.0.1"), (Downloaded("feffects"), Settings.Text("feffects")));
    }

    [Fact]
    public void A_player_without_a_server_reads_why_and_can_try_again()
    {
        // The first request gets the error 500 and later ones get a page that is no version list,
        // so each attempt leads to its own message.
        using (var nonsense = new ScriptedWeb("HTTP/1.1 500 Oops\r\nContent-Length: 0\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Length: 13\r\n\r\n<html></html>"))
        {
            Start(nonsense.Address);
            Answer("读取热更信息失败\n请检查自身网络", "重试");
            Until(() => Dialog is not null, "the second dialog");
            // The address changes while the second dialog is open, so the retry it offers goes to
            // the real content server.
            OVD_DateBase.CDN_PATH = peers.ContentAddress;
            Answer("读取热更信息失败\n服务器返回的内容无法识别", "重试");
        }
        File.Delete(Path.Combine(peers.Options.Bundles, "feffects"));
        Answer("检测到版本更新，是否下载资源包", "下载");
        // The download must have failed before the bundle is offered again, or there would be no
        // NotFound to read.
        Until(() => Dialog is not null, "the third dialog");
        Offer(("feffects", "9.0.1", "fire"));
        Answer("下载失败,请稍后重试\n网络错误:NotFound", "重试");
        Finish();
        Assert.Equal("fire", Downloaded("feffects"));
    }

    [Fact]
    public void A_program_that_is_too_old_goes_no_further()
    {
        using var server = new ScriptedWeb(Json("""{"正式服":{"forced_update":{"default":"99.0"},"forced_url":{"default":{"23":"no page"}}}}"""));
        OVD_DateBase.CDN_PATH = server.Address;
        UiContent.CreateManager();
        new SceneObject("login").Add<MainServer>();
        // Only the version check runs here, not the whole start. The demanded 99.0 is above the
        // program's version, so confirming quits the game and iscomplete stays 0.
        Launcher.StartRoutine(Launcher.IsCanUpData());
        Answer("客户端版本过低，请前往更新", "确认");
        Assert.True(App.Quitting);
        Assert.Equal(0, Launcher.iscomplete);
    }

    /// <summary>A fight that comes first still needs the definitions that this start has.</summary>
    [Fact]
    public void Tables_that_come_while_the_game_runs_wait_for_the_next_login()
    {
        using var server = new ScriptedWeb(Json("""{"正式服":{"forced_update":{"default":""},"config_version":{"default":"99.0"},"configpara_version":{"default":""},"ab_version":{"default":""}}}"""));
        OVD_DateBase.CDN_PATH = server.Address;
        UiContent.CreateManager();
        new SceneObject("login").Add<MainServer>();
        var check = Launcher.StartRoutine(Launcher.CheckConfigTask());
        Until(() => !check.Running, "the answer");
        // The news waits until nothing else is open.
        World.RunFor(.5);
        // The check has ended and the dialog may be open, but the new tables don't count until the
        // player confirms.
        Assert.False(ConfigFile.configUpdated);
        Answer("检测到有新的配置文件,请重新登录游戏", "确认");
        Assert.True(ConfigFile.configUpdated);
    }

    /// <summary>Rows of id, role, last login, when it opened, and players.</summary>
    [Theory]
    [InlineData("3 1 100 2026-01-01 5|5 1 200 2026-02-01 5|6 0 0 2026-01-01 5", 5)]
    [InlineData("1 0 0 2025-01-01 1200|2 0 0 2025-02-01 300|3 0 0 2025-03-01 500|4 0 0 2999-01-01 0", 2)]
    [InlineData("1 0 0 2025-01-01 1200|2 0 0 2025-02-01 1300", 2)]
    [InlineData("4 0 0 2999-01-01 0", null)]
    public void The_server_where_the_player_was_last_is_offered_else_an_open_one_with_room(string rows, int? chosen)
    {
        // In the second case server 1 is passed over with 1200 players and 4 doesn't open until
        // 2999, so 2 with 300 wins over 3 with 500. In the third both are that full, and 2, which
        // opened later, is taken. A server that isn't open is not chosen even when it is the only
        // one, which gives null.
        var servers = rows.Split('|').Select(row => row.Split(' ')).Select(row => new System.Collections.Hashtable
        {
            ["id"] = row[0], ["roleid"] = row[1], ["lasttime"] = row[2], ["open_time"] = row[3], ["role_count"] = row[4],
        });
        Assert.Equal(chosen, VLaunch.ChooseServer(servers)?.GetVal("id", 0));
    }

    [Fact]
    public void Dates_of_servers_are_the_same_in_every_country()
    {
        var culture = CultureInfo.CurrentCulture;
        // Thai culture counts years in the Buddhist calendar, where 2500 is 1957 of the Gregorian
        // one. A parser that follows the culture would give that year.
        CultureInfo.CurrentCulture = new CultureInfo("th");
        Assert.Equal(2500, ServerItem.TimeOf(new() { ["open_time"] = "2500-01-01" }, "open_time").Year);
        CultureInfo.CurrentCulture = culture;
    }

    static ZGameDialog? Dialog => World.Find<ZGameDialog>();

    /// <summary>
    /// The length counts bytes, not characters: 正式服 is three characters but nine bytes, and a
    /// shorter length would cut the JSON off.
    /// </summary>
    static string Json(string text) => $"HTTP/1.1 200 OK\r\nContent-Length: {Encoding.UTF8.GetByteCount(text)}\r\n\r\n{text}";

    static string? Downloaded(string name)
    {
        if (!File.Exists(ZAssetBundle.GetAssetBundlePath() + name)) return null;
        // Closed again at once, so that a later update can replace the file.
        using var bundle = new AssetBundle(ZAssetBundle.GetAssetBundlePath() + name);
        return Encoding.UTF8.GetString(bundle.Load<DataFile>("folder", "text")!.Bytes.Span);
    }

    /// <summary>Gives the content server bundles, each with its version.</summary>
    void Offer(params (string Name, string Version, string Content)[] bundles)
    {
        Directory.CreateDirectory(peers.Options.Bundles);
        Directory.CreateDirectory(peers.Options.Published);
        foreach (var (name, _, content) in bundles) WriteBundle(Path.Combine(peers.Options.Bundles, name), content);
        // The hash is taken from the written file, so the bundles must be written first. An entry
        // reads name,version,hash, and a bar parts it from the next.
        var entries = bundles.Select(bundle => $"{bundle.Name},{bundle.Version},{ZAssetBundle.HashOf(Path.Combine(peers.Options.Bundles, bundle.Name))}");
        File.WriteAllText(Path.Combine(peers.Options.Published, "ab_version.txt"), string.Join('|', entries));
    }

    /// <summary>
    /// Name, folder and fingerprint are fixed, so equal content gives equal bytes, on which the
    /// test of an unchanged bundle relies.
    /// </summary>
    static void WriteBundle(string path, string content) => BundleWriter.Write(
        path, new byte[AssetBundle.FingerprintLength], [new(AssetKind.Data, "folder", "text", Encoding.UTF8.GetBytes(content), null!, 0)]);

    /// <summary>
    /// Holds only while an update is due; without the question, Answer would wait in vain.
    /// </summary>
    void Update()
    {
        Start();
        Answer("检测到版本更新，是否下载资源包", "下载");
        Finish();
    }

    void Start(string? server = null)
    {
        // Clears the world as if the game had been closed, while files on disk remain.
        World.Reset();
        OVD_DateBase.CDN_PATH = server ?? peers.ContentAddress;
        UiContent.CreateManager();
        Launch();
        var home = Launcher.Object;
        home.Add<OVD_DateBase>();
        home.Add<ZAssetBundle>();
        home.Add<VServer>().mainServer = home.Add<MainServer>();
        Settings.Set("server_key", peers.Options.Key);
        ZUITool.instance!.OpenWidget<LoginWidget>();
        LoginWidget.instance!.ShowEnterText();
    }

    void Answer(string question, string yes)
    {
        Until(() =>
        {
            // A notice that is open is removed at each step, so that it can't keep the awaited
            // dialog from coming.
            World.Find<NoticeDialog>()?.Object.Destroy();
            return Dialog is not null;
        }, question);
        Assert.Equal((question, yes), (Dialog!.contextText.Text, Dialog.confirmButText.Text));
        Dialog.OnClickAffirmBtn();
        // Gives the confirmed dialog time to go, or the next wait for a dialog would find this
        // one.
        World.RunFor(.25);
    }

    void Finish()
    {
        // Stops at a dialog too, so an unexpected question fails at once and the comparison shows
        // its text.
        Until(() => Launcher.iscomplete == 1 || Dialog is not null, "the end of the start");
        Assert.Equal("", Dialog?.contextText.Text ?? "");
    }
}
