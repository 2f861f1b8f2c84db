using System.Collections;
using Keepfall.ContentBuilder;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>
/// Base of tests of the server's rules: the real calls, save and tables, without sockets or a client. Time moves only by <see cref="GameServer.Skip"/>.
/// </summary>
public abstract class ServerTest : WorldTest
{
    int accounts;

    protected ServerTest()
    {
        OpenTables();
        Server = Start();
    }

    /// <summary>New players begin with the tutorial.</summary>
    protected virtual bool Tutorial => false;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("keepfall").FullName;

    protected GameServer Server { get; private set; }

    /// <summary>What the server has told its owner.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>The clients that the server has started for bouts of residents.</summary>
    protected List<TestBout> Bouts { get; } = [];

    public static void OpenTables()
    {
        GameTables.Open();
        // The server reads the exploration's maps from it.
        Assert.Empty(ProjectContent.Open("newpve"));
        Tables.Open(ProjectContent.Bundles);
    }

    public override void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
        base.Dispose();
    }

    /// <summary>Logs a player in: a new one, or with the same account name the same one again.</summary>
    protected TestPlayer LogIn(string? account = null) => new(Server, account ?? "player" + ++accounts);

    /// <summary>Starts the server again on the same save. Players must log in again.</summary>
    protected void Restart(bool veteran = false, Action? whileStopped = null)
    {
        Server.Dispose();
        whileStopped?.Invoke();
        Server = Start(veteran);
    }

    /// <summary>Plays the duel of two players who have searched for each other, until the loser's hero falls.</summary>
    protected void PlayDuel(TestPlayer winner, TestPlayer loser, Action? meanwhile = null)
    {
        var room = (int)loser.Call<Hashtable>("CheckMatching")["room_id"]!;
        Assert.Equal(room, winner.Call<Hashtable>("CheckMatching")["room_id"]);
        Link[] links = [.. new[] { winner, loser }.Select(player =>
        {
            var link = new Link(Server);
            link.LogIn(player);
            link.Call("InRoom", room, 0);
            return link;
        })];
        foreach (var link in links) link.Call("ReadyProgress", room, 100);
        Server.Duels.Advance(.5);
        meanwhile?.Invoke();
        links[1].Call("UserDie", room, loser.Id, 1);
        Server.Duels.Advance(25);
        Assert.Equal(1, winner.Call<Hashtable>("ConfirmEndFight")["isWin"]);
    }

    GameServer Start(bool veteran = false) => new(new(Folder, "key")
    {
        Seed = 1, Veteran = veteran, Tutorial = Tutorial, Development = true, Time = new NoonClock(TimeZoneInfo.Utc),
        ShowReport = Told.Add, StartBout = StartBout,
    });

    TestBout StartBout()
    {
        Bouts.Add(new());
        return Bouts[^1];
    }
}
