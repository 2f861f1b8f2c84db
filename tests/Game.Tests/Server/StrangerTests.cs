using System.Diagnostics;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>What a hostile client can do to the others over real sockets.</summary>
public sealed class StrangerTests : ServerTest
{
    readonly LocalPeers peers;

    public StrangerTests() => peers = new(new(Path.Combine(Folder, "peers"), "key"));

    public override void Dispose()
    {
        peers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_client_that_reads_nothing_holds_up_nobody_and_is_cut_off()
    {
        using var deaf = new RawClient(peers);
        var id = deaf.LogIn(peers.Server, "deaf");
        var slowest = TimeSpan.Zero;
        for (var i = 0; i < 400; i++)
        {
            var start = Stopwatch.GetTimestamp();
            peers.Server.Transact(realm => realm.GetPlayer(id).Push("Noise", new string('x', 60_000)));
            slowest = TimeSpan.FromTicks(Math.Max(slowest.Ticks, Stopwatch.GetElapsedTime(start).Ticks));
        }
        Assert.InRange(slowest.TotalSeconds, 0, .5);
        Assert.True(deaf.IsCutOff());
    }
}
