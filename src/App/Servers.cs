using System.Security.Cryptography;
using Keepfall.ContentBuilder;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall;

/// <summary>The servers that the game talks to: those of the setting "content_address", or without it some on this machine.</summary>
static class Servers
{
    public static LocalPeers? Start(GameOptions options)
    {
        // PENDING(server): options.Seed, options.Player and options.Skipped, and the settings of the server that options.Server names.
        if (options.Server is { } address) Settings.Give("content_address", address);
        LocalPeers? peers = null;
        if (!Settings.Has("content_address"))
        {
            Publisher.PublishChanges(ProjectContent.Bundles, ProjectContent.Published, Device.Version);
            Tables.Open(ProjectContent.Bundles);
            var key = MainServer.SERVER_KEY is { Length: > 0 } own ? own : RandomNumberGenerator.GetHexString(32);
            peers = new(new(Path.Combine(Files.Data, "servers"), key, ProjectContent.Published, ProjectContent.Bundles));
            foreach (var (name, value) in peers.ClientSettings) Settings.Give(name, value);
        }
        OVD_DateBase.CDN_PATH = Settings.Text("content_address");
        return peers;
    }

    /// <summary>Moves the servers' clock forward.</summary>
    public static void Skip(LocalPeers peers, TimeSpan time) =>
        throw new StepFailedException("the server's clock can't be moved yet"); // PENDING(server): the movable clock
}
