/*
 * Checks what the duel server leaves to the kind of a room, and that trouble in one room stays
 * there. Open puts a room with a TestKind on the server, and Enter brings in a client over a Link
 * and makes it ready. Time passes only through Duels.Advance. When a fight is over, the TestKind
 * writes the outcome into a list that it shares with the test, while the clients get an EndFight
 * push.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class RoomKindTests : ServerTest
{
    /// <summary>
    /// Gets an entry for each call of Ended, so a fight that ended twice would show as two. xUnit
    /// makes a new instance for each test, so it starts empty.
    /// </summary>
    readonly List<Outcome?> ends = [];

    [Fact]
    public void Allies_share_the_left_side_and_go_on_until_the_mode_ends_the_fight()
    {
        var (ann, bob) = (LogIn(), LogIn());
        var room = Open(allies: true, ann, realm => Contender.Of(realm.GetPlayer(bob.Id)));
        var (left, right) = (Enter(room, ann.Id, ann.RoomSecret), Enter(room, bob.Id, bob.RoomSecret));
        Assert.All(FightDataStruct.FromHt(room.Setup).users.Values, user => Assert.Equal(FightDataStruct.UserData.LeftTeam, user.team));
        // Both fighters are reported dead and 200 seconds pass, yet nothing ends: in this kind of
        // room only the mode may call End.
        left.Call("UserDie", room.Id, ann.Id, 1);
        left.Call("UserDie", room.Id, bob.Id, 1);
        for (var second = 0; second < 200; second++) Server.Duels.Advance(1);
        Assert.Empty(ends);

        // The second End must do nothing. Single below would also throw if a client got two
        // EndFight pushes.
        for (var sent = 0; sent < 2; sent++) Server.Transact(realm => Server.Duels.End(realm, room, Outcome.Win));
        Assert.Equal([Outcome.Win], ends);
        Assert.All([left, right], link => Assert.Equal(1, (int)((Hashtable)link.Received.Single(push => push.Method == "EndFight").Value!)["isWin"]!));
    }

    [Fact]
    public void A_client_of_the_servers_decides_for_two_residents_and_concerns_nobody()
    {
        // No player has this id. The ticket alone lets the host log in and gives it a room secret.
        const int Host = 9;
        var ann = LogIn();
        Server.Tickets.Issue(Host, "token");
        var room = Open(allies: false, ann, realm => Contender.Of(Resident.All[1], realm.GetPlayer(ann.Id)), Host);
        // Ann only lends herself to the making of the two contenders, so she isn't in a fight and
        // stays free.
        Assert.Null(Server.Duels.RoomOf(ann.Id));
        Assert.Equal(2, FightDataStruct.FromHt(room.Setup).npcIds.Length);
        Server.Duels.Advance(5);
        Assert.False(room.HasStarted);

        var host = Enter(room, Host, Server.Tickets.RoomSecret(Host));
        Assert.True(room.HasStarted);
        // The resident on the right dies. Outcomes are told from the left side, so this is a win.
        host.Call("UserDie", room.Id, Resident.All[1].Id, 1);
        Server.Duels.Advance(25);
        Assert.Equal([Outcome.Win], ends);
    }

    [Fact]
    public void A_full_disk_makes_a_duel_void_and_stops_no_other()
    {
        var (ann, bob) = (LogIn(), LogIn());
        foreach (var player in (TestPlayer[])[ann, bob]) player.Call("Matching", "1v1", 0);
        var room = Server.Duels.Find((int)ann.Call<Hashtable>("CheckMatching")["room_id"]!)!;
        var links = Array.ConvertAll([ann, bob], player => Enter(room, player.Id, player.RoomSecret));
        Server.Duels.Advance(25);
        // Ann's death would be a defeat for her, but the result can't be saved, so both sides get
        // a draw.
        links[0].Call("UserDie", room.Id, ann.Id, 1);
        FillDisk(true);
        Server.Duels.Advance(2);
        FillDisk(false);
        Assert.All(links, link => Assert.Equal((int)Outcome.Draw, ((Hashtable)link.Received.Single(push => push.Method == "EndFight").Value!)["isWin"]));
        // Both can queue and fight again, so the void duel doesn't hold them.
        foreach (var player in (TestPlayer[])[ann, bob]) player.Call("Matching", "1v1", 0);
        PlayDuel(ann, bob);

        // With query_only on, SQLite refuses every write on this connection, as a full disk would.
        // It has to be off again before the players queue, which needs writes.
        void FillDisk(bool full) => Server.Transact(realm => realm.Database.Execute($"PRAGMA query_only = {full}"));
    }

    [Fact]
    public void An_error_in_one_room_ends_that_room_alone()
    {
        var (ann, bob, cid, dan) = (LogIn(), LogIn(), LogIn(), LogIn());
        var room = Open(allies: false, ann, realm => Contender.Of(realm.GetPlayer(bob.Id)));
        var link = Enter(room, ann.Id, ann.RoomSecret);
        Enter(room, bob.Id, bob.RoomSecret);
        foreach (var player in (TestPlayer[])[cid, dan]) player.Call("Matching", "1v1", 0);
        // The room breaks while the other duel is running, so the same advances of time reach
        // both. The broken one ends in a draw and is gone, and PlayDuel still comes to its end.
        PlayDuel(cid, dan, meanwhile: () => ((TestKind)room.Kind).IsBroken = true);
        Assert.Equal((int)Outcome.Draw, ((Hashtable)link.Received.Single(push => push.Method == "EndFight").Value!)["isWin"]);
        Assert.Null(Server.Duels.Find(room.Id));
    }

    /// <summary>
    /// With host 0 ann herself fights on the left, otherwise the first resident does. The right
    /// side is a function because its contender has to be made from the realm of this transaction.
    /// </summary>
    Room Open(bool allies, TestPlayer ann, Func<Realm, Contender> right, int host = 0) => Server.Transact(realm =>
    {
        var player = realm.GetPlayer(ann.Id);
        return Server.Duels.Open(
            realm, new TestKind(allies, ends), host == 0 ? Contender.Of(player) : Contender.Of(Resident.All[0], player), right(realm), host);
    });

    /// <summary>
    /// The order matters: the login proves who it is, InRoom joins, and full progress reports
    /// ready. The half second then lets the server act on it, so a room with everybody ready has
    /// started on return.
    /// </summary>
    Link Enter(Room room, int id, string secret)
    {
        var link = new Link(Server);
        link.Call("MLoginBattle", id, secret);
        Assert.Equal(0, link.Call("InRoom", room.Id, 0).Code);
        link.Call("ReadyProgress", room.Id, 100);
        Server.Duels.Advance(.5);
        return link;
    }

    sealed class TestKind(bool allies, List<Outcome?> ends) : RoomKind("leitai")
    {
        public bool IsBroken { get; set; }

        /// <summary>
        /// Throws from inside the server's own handling of the room, at whichever moment it next
        /// asks for this.
        /// </summary>
        public override bool AreAllies => IsBroken ? throw new InvalidOperationException("A test breaks the room.") : allies;

        public override void Ended(Realm realm, Outcome? ofLeft) => ends.Add(ofLeft);
    }
}
