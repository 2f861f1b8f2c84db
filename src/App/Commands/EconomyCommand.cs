/*
 * Simulates players of several kinds day by day and prints how soon they reach milestones, how
 * often they get something new, and what each source of income brings them. Run opens the
 * project's content and the tables first, since the simulation works by them, and stops with exit
 * code 1 if the content has mistakes. It then plays all lives in parallel into one array, by kind
 * and number, and only afterwards prints the tables from it. Each column of the first table is a
 * kind of player.
 */
using System.CommandLine;
using System.Globalization;
using Keepfall.ContentBuilder;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

/// <summary>How fast players get on, by the project's own tables and the server's rules.</summary>
static class EconomyCommand
{
    static readonly Option<int> Days = new("--days") { Description = "How long they play.", HelpName = "N", DefaultValueFactory = static _ => 100 };

    static readonly Option<int> Count = new("--count")
    {
        Description = "Players of each kind, from --seed upwards. The one in the middle counts.", HelpName = "N", DefaultValueFactory = static _ => 1,
    };

    static readonly Option<int[]> Minutes = new("--minutes")
    {
        Description = "Minutes a day; a kind of players for each.", HelpName = "N", AllowMultipleArgumentsPerToken = true,
        DefaultValueFactory = static _ => [20, 60, 150],
    };

    /// <summary>When new things are counted: the first day, the second week and the second month.</summary>
    static readonly (string Name, int First, int Last)[] spans = [("day 1", 1, 1), ("week 2", 8, 14), ("month 2", 31, 60)];

    public static Command Create()
    {
        const string About = "How fast players get on who live their first hundred days by the server's rules, and what each pastime brings them.";
        var command = new Command("economy", About) { Days, Minutes, Count };
        command.SetAction(Run);
        return command;
    }

    static int Run(ParseResult line)
    {
        if (line.GetValue(Count) < 1) throw new UsageException("--count must be above 0.");
        // Progress and mistakes go to the error stream, so the standard output holds nothing but
        // the tables.
        var mistakes = ProjectContent.Open(static text => Console.Error.WriteLine("  " + text));
        foreach (var mistake in mistakes) Console.Error.WriteLine(mistake);
        if (mistakes.Count > 0) return 1;
        Tables.Open(ProjectContent.Bundles);
        // Without --seed the seeds start at 1 instead of a random number, so two runs with the
        // same options can be compared.
        var (seed, days, minutes, count) = (line.GetValue(CommonOptions.Seed) ?? 1, line.GetValue(Days), line.GetRequiredValue(Minutes), line.GetValue(Count));
        // The last kind shows what the other modes are worth.
        (string Name, int Minutes, bool OnlyDuels)[] kinds =
            [.. minutes.Select(static each => ($"{each} min a day", each, false)), ("60, only duels", 60, true)];
        var lives = Array.ConvertAll(kinds, _ => new SimulatedLife[count]);
        Parallel.For(0, kinds.Length * count, i =>
        {
            // One index covers both dimensions: with 4 kinds, i = 5 is kind 1, number 1. Each i
            // has a slot of its own in the array, so the threads need no lock. Players with the
            // same number share a seed across the kinds.
            var (kind, number) = (i % kinds.Length, i / kinds.Length);
            // What he has reached is still there when his server is gone.
            using var life = lives[kind][number] = new(seed + number, kinds[kind].Minutes, kinds[kind].OnlyDuels);
            for (var day = 0; day < days; day++) life.PlayDay();
        });
        Print("", kinds.Select(static kind => kind.Name));
        // A milestone that wasn't reached counts as int.MaxValue. It thus sorts behind all real
        // days, and shows as "-" if it is the middle one.
        foreach (var milestone in Milestone.All)
            PrintMiddle(milestone.Name, life => life.Reached.GetValueOrDefault(milestone, int.MaxValue), static day => day < int.MaxValue ? $"day {day}" : "-");
        // A span counts only if it was played to its end: 40 days include week 2 but not month 2,
        // which ends on day 60.
        foreach (var (name, first, last) in spans.Where(span => span.Last <= days))
        {
            PrintMiddle($"new things an hour, {name}", life => life.NewThings(first, last), Number);
            PrintMiddle($"days without any, {name}", life => life.EmptyDays(first, last), Number);
        }
        foreach (var (same, kind) in lives.Zip(kinds))
        {
            Console.WriteLine();
            Print($"{kind.Name}: a day brings", ["minutes", .. Income.Goods]);
            // Groups the entries of all players of this kind by source, so a source is one row
            // however many players had it.
            var sources = same.SelectMany(static life => life.Income.Sources).ToLookup(static source => source.Key, static source => source.Value);
            foreach (var source in sources.OrderByDescending(static source => source.Sum(static each => each.Minutes)))
            {
                // The amounts are found by position, so their order must be that of Income.Goods,
                // which also heads the columns.
                Print(source.Key, [ADay(static each => each.Minutes), .. Income.Goods.Select((_, good) => ADay(each => each.Amounts[good]))]);

                // The mean for one player on one day: 600 minutes from 2 players over 100 days are
                // 600 / 200 = 3.
                string ADay(Func<Income.Source, double> amount) => Number(source.Sum(amount) / (days * count));
            }
        }
        return 0;

        // Takes the upper of the two middle values when the count is even: of 4 players the third,
        // of 3 the second.
        void PrintMiddle(string name, Func<SimulatedLife, double> value, Func<double, string> write) =>
            Print(name, lives.Select(same => write(same.Select(value).Order().ElementAt(count / 2))));

        static string Number(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);
    }

    static void Print(string name, IEnumerable<string> values) => Console.WriteLine($"{name,-32}{string.Concat(values.Select(static value => $"{value,15}"))}");
}
