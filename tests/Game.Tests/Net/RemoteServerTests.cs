/*
 * Checks what a client takes over from a server it joins by address: the settings it believes, the
 * reason it gives when joining fails, and the folder name made from the address. A ScriptedWeb
 * plays the server with one canned HTTP answer.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class RemoteServerTests : LoopbackTest
{
    const string Head = "HTTP/1.1 200 OK\r\nContent-Type: application/json\r\nConnection: close\r\n\r\n";

    [Fact]
    public void A_server_says_three_things_and_everything_else_follows_from_its_address()
    {
        var told = Message("""
            "server_key":"k","till_open":"yes","official_id":"a\nb","content_address":"http://evil/","patch_key":"p","isAgreeXieYi":"1"
            """);
        using var server = new ScriptedWeb(told);
        var settings = RemoteServer.ClientSettings(server.Address);
        // The key is kept, while "yes" counts as false and an id with a line break becomes empty.
        // The addresses are made from the one that was asked, not from the answer.
        Assert.Equal(new HostSettings("k", false, "").At(server.Address.TrimEnd('/')), settings);
        Assert.DoesNotContain(settings, static setting => setting.Key is "patch_key" or "log_address" or "isAgreeXieYi" || setting.Value.Contains("evil"));
        Assert.Equal(Peers.ClientSettings, RemoteServer.ClientSettings(Peers.LoginAddress));
    }

    [Theory]
    [InlineData("{}", "那里没有")]
    [InlineData("null", "那里没有")]
    [InlineData("[1]", "")]
    [InlineData("""{"program":"an older one"}""", "版本")]
    [InlineData(null, "server_key")]
    public void A_server_that_cannot_be_joined_is_named_with_the_reason(string? answer, string reason)
    {
        // A null answer stands for a matching program whose key holds a character that is not
        // accepted.
        using var server = new ScriptedWeb(answer is null ? Message("\"server_key\":\"钥\"") : Head + answer);
        var error = Assert.Throws<IOException>(() => RemoteServer.ClientSettings(server.Address)).Message;
        Assert.Contains(server.Address, error);
        Assert.Contains(reason, error);
    }

    /// <summary>
    /// The host is lower-cased and put in its ASCII form, and a missing port becomes 7460. A null
    /// folder means that the address is refused.
    /// </summary>
    [Theory]
    [InlineData("Example.COM", "example.com,7460")]
    [InlineData("http://10.0.0.5:80/", "10.0.0.5,80")]
    [InlineData("例子.cn:1", "xn--fsqu00a.cn,1")]
    [InlineData("a/../../b", null)]
    [InlineData("a@b", null)]
    [InlineData("https://a", null)]
    [InlineData("[::1]:7460", null)]
    [InlineData("", null)]
    public void A_server_has_one_folder_however_its_address_is_typed(string typed, string? folder)
    {
        if (folder is null) Assert.Throws<IOException>(() => RemoteServer.FolderOf(typed));
        else Assert.Equal(folder, RemoteServer.FolderOf(typed));
    }

    /// <summary>
    /// Carries this program's own fingerprint, so the version check passes. The settings are bare
    /// JSON members without braces.
    /// </summary>
    static string Message(string settings) => $$"""{{Head}}{"program":"{{ProgramFingerprint.Value}}",{{settings.Trim()}}}""";
}
