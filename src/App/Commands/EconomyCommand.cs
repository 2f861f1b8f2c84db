using System.CommandLine;
using System.Globalization;
using Keepfall.ContentBuilder;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

/// <summary>How fast players get on, by the project's own tables and the server's rules.</summary>
static class EconomyCommand
{
    static readonly Option<int> Days = new("--days") { Description = "How long they play.", HelpName = "N", DefaultValueFactory = static _ => 100 };

    static readonly Option<int[]> Minutes = new("--minutes")
    {
        Description = "Minutes a day; a player for each.", HelpName = "N", AllowMultipleArgumentsPerToken = true, DefaultValueFactory = static _ => [20, 60, 150],
    };

    /// <summary>When new things are counted: the first day, the second week and the second month.</summary>
    static readonly (string Name, int First, int Last)[] spans = [("day 1", 1, 1), ("week 2", 8, 14), ("month 2", 31, 60)];

    public static Command Create()
    {
        var command = new Command("economy", "How fast players get on who live their first hundred days by the server's rules, and what each pastime brings them.") { Days, Minutes };
        command.SetAction(Run);
        return command;
    }

    static int Run(ParseResult line)
    {
        var mistakes = ProjectContent.Open(static text => Console.Error.WriteLine("  " + text));
        foreach (var mistake in mistakes) Console.Error.WriteLine(mistake);
        if (mistakes.Count > 0) return 1;
        Tables.Open(ProjectContent.Bundles);
        var (seed, days, minutes) = (line.GetValue(CommonOptions.Seed) ?? 1, line.GetValue(Days), line.GetRequiredValue(Minutes));
        var lives = new SimulatedLife[minutes.Length + 1];
        Parallel.For(0, lives.Length, i =>
        {
            // The last one shows what the other modes are worth.
            lives[i] = i < minutes.Length ? new(seed, minutes[i]) : new(seed, 60, onlyDuels: true);
            for (var day = 0; day < days; day++) lives[i].PlayDay();
        });
        string[] players = [.. minutes.Select(static each => $"{each} min a day"), "60, only duels"];
        Print("", players);
        foreach (var milestone in Milestone.All) Print(milestone.Name, lives.Select(life => life.Reached.TryGetValue(milestone, out var day) ? $"day {day}" : "-"));
        foreach (var (name, first, last) in spans.Where(span => span.Last <= days))
        {
            Print($"new things an hour, {name}", lives.Select(life => Number(life.NewThings(first, last))));
            Print($"days without any, {name}", lives.Select(life => $"{life.EmptyDays(first, last)}"));
        }
        foreach (var (life, player) in lives.Zip(players))
        {
            Console.WriteLine();
            Print($"{player}: a day brings", ["minutes", .. Income.Goods]);
            foreach (var (name, source) in life.Income.Sources.OrderByDescending(static source => source.Value.Minutes))
                Print(name, [Number(source.Minutes / days), .. source.Amounts.Select(amount => Number((double)amount / days))]);
            life.Dispose();
        }
        return 0;

        static string Number(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);
    }

    static void Print(string name, IEnumerable<string> values) => Console.WriteLine($"{name,-32}{string.Concat(values.Select(static value => $"{value,15}"))}");
}
