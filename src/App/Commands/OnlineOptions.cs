/*
 * Declares the options of online duels and reads them into a Trial, which tells the duel what to
 * disturb and what to check. The duel command adds everything in All and calls Read, where null
 * means that the duel stays offline. All also serves to pass the options on to helper processes,
 * so an option missing from it would be neither accepted nor handed on.
 */
using System.CommandLine;
using Keepfall.Duels;

namespace Keepfall.Commands;

/// <summary>The options of duels that go through the servers.</summary>
static class OnlineOptions
{
    public static readonly Option<bool> Online = new("--online") { Description = "Two client processes through the servers; says whether they agree." };

    static readonly Option<int> Loss = new("--loss") { Description = "Online: datagrams that are lost.", HelpName = "PERCENT" };

    static readonly Option<int> Delay = new("--delay") { Description = "Online: the round trip.", HelpName = "MS" };

    static readonly Option<int> Cuts = new("--cuts") { Description = "Online: lost connections, of one side or both, one every 20 s.", HelpName = "N" };

    static readonly Option<double> Speed = new("--speed")
    {
        Description = "Online: at most so many times real time; it slows down while events are seconds late.",
        HelpName = "X",
        DefaultValueFactory = _ => 10,
    };

    static readonly Option<bool> Restart = new("--restart") { Description = "Online: one client is killed and started again." };

    static readonly Option<bool> Watch = new("--watch") { Description = "Online: a third client comes to watch, and must agree too." };

    static readonly Option<bool> Replay = new("--replay") { Description = "Online: the duel's replay is played, and must agree too." };

    static readonly Option<bool> Tamper =
        new("--tamper") { Description = "Online: one client breaks both castles by itself in the end, to show that it is found." };

    static readonly Option<string> States = new("--states")
    {
        Description = "Online: what the left and the right player, the watcher and the replay's viewer have behind them (first, new or veteran), "
            + "with frame rates from 10 to 140.",
        HelpName = "KIND,...",
    };

    /// <summary>
    /// Has to stay below the options: static fields are initialized in the order of the text, and
    /// an option declared further down would be null in this array.
    /// </summary>
    public static readonly Option[] All = [Online, Loss, Delay, Cuts, Speed, Restart, Watch, Replay, Tamper, States];

    /// <summary>Null without --online.</summary>
    public static Trial? Read(ParseResult line)
    {
        // The other options are neither used nor checked without --online, so --loss 200 alone
        // raises no error.
        if (!line.GetValue(Online)) return null;
        var trial = new Trial(line.GetValue(Loss), line.GetValue(Delay), line.GetValue(Cuts), line.GetValue(Speed))
        {
            Restart = line.GetValue(Restart),
            Watch = line.GetValue(Watch),
            Replay = line.GetValue(Replay),
            Tamper = line.GetValue(Tamper),
            States = line.GetValue(States) is { } kinds ? Array.ConvertAll(kinds.Split(','), Kind) : [],
        };
        // All four limits are checked at once, so the message names them all. A loss of 100 is
        // refused, as no datagram would arrive.
        return trial is { Loss: >= 0 and < 100, Delay: >= 0, Cuts: >= 0, Speed: > 0 } ? trial
            : throw new UsageException("--loss takes 0 to 99, --delay and --cuts 0 or more, and --speed must be above 0.");
    }

    /// <summary>
    /// Enum.TryParse also takes numbers, so a word such as "1" would pass as a kind without the
    /// check for a digit. An empty word, as in "new,,first", fails in TryParse already, before its
    /// first character is read.
    /// </summary>
    static PlayerKind Kind(string word) => Enum.TryParse<PlayerKind>(word, ignoreCase: true, out var kind) && !char.IsDigit(word[0])
        ? kind
        : throw new UsageException($"--states: there is no {word}. Kinds: {string.Join(", ", Enum.GetNames<PlayerKind>()).ToLowerInvariant()}");
}
