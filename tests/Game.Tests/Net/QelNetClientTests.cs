
/*
 * Checks that messages posted to a client raise its events only once the world runs a frame, in
 * the order of posting, all within that single frame.
 */
namespace Keepfall.Game.Tests;

public class QelNetClientTests : WorldTest
{
    [Fact]
    public void What_happened_reaches_the_main_thread_in_order_within_one_frame()
    {
        var client = new SceneObject("client").Add<QelNetClient>();
        List<string> heard = [];
        client.OnOpen += _ => heard.Add("open");
        client.OnClose += _ => heard.Add("close");
        client.OnRecive += (_, bytes) => heard.Add(Convert.ToHexString(bytes));
        client.Post(new NetMessage(NetMessageType.open));
        // A null must neither throw nor hold back the messages posted after it.
        client.Post(null);
        client.Post(new NetMessage(NetMessageType.recive, [7]));
        client.Post(new NetMessage(NetMessageType.close));
        Assert.Empty(heard);
        World.RunFrame(0.02);
        Assert.Equal(["open", "07", "close"], heard);
    }
}
