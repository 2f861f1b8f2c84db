using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class RemoteServerTests : LoopbackTest
{
    [Fact]
    public void Only_a_program_of_the_same_version_can_join()
    {
        Assert.Equal(Peers.ContentAddress, RemoteServer.ClientSettings(Peers.LoginAddress)["content_address"]);

        using var other = new ScriptedWeb("HTTP/1.1 200 OK\r\nContent-Type: application/json\r\nConnection: close\r\n\r\n"
            + """{"content_address":"http://localhost/","program":"an older one"}""");
        Assert.Contains("版本", Assert.Throws<IOException>(() => RemoteServer.ClientSettings(other.Address)).Message);
    }
}
