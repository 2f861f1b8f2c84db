using System.Collections;

namespace Keepfall.Game;

/// <summary>The transport over the game's own reliable datagrams. With <see cref="QelNetClient.debug"/> it logs its statistics once a second.</summary>
public sealed class QelUdpClient : QelNetClient
{
    protected override NetLink MakeLink() => new UdpLink(host, port);

    protected override void OnStart()
    {
        base.OnStart();
        StartRoutine(DebugInfoTask());
    }

    IEnumerator DebugInfoTask()
    {
        var second = new WaitRealSeconds(1);
        while (true)
        {
            if (debug) (Link as UdpLink)?.DebugInfo();
            yield return second;
        }
    }
}
