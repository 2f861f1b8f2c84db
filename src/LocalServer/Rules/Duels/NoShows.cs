namespace Keepfall.LocalServer;

/// <summary>
/// Players for whom another one has waited in vain. Each time they pause for longer, until they have come to a fight. It lives in memory and on the
/// duel clock. Use it inside a transaction.
/// </summary>
sealed class NoShows
{
    /// <summary>In seconds. Each pause is twice the last one.</summary>
    const double FirstPause = 10, LongestPause = 300;

    /// <summary>By player. "Waited" is who waited for him last.</summary>
    readonly Dictionary<int, (double Pause, double Until, int Waited)> players = [];

    public void Note(Room room, double now)
    {
        if (room.HasStarted)
        {
            foreach (var seat in room.People) players.Remove(seat.Id);
        }
        else if (!room.HasResident)
        {
            foreach (var seat in room.Missing) Note(seat.Id, room.Opposite(seat).Id, now);
        }
    }

    public void Note(int player, int waited, double now)
    {
        var pause = players.TryGetValue(player, out var last) ? Math.Min(2 * last.Pause, LongestPause) : FirstPause;
        players[player] = (pause, now + pause, waited);
    }

    /// <summary>Refuses who still has to pause.</summary>
    public void Check(int player, double now, int code = RefusedException.General)
    {
        if (players.TryGetValue(player, out var entry)) Refuse.If(entry.Until > now, $"你刚才让对手白等了，请{Math.Ceiling(entry.Until - now)}秒后再来", code);
    }

    /// <summary>One of the two has just waited for the other, and shouldn't again.</summary>
    public bool Part(int a, int b) => players.GetValueOrDefault(a).Waited == b || players.GetValueOrDefault(b).Waited == a;
}
