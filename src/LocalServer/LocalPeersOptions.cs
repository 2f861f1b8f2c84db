using System.Net;

namespace Keepfall.LocalServer;

/// <param name="Folder">Where the save and the object store are kept.</param>
/// <param name="Key">What clients of the fight server must know. Every client that joins is told it.</param>
/// <param name="Published">The folder of published configuration and of the list of bundle versions. It may be missing.</param>
/// <param name="Bundles">The folder of the built bundles.</param>
public sealed record LocalPeersOptions(string Folder, string Key, string Published = "published", string Bundles = "content")
{
    /// <summary>The HTTP endpoint. The game server (TCP) and the fight server (UDP) take the next port; with port 0 all take free ones.</summary>
    public IPEndPoint Listen { get; init; } = new(IPAddress.Loopback, 0);

    /// <summary>Others than its own player can join.</summary>
    public bool Shared { get; init; } = true;

    /// <summary>Makes the server's rolls repeatable.</summary>
    public int? Seed { get; init; }

    /// <summary>What the clock of a save shows before anybody has played on it, in local time; null is the present.</summary>
    public DateTime? Begin { get; init; }

    /// <summary>New players own everything and have unlocked everything. A tool may change it between two.</summary>
    public bool Veteran { get; set; }

    /// <summary>New players begin with the tutorial; otherwise they count as having seen it all.</summary>
    public bool Tutorial { get; init; }

    /// <summary>Calls marked <see cref="CallAttribute.Development"/> are answered.</summary>
    public bool Development { get; init; }

    /// <summary>Goods priced in money can be ordered. The till takes play money for them.</summary>
    public bool Till { get; init; } = true;

    /// <summary>Refuses logins of players who haven't passed the real-name dialog.</summary>
    public bool RealName { get; init; }

    /// <summary>The ids, joined by commas, of players whose clients hand over the replays that they watch, and say so.</summary>
    public string CollectReplays { get; init; } = "";

    /// <summary>Shows whoever runs the server a message with a phone code, which it has no way to send. Called on any thread; never log it.</summary>
    public Action<string>? ShowPhoneCode { get; init; }

    /// <summary>The name under which the server's players meet outside the game, and a picture of it: a file beside the save.</summary>
    public string OfficialId { get; init; } = "";
    public string OfficialPicture { get; init; } = "";

    /// <summary>Tells whoever runs the server of a player's complaint or of a file that can't be used, in one line. Called on any thread.</summary>
    public Action<string>? ShowReport { get; init; }

    /// <summary>The <see cref="Limit"/>s hold. A game that only its own player can reach does without: scripts play faster than any person.</summary>
    public bool Limited { get; init; } = true;

    /// <summary>Starts a client that plays duels of residents for the watchers of an arena. Without it no residents fight each other.</summary>
    public Func<IBoutClient>? StartBout { get; init; }

    /// <summary>Nobody needs the save after this run, so nothing waits for the disk.</summary>
    public bool Fleeting { get; init; }

    /// <summary>The time source under the server's clock.</summary>
    public TimeProvider Time { get; init; } = Device.Clock;
}
