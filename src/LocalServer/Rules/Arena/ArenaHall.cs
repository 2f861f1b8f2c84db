using System.Security.Cryptography;

namespace Keepfall.LocalServer;

/// <summary>All arenas of a server. Those without people cost nothing.</summary>
public sealed class ArenaHall(GameServer server)
{
    /// <summary>With which the client of a bout logs in. Players and residents have higher ids.</summary>
    internal const int BoutClientId = 1;

    /// <summary>Seconds between two looks at the arenas.</summary>
    const double TickLength = .5;

    /// <summary>Of "system_unlock".</summary>
    const int SystemId = 16;

    /// <summary>Residents call a player who has been at home for so long.</summary>
    static readonly TimeSpan untilResidents = TimeSpan.FromMinutes(5);

    readonly List<Arena> awake = [];
    double lastTick;

    /// <summary>Tells what players hold now from what they held before a restart of the server.</summary>
    internal int Run { get; } = Random.Shared.Next(1, int.MaxValue);

    /// <summary>One at a time is fought in all arenas.</summary>
    internal IBoutClient? Bout { get; private set; }

    internal int Port => server.Chats.Port;

    Arena[] All => field ??= [.. ArenaZone.All.SelectMany(zone => Enumerable.Range(1, ArenaZone.Arenas).Select(number => new Arena(this, zone, number)))];

    internal IEnumerable<Arena> In(int zone) => All.Where(arena => arena.Zone.Id == zone);

    internal Arena Find(int zone, int id) => In(zone).FirstOrDefault(arena => arena.Id == id) ?? throw new RefusedException("没有这个擂台", Arena.Refused);

    /// <summary>The arena in which the player is the master or challenges him.</summary>
    internal Arena? PlaceOf(int playerId) => awake.Find(arena => arena.State?.Has(playerId) == true);

    /// <summary>The same, while he is in its room: its next fight calls him.</summary>
    internal Arena? ClaimOn(int playerId) => PlaceOf(playerId) is { } arena && arena.Chat.Holds(playerId) ? arena : null;

    /// <summary>The fight of somebody who can be watched from his arena; residents fight elsewhere too.</summary>
    internal Room? FightOf(int id) => awake.Find(arena => arena.State?.Has(id) == true)?.Duel;

    /// <summary>Calls a player at home to an arena of his zone: to a person who has waited for a while, or once a day to a resident.</summary>
    /// <param name="atHome">For how long the player has been there.</param>
    internal bool Invite(Player player, TimeSpan atHome)
    {
        var (realm, points, purse) = (player.Realm, player.Get<Standing>().BestPoints, player.Get<ArenaPurse>());
        if (!SystemUnlocks.IsOpen(SystemId, player) || PlaceOf(player.Id) is not null || !player.Get<Profile>().TakesFights) return false;
        var arena = awake.Find(arena => arena.Zone.Has(points) && arena.State!.Master is { IsResident: false } && arena.Waits(realm));
        if (arena is null && atHome >= untilResidents && purse.InvitedOn < player.Today)
            arena = All.FirstOrDefault(arena => arena.Zone.Has(points) && arena.Waits(realm));
        if (arena is null) return false;
        if (arena.StateAt(realm.Now).Master!.IsResident) purse.InvitedOn = player.Today;
        if (realm.Server.Chats.Find(arena.Id) is null) realm.Server.Chats.Open(realm, arena.Chat);
        player.Push("ArenaInvite", arena.InvitationAt(realm.Now));
        return true;
    }

    internal void Advance(double now)
    {
        if (awake.Count == 0 || now - lastTick < TickLength) return;
        lastTick = now;
        foreach (var arena in server.Transact(_ => awake.ToArray()))
        {
            // What the master of one that fails has earned is saved, and comes after a restart.
            server.Duels.Step($"arena {arena.Id}, which is closed now", arena.Tick, arena.Close);
        }
    }

    internal void Wake(Arena arena) => awake.Add(arena);

    internal void Sleep(Arena arena) => awake.Remove(arena);

    /// <summary>Starts a client for two residents. False when there can't be one now.</summary>
    internal bool StartBout()
    {
        if (Bout is not null || server.Options.StartBout is not { } start) return false;
        Bout = start();
        return true;
    }

    internal void Play(Room room, int resident)
    {
        var token = RandomNumberGenerator.GetHexString(32);
        server.Tickets.Issue(BoutClientId, token);
        Bout!.Play(new(room.Id, server.Duels.PortFor(BoutClientId), server.Options.Key, BoutClientId, server.Tickets.RoomSecret(BoutClientId), resident));
    }

    internal void EndBout()
    {
        Bout?.Dispose();
        Bout = null;
    }
}
