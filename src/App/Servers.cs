using System.Security.Cryptography;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall;

/// <summary>The servers that the game talks to: those of the setting "content_address", or without it some on this machine.</summary>
static class Servers
{
    public static LocalPeers? Start()
    {
        LocalPeers? peers = null;
        if (!Settings.Has("content_address"))
        {
            Publisher.PublishChanges(ProjectContent.Bundles, ProjectContent.Published, Device.Version);
            Tables.Open(ProjectContent.Bundles);
            var key = MainServer.SERVER_KEY is { Length: > 0 } own ? own : RandomNumberGenerator.GetHexString(32);
            peers = new(new(Path.Combine(ProjectContent.PlayerData, "servers"), key, ProjectContent.Published, ProjectContent.Bundles));
            foreach (var (name, value) in peers.ClientSettings) Settings.Give(name, value);
        }
        OVD_DateBase.CDN_PATH = Settings.Text("content_address");
        return peers;
    }
}
