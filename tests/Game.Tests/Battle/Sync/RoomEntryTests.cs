/*
 * Plays a match against a local server in which the opponent is matched but never enters the room,
 * and checks what the waiting player sees.
 */
namespace Keepfall.Game.Tests;

public sealed class RoomEntryTests : LoopbackTest
{
    [Fact]
    public void When_the_opponent_never_enters_the_match_screen_stays_and_may_search_again()
    {
        Login();
        // Only its routines are needed, not the launch.
        new SceneObject("launcher").Add<VLaunch>().StopRoutines();
        new TestPlayer(Peers.Server, "absent").Call("Matching", "1v1", 0);
        var (hall, closed) = (Peers.Server.Duels, false);
        LoadingConfig.OpenDialogTask("1v1", () => closed = true, null, retry: 0);
        Until(() =>
        {
            World.RunFrame(.01);
            // The server's clock is sped up only once somebody is seated, so that this client gets
            // in before the wait runs out.
            if (hall.RoomOf(ZUserData.instance!.userId)?.People.Any(static seat => seat.Session is not null) == true) hall.Speed = 50;
            return World.Find<BubbleTip>() is not null;
        }, "the toast");
        Assert.Equal("对手没有进入战斗", World.Find<BubbleTip>()!.tipText.Text);
        // Negative infinity as the last match time means that no pause holds back the next search.
        Assert.Equal((false, float.NegativeInfinity), (closed, LoadingConfig.lastMatchTime));
    }
}
