/*
 * Keeps the players in memory, read from a folder at construction, and writes one back only
 * through Save. Login finds a player by account, or makes and saves a new one, and then gives it a
 * fresh ticket. One lock guards the dictionary and the writing of files; methods that hold it call
 * others that take it again, which works because Lock is reentrant.
 */
using System.Collections;
using System.Security.Cryptography;

namespace Keepfall.LocalServer;

/// <summary>All players, each in a file of its own. Safe from any thread.</summary>
public sealed class Accounts
{
    const int FirstId = 10001;

    readonly Lock guard = new();
    readonly string folder;
    readonly Dictionary<int, Player> players = [];

    public Accounts(string folder)
    {
        // The full path keeps later saves independent of the working directory.
        this.folder = Directory.CreateDirectory(folder).FullName;
        foreach (var file in Directory.EnumerateFiles(folder, "*.player"))
        {
            // A bad file costs only its own player. A second file with an id already loaded ends
            // here too, since Add throws on a duplicate key.
            try
            {
                using var reader = new QelStreamReader(File.ReadAllBytes(file), st: StringType.Int32);
                var stored = (Hashtable)reader.ReadObject()!;
                var player = new Player((string)stored["account"]!, (Hashtable)stored["record"]!);
                players.Add(player.Id, player);
            }
            catch (Exception e)
            {
                Log.Error($"{file}: this player can't be read: {e.Message}");
            }
        }
    }

    public Player? Find(int id)
    {
        lock (guard) return players.GetValueOrDefault(id);
    }

    public int Count
    {
        get
        {
            lock (guard) return players.Count;
        }
    }

    /// <summary>All players there are now.</summary>
    public Player[] All
    {
        get
        {
            lock (guard) return [.. players.Values];
        }
    }

    public Player? Find(string account)
    {
        lock (guard) return players.Values.FirstOrDefault(p => p.Account == account);
    }

    /// <summary>Logs an account in; its first login makes the player.</summary>
    public Player Login(string account, string name, string token)
    {
        lock (guard)
        {
            var player = Find(account) ?? Create(account, name);
            // The number is from 1 to int.MaxValue - 1, so never 0. Save doesn't write the ticket,
            // so a restart calls for a new login.
            player.Ticket = new Ticket(token, RandomNumberGenerator.GetInt32(1, int.MaxValue));
            return player;
        }
    }

    /// <summary>A crash leaves the old file or the new one. On a full disk the player plays on.</summary>
    public void Save(Player player)
    {
        lock (guard)
        {
            using var writer = new QelStreamWriter(st: StringType.Int32);
            // The keys and the StringType must match what the constructor reads.
            Files.Keep(Path.Combine(folder, player.Id + ".player"), writer.ObjectToBytes(new Hashtable { ["account"] = player.Account, ["record"] = player.Record }));
        }
    }

    Player Create(string account, string name)
    {
        // One above the highest loaded id, so gaps stay: 10001 and 10004 give 10005. The caller
        // must hold the lock, or two logins could pick the same id.
        var id = players.Count == 0 ? FirstId : players.Keys.Max() + 1;
        var player = new Player(account, new Hashtable
        {
            ["id"] = id,
            ["name"] = name.Length > 0 ? name : "玩家" + id,
            ["createtime"] = DateTime.Now,
            ["coin"] = 1000,
            ["gem"] = 100,
            ["weiwang"] = 0,
            ["maxweiwang"] = 0,
            ["win"] = 0,
            ["lose"] = 0,
            ["nowformation"] = 100001,
            ["title"] = 5001,
            ["user_get_dayprize_num"] = "0,3",
        });
        players.Add(id, player);
        Save(player);
        return player;
    }
}
