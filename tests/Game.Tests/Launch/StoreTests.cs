using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class StoreTests : LaunchTest
{
    readonly LocalPeers peers;

    public StoreTests()
    {
        peers = new LocalPeers(new LocalPeersOptions(Folder, "secret"));
        foreach (var (name, value) in peers.ClientSettings) Settings.Give(name, value);
    }

    public override void Dispose()
    {
        AliLog.USE = false;
        AliLog.Init();
        peers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Only_signed_uploads_reach_the_store()
    {
        var file = Path.Combine(Folder, "a replay");
        Assert.Equal("不存在的路径///" + file, DownLoad.OssUploadFile("Replay/1/回放 1.save", file));
        File.WriteAllText(file, "fight");
        Assert.Equal("OK", DownLoad.OssUploadFile("Replay/1/回放 1.save", file));
        var stored = Web.Get(peers.StoreAddress + "/Replay/1/回放 1.save", 5);
        Until(() => !stored.KeepWaiting);
        Assert.Equal("fight", stored.Text);

        var outside = Web.Get(peers.StoreAddress + "/..%2fa replay", 5);
        Until(() => !outside.KeepWaiting);
        Assert.Equal(400, outside.Status);

        Settings.Give("oss_key_secret", "guessed");
        Assert.StartsWith("上传失败:403", DownLoad.OssUpload("Replay/1/2.save", [1]));
        peers.Dispose();
        Assert.Equal("上传失败:无法连接服务器", DownLoad.OssUpload("Replay/1/2.save", [1]));
    }

    [Fact]
    public void Lines_of_the_log_reach_the_log_service_while_it_is_switched_on()
    {
        Log.Info("too early");
        AliLog.USE = true;
        AliLog.Init();
        AliLog.Init();
        Log.Info("a=1&b\nc");
        var log = Path.Combine(Folder, "store", "log.txt");
        Until(() => File.Exists(log) && File.ReadAllText(log).EndsWith("\r\n\n"));
        AliLog.USE = false;
        AliLog.Init();
        Log.Info("too late");
        Assert.Equal("Info  a=1&b\nc\r\n--------------------\r\n\n", File.ReadAllText(log));
    }
}
