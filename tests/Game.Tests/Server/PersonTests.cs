/*
 * Checks what the server tells about a person, be it a player or a resident: the frame, the name
 * and whether he is free. The same facts are read from a fight's setup, the rankings and
 * Person.Find, so that these views agree.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class PersonTests : ServerTest
{
    [Fact]
    public void A_resident_wears_its_frame_wherever_it_is_shown_and_no_player_passes_for_one()
    {
        var ann = LogIn();
        ann.Call("Matching", "1v1", 0);
        Server.Duels.Advance(3);
        ann.Call("CheckMatching");
        var setup = FightDataStruct.FromHt(Server.Duels.RoomOf(ann.Id)!.Setup);
        var resident = setup.npcIds.Single();
        // The ids come player first, so 4001 is ann's frame and 4010 the resident's.
        Assert.Equal([4001, 4010], setup.idList.Select(id => setup.users[id].headbox));

        Server.Transact(realm => Assert.StartsWith("AI·", Person.Find(realm, resident)!.PlainName, StringComparison.Ordinal));
        ann.Refused("ChangeNickName", "AI·石匠");

        // Lifts ann into the rankings; the Contains below makes sure that her own row was among
        // those compared.
        ann.Edit(player => player.Get<Standing>().AddPoints(3000));
        var ranked = ann.Call<Hashtable>("GetNewRankInfo", 1, 1, 201, 2).GetValList<Hashtable>("all_rank")!;
        Assert.All(ranked, row => Assert.Equal(row.GetVal("memberid", 0) == ann.Id ? 4001 : 4010, row.GetVal("headbox", 0)));
        Assert.Contains(ranked, row => row.GetVal("memberid", 0) == ann.Id);
    }

    [Fact]
    public void Others_see_whether_a_player_is_free()
    {
        var (ann, bob) = (LogIn(), LogIn());
        Assert.Equal(Presence.Free, Seen());
        ann.Call("Matching", "1v1", 0);
        Assert.Equal(Presence.Busy, Seen());
        ann.Call("CancelMatching", "1v1");
        ann.Leave();
        Assert.Equal(Presence.Offline, Seen());

        // Looks ann up anew at each call, through bob's connection, so it still works after she
        // has left.
        Presence? Seen() => bob.Read(player => Person.Find(player.Realm, ann.Id)?.Presence);
    }
}
