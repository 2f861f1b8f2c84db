/*
 * Checks the search for a match that runs without a dialog, against a local server. Search and
 * Cancel start and stop it; its callbacks fill the shared fields, which the tests poll while
 * frames run.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class SilentSearchTests : LoopbackTest
{
    Hashtable? room;
    bool refused;

    public SilentSearchTests()
    {
        Login();
        // Only its routines are needed, not the launch.
        new SceneObject("launcher").Add<VLaunch>().StopRoutines();
    }

    [Fact]
    public void It_finds_a_room_without_a_screen_and_can_be_cancelled_until_then()
    {
        Search("1v1");
        // No room has been found yet, so the cancel succeeds and a new search may start.
        Assert.True(Cancel());
        Search("1v1");
        Peers.Server.Duels.Speed = 10;
        Until(() =>
        {
            // The client's clock must not run far ahead of the server, which it would take for dead.
            Thread.Sleep(10);
            World.RunFrame(.03);
            return room is not null;
        }, "a room");
        Assert.Equal(Peers.FightPort, room!["port"]);
        Assert.False(MatchSuperDialog.isMatching || refused);
    }

    [Fact]
    public void A_refused_search_closes()
    {
        Search("no such type");
        Until(() => refused, "the refusal");
        Assert.Null(room);
    }

    void Search(string type) => LoadingConfig.StartMatchTask_DontShow(type, () => refused = true, found => room = found, retry: 0, inFight: false);

    bool Cancel()
    {
        // Null means that no answer has come yet, which keeps a refused cancel (false) apart from
        // a pending one.
        bool? cancelled = null;
        LoadingConfig.StopMatchTask_DontShow("1v1", done => cancelled = done);
        Until(() => cancelled is not null, "the cancel");
        return cancelled!.Value;
    }
}
