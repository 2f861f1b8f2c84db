/*
 * Checks how the server holds back players who do too much, per player, per network address and in
 * the log. The tests spend an allowance through Done, which counts the deeds that got through, and
 * move the server's clock with Skip to see it come back.
 */
using System.Net;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class LimitTests : ServerTest
{
    static readonly Limit lines = new(3, TimeSpan.FromMinutes(1), "说得太快了");

    [Fact]
    public void A_limit_holds_for_each_player_and_renews_evenly()
    {
        var (ann, bob) = (LogIn(), LogIn());
        Assert.Equal(3, Written(ann, 5));
        Assert.Equal(3, Written(bob, 5));
        // Three a minute come back one by one, each after 60 / 3 = 20 seconds: nothing after 19,
        // one after 20. Even 400 days restore no more than three.
        Server.Skip(TimeSpan.FromSeconds(19));
        Assert.Equal(0, Written(ann, 1));
        Server.Skip(TimeSpan.FromSeconds(1));
        Assert.Equal(1, Written(ann, 5));
        Server.Skip(TimeSpan.FromDays(400));
        Assert.Equal(3, Written(ann, 5));
    }

    [Fact]
    public void An_address_may_do_as_much_as_a_household_whatever_accounts_it_has()
    {
        var players = Enumerable.Range(0, 25).Select(_ => LogIn()).ToList();
        foreach (var player in players) player.Edit(each => new Session(Server, static _ => { }) { Address = IPAddress.Loopback }.Enter(each));
        // Alone, 25 players would get 75 through; their shared address stops them at 24.
        Assert.Equal(8 * 3, players.Sum(static player => Written(player, 5)));
        var world = new ChatRoom(1, isWorld: true);
        var lines = 0;
        for (var second = 0; second < 20; second += 4)
        {
            lines += players.Sum(player => Done(player, 1, each => world.Say(each, "买金币")));
            Server.Skip(TimeSpan.FromSeconds(4));
        }
        // Others are still read there.
        Assert.InRange(lines, 20, 26);
    }

    [Fact]
    public void Strangers_lines_leave_room_in_the_log_for_the_servers_own_failures()
    {
        // Uses up the allowance for log lines first, so the failing call below must be logged
        // regardless of it.
        while (Server.Limits.AllowsLine()) { }
        Server.Calls.Add(typeof(TestCalls));
        new Link(Server).Call("TestBytes", -1);
        Assert.Contains("TestBytes", Assert.Single(Errors));
    }

    static int Written(TestPlayer player, int times) => Done(player, times, static each => each.Limit(lines));

    static int Done(TestPlayer player, int times, Action<Player> deed) => Enumerable.Range(0, times).Count(_ =>
    {
        // Counts a refusal for haste as false; a refusal with another text passes the filter and
        // fails the test.
        try
        {
            player.Edit(deed);
            return true;
        }
        catch (RefusedException e) when (e.Message.StartsWith("说得太快了", StringComparison.Ordinal))
        {
            return false;
        }
    });
}
