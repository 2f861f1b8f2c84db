/*
 * Exercises uploads and log lines from the client against the local server's store, and checks the
 * statuses, refusal texts and files that result. The constructor starts LocalPeers in the test's
 * folder and hands its settings to the client. Tests that upload call Enter first, which signs an
 * account in and gives ObjectStore that player's secret. AliLog and ObjectStore are static, so
 * what one step sets there holds for the next.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class StoreTests : LaunchTest
{
    readonly LocalPeers peers;

    public StoreTests()
    {
        // Shared is off because the log tests need it: with that option left alone the server
        // answers the log's address with 404, as the last test shows.
        peers = new LocalPeers(new LocalPeersOptions(Folder, "secret") { Shared = false, CollectReplays = "7,10001" });
        foreach (var (name, value) in peers.ClientSettings) Settings.Give(name, value);
        Settings.Give("log_address", peers.StoreAddress);
    }

    public override void Dispose()
    {
        // Init follows each change of the switch. Logging ends here before the server that takes
        // the lines is gone.
        AliLog.USE = false;
        AliLog.Init();
        peers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_player_adds_replays_to_a_folder_of_his_own()
    {
        var (_, ann) = Enter("ann");
        var (file, name) = (Path.Combine(Folder, "a replay"), $"UserReplay/本机{ann}/回放 1.save");
        // The file isn't written yet, so the answer names the missing path instead of a failed
        // upload.
        Assert.Equal("不存在的路径///" + file, DownLoad.OssUploadFile(name, file));
        File.WriteAllText(file, "fight");
        var now = Device.Now;
        // This device's clock is hours wrong.
        var elsewhere = TimeSpan.FromHours(TimeZoneInfo.Local.BaseUtcOffset > TimeSpan.Zero ? -5 : 5);
        // The false zone lies on the other side of UTC: a local offset of +1 gives -5, while zero
        // or -3 gives +5. It is thus at least five hours off wherever the test runs, and only the
        // server time set next can make the upload's time right.
        Device.Clock = new NoonClock(TimeZoneInfo.CreateCustomTimeZone("elsewhere", elsewhere, null, null));
        GamePara.SetServerTime(now);
        Assert.Equal("OK", DownLoad.OssUploadFile(name, file));
        var stored = Web.Get($"{peers.StoreAddress}/{name}", 5);
        Until(() => !stored.KeepWaiting);
        Assert.Equal("fight", stored.Text);

        // %2f is an encoded slash, so this asks for the file one level above the store. That file
        // exists, so 400 means the path was refused, not that nothing was found.
        var outside = Web.Get(peers.StoreAddress + "/..%2fa replay", 5);
        Until(() => !outside.KeepWaiting);
        Assert.Equal(400, outside.Status);
        // Dispose of the test disposes the peers again, so LocalPeers has to bear a second call.
        peers.Dispose();
        Assert.Equal("上传失败:无法连接服务器", DownLoad.OssUpload(name, [1]));
    }

    [Fact]
    public void Nobody_else_fills_the_store_or_overwrites_what_is_in_it()
    {
        var (session, ann) = Enter("ann");
        // What every joining client is told must not be enough.
        Assert.All([peers.Options.Key, ""], known =>
        {
            ObjectStore.LogIn(ann, known);
            Assert.StartsWith("上传失败:403", DownLoad.OssUpload($"UserReplay/{ann}/1.save", [1]));
        });
        // With the right secret back in place, the refusals below are due to the names alone.
        ObjectStore.LogIn(ann, peers.Server.Tickets.StoreSecret(ann));

        string[] strange = ["hotfix", $"UserReplay/1{ann}/1", $"UserReplay/{ann}/..", $"UserReplay/{ann}/{new string('长', 300)}", $"UserReplay/{ann}/a/b",
            $"UserReplay/{ann}/\n"];
        Assert.All(strange, name => Assert.StartsWith("上传失败:40", DownLoad.OssUpload(name, [1])));
        // Eight uploads make 64,000,000 bytes and the eighth still fits; the ninth would make
        // 72,000,000 and gets 507.
        var results = Enumerable.Range(0, 9).Select(number => DownLoad.OssUpload($"UserReplay/{ann}/{number}", new byte[8_000_000])).ToList();
        Assert.Equal(("OK", true), (results[7], results[8].StartsWith("上传失败:507", StringComparison.Ordinal)));
        session.Close();
        Assert.StartsWith("上传失败:403", DownLoad.OssUpload($"UserReplay/{ann}/1", [1]));
        var (_, bob) = Enter("bob");
        // Bob signs in just as ann did and names his own folder, yet is refused: a session and a
        // secret alone don't give the right to upload.
        Assert.StartsWith("上传失败:403", DownLoad.OssUpload($"UserReplay/{bob}/1", [1]));
    }

    [Fact]
    public void A_flood_of_log_lines_ends_at_a_limit()
    {
        var lines = Enumerable.Range(0, 250).Select(_ => Web.Get(peers.StoreAddress + "/logstores/vyr/track?Message=x", 20)).ToList();
        Until(() => !lines.Exists(line => line.KeepWaiting));
        // All 250 requests are under way together. At least 200 must pass, and at most 20 more.
        Assert.InRange(lines.Count(line => line.Status == 200), 200, 220);
    }

    [Fact]
    public void Lines_of_the_log_reach_the_log_service_while_it_is_switched_on()
    {
        Log.Info("too early");
        AliLog.USE = true;
        AliLog.Init();
        // A second Init must not make lines arrive twice; the exact comparison at the end would
        // show it.
        AliLog.Init();
        Log.Info("a=1&b\nc");
        var log = Path.Combine(Folder, "log.txt");
        // Waiting for the entry's closing characters, not just for the file, keeps a half-written
        // entry from being compared.
        Until(() => File.Exists(log) && File.ReadAllText(log).EndsWith("\r\n\n"));
        AliLog.USE = false;
        AliLog.Init();
        Log.Info("too late");
        Assert.Equal("Info  a=1&b\nc\r\n--------------------\r\n\n", File.ReadAllText(log));
    }

    [Fact]
    public void A_server_that_others_can_join_takes_no_lines_and_shows_none()
    {
        var folder = Path.Combine(Folder, "shared");
        Files.WriteWhole(Path.Combine(folder, "store", "log.txt"), static file => file.Write("of an earlier version"u8));
        using var shared = new LocalPeers(new LocalPeersOptions(folder, "secret"));
        foreach (var question in (string[])["/logstores/vyr/track?Message=x", "/log.txt"])
        {
            var answer = Web.Get(shared.StoreAddress + question, 5);
            Until(() => !answer.KeepWaiting);
            Assert.Equal(404, answer.Status);
        }
        // The old log was put inside the store's folder and nothing in the test moves it, so the
        // server's start must have brought it out to where it can't be fetched.
        Assert.Equal("of an earlier version", File.ReadAllText(Path.Combine(folder, "log.txt")));
    }

    (Session Session, int Id) Enter(string account)
    {
        var session = new Session(peers.Server, static _ => { });
        var id = peers.Server.Transact(realm =>
        {
            var player = realm.Accounts.LogIn(account, "secret");
            session.Enter(player);
            return player.Id;
        });
        peers.Server.Tickets.Issue(id, "token");
        // Uploads name no player themselves, so this login decides whose they are until the next
        // one replaces it.
        ObjectStore.LogIn(id, peers.Server.Tickets.StoreSecret(id));
        return (session, id);
    }
}
