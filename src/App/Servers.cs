using System.Net;
using System.Security.Cryptography;
using Keepfall.ContentBuilder;
using Keepfall.Duels;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall;

/// <summary>The servers that the game talks to: those of --server, those of the setting "content_address", or else its own.</summary>
static class Servers
{
    const string KeySetting = "own_server_key";

    /// <summary>Finds or starts the game's servers; null when they run elsewhere.</summary>
    public static LocalPeers? Start(GameOptions options)
    {
        var peers = options.Server is null && !Settings.Has("content_address")
            ? Host(options, new(IPAddress.Loopback, 0), development: true, till: true, FolderNotices.Urgent.Enqueue, shared: false)
            : null;
        if (peers is not null)
        {
            var account = GuestAccount.Open();
            peers.Server.Transact(realm => realm.Accounts.SetOwner(account.Id, account.Secret));
            Settings.Give("log_address", peers.StoreAddress);
            if (options.Window) Task.Run(LocalPeers.WarmUp);
        }
        var given = options.Server is { } address ? RemoteServer.ClientSettings(address) : peers?.ClientSettings;
        if (options.Server is not null) Web.Only = new(given!["login_address"]);
        foreach (var (name, value) in given ?? []) Settings.Give(name, value);
        OVD_DateBase.CDN_PATH = given?["content_address"] ?? Settings.Text("content_address");
        return peers;
    }

    /// <summary>Starts the servers on the save in the player's folder.</summary>
    /// <param name="tellHost">Shows whoever runs them a phone code or a report.</param>
    public static LocalPeers Host(GameOptions options, IPEndPoint listen, bool development, bool till, Action<string> tellHost, bool shared = true)
    {
        Publisher.PublishChanges(ProjectContent.Bundles, ProjectContent.Published, Device.Version);
        Tables.Open(ProjectContent.Bundles);
        var peers = new LocalPeers(new(Path.Combine(Files.Data, "servers"), Key(), ProjectContent.Published, ProjectContent.Bundles)
        {
            Listen = listen,
            Shared = shared,
            Seed = options.Seed,
            Begin = options.Begin,
            Veteran = options.Player == PlayerKind.Veteran,
            Tutorial = options.Player == PlayerKind.First,
            Development = development,
            Limited = !IPAddress.IsLoopback(listen.Address) || listen.Port != 0,
            Till = till,
            CollectReplays = Settings.Text("collect_replays"),
            RealName = Settings.Int("require_real_name") == 1,
            OfficialId = Settings.Text("official_id"),
            OfficialPicture = Settings.Text("official_picture"),
            ShowPhoneCode = tellHost,
            ShowReport = tellHost,
            StartBout = static () => new BoutProcess(),
        });
        if (peers.Server.SaveNotice is { } notice) PlayerFolder.Tell(notice);
        return peers;
    }

    /// <summary>Stored, because clients that have joined go on using it after the server restarts.</summary>
    static string Key()
    {
        if (MainServer.SERVER_KEY is { Length: > 0 } chosen) return chosen;
        if (!Settings.Has(KeySetting))
        {
            Settings.Set(KeySetting, RandomNumberGenerator.GetHexString(32));
            Settings.Save();
        }
        return Settings.Text(KeySetting);
    }
}
