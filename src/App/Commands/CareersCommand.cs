/*
 * Simulates careers of new players, one after the other, without the screens around the fights.
 * PlayAll makes a Career for each seed. For each duel, Play takes the setup from Meet, runs the
 * fight headless and returns whether it was won; End then hands that result to the career before
 * the next Meet. The player's side is driven either by the computer, when a level is given, or by
 * Beginner, which presses cards by a seeded rhythm. At the end come the share of wins by span and
 * the longest losing streaks.
 */
using System.CommandLine;
using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

/// <summary>Measures how players fare in their first weeks of duels, as what they win makes them stronger.</summary>
static class CareersCommand
{
    const string Help = """
        The first duels of new players, who spend what they win; a line of JSON each, then how many were won.
        They stand still and press their cards. The fights run without the game around them, in half a second each.
        """;

    /// <summary>Seconds after which a fight counts as hanging.</summary>
    const double LongestDuel = 400;

    static readonly Option<int> Count = new("--count") { Description = "Players, from --seed upwards.", HelpName = "N", DefaultValueFactory = static _ => 6 };

    static readonly Option<int> Duels = new("--duels") { Description = "Duels of each player.", HelpName = "N", DefaultValueFactory = static _ => 60 };

    static readonly Option<bool> Moves = new("--moves") { Description = "They walk and jump, too." };

    static readonly Option<bool> Idle = new("--idle") { Description = "What they win stays untouched." };

    static readonly Option<int> Level = new("--level")
    {
        Description = "The computer plays in their place, 1 to 6, and they take all that the game offers. 4 is somebody who takes care.", HelpName = "L",
    };

    /// <summary>The last duel of each span that is counted.</summary>
    static readonly int[] spans = [10, 15, 20, 30, 40, 50, 60];

    public static Command Create()
    {
        var command = new Command("careers", Help) { Count, Duels, Moves, Idle, Level };
        command.SetAction(static line => FightCommands.Run(line, _ => PlayAll(line)));
        return command;
    }

    static Task PlayAll(ParseResult line)
    {
        Tables.Open(ProjectContent.Bundles);
        var (first, level) = (line.GetValue(CommonOptions.Seed) ?? 1, line.GetValue(Level));
        List<(int Duel, bool Won)> all = [];
        List<int> losses = [];
        for (var seed = first; seed < first + line.GetValue(Count); seed++)
        {
            using var career = new Career(seed) { Thorough = level > 0, Idle = line.GetValue(Idle) };
            var (row, longest) = (0, 0);
            for (var duel = 1; duel <= line.GetValue(Duels); duel++)
            {
                var won = Play(career, seed, duel, level, line.GetValue(Moves));
                career.End(won);
                all.Add((duel, won));
                // Counts losses in a row and starts again at a win: lost, lost, won, lost gives 1,
                // 2, 0, 1, so longest is 2.
                longest = Math.Max(longest, row = won ? 0 : row + 1);
            }
            losses.Add(longest);
        }
        // Groups by the first span that ends at or after the duel: duel 12 falls under 15, and so
        // into duels 11 to 15. Duels past the last span all get -1 and form one group.
        foreach (var span in all.GroupBy(static each => Array.FindIndex(spans, last => each.Duel <= last)))
        {
            // Whole-number division rounds down, so 2 wins of 3 print as 66 %.
            var won = 100 * span.Count(static each => each.Won) / span.Count();
            Console.WriteLine($"duels {span.Min(static each => each.Duel)} to {span.Max(static each => each.Duel)}: {won} % won");
        }
        Console.WriteLine($"most losses in a row: {string.Join(", ", losses.Order())}");
        return Task.CompletedTask;
    }

    static bool Play(Career career, int seed, int duel, int level, bool moves)
    {
        const int FightsEach = 1000;
        var setup = career.Meet();
        // The first id in the list is the player's, the second the rival's; the printed levels and
        // castles keep that order.
        var (own, rival) = (setup.formations[setup.idList[0]], setup.formations[setup.idList[1]]);
        setup.type = GamePara.FIGHT_TYPE_SINGLE;
        // The computer's habits follow the player's points.
        HeadlessFight.Prepare().GetUser()["weiwang"] = career.Points;
        // Finishing the list would stop the fight.
        JRedPointTools.SetBool(nameof(PracticeList), true);
        // Seed 3 and duel 7 give 3007. Careers don't share a number while they have fewer than
        // 1,000 duels each, and a repeated run gets the same ones.
        var fight = HeadlessFight.Start(setup, seed * FightsEach + duel, show: false);
        if (level > 0) NFActionMount_DefaultRoleAI.TakeOver(fight.allRoles[0], level);
        var beginner = new Beginner(moves, seed * FightsEach + duel);
        // The condition also does the playing: Beginner acts each time it is checked, but only
        // when the computer hasn't taken over the hero.
        HeadlessFight.RunUntil(() =>
        {
            if (level == 0) beginner.Act();
            return fight.fightEnd;
        }, LongestDuel);
        var won = fight.Result.GetVal("isWin", 0) == 1;
        // Health is cut off at zero before the division, so a hero beaten below it shows 0 and not
        // a negative share.
        FightCommands.Print(new
        {
            Seed = seed, duel, won, career.Points, Levels = new[] { own.rolelv, rival.rolelv }, Castles = new[] { setup.castleL!.level, setup.castleR!.level },
            Difficulty = rival.nandu, Strength = Math.Round(rival.hp_strength, 2), Seconds = Math.Round(QelFixedUpdateManager.time - fight.startShowOverTime),
            Health = fight.allRoles.ConvertAll(static hero => Math.Round(Math.Max(0, hero.hp) / hero.maxHp, 2)),
        });
        return won;
    }

    /// <summary>Presses one card after the other, whether there is energy for it or not. Times are in seconds.</summary>
    sealed class Beginner(bool moves, int seed)
    {
        const int Cards = 4;

        /// <summary>
        /// All times and directions are drawn from this one sequence, so adding or reordering draws
        /// changes what every seed plays.
        /// </summary>
        readonly Random chance = new(seed);
        /// <summary>
        /// The times at which each action is next due, on the fight's clock. They begin at zero, so
        /// the first check finds them due at once.
        /// </summary>
        float card, step, stop, jump;
        int turn;

        public void Act()
        {
            var now = QelFixedUpdateManager.time;
            // Nothing is drawn or put off while the hero can't be controlled; what fell due
            // meanwhile happens as soon as he can.
            if (NFController.current is not { } control || !control.CanControl()) return;
            if (IsTime(ref card, 1.2f, 2.8f))
            {
                var hero = control.role!;
                // Up to four skills and the big one, without empty slots. It is built anew for
                // each press, so turn runs on and the remainder picks the card: with five cards,
                // turn 7 is index 2.
                var cards = hero.skillInfos.Take(Cards).Append(hero.bigSkillInfo).OfType<NFSkillInfo>().Where(static skill => skill.id != 0).ToArray();
                if (cards.Length > 0) control.Attack(auto: true, Vector2.Zero, cards[turn++ % cards.Length], storage: 0, selfClick: true);
            }
            if (!moves) return;
            if (IsTime(ref jump, 1.5f, 4)) control.Jump();
            if (IsTime(ref step, 1.5f, 3.5f))
            {
                control.Move(chance.Next(2) == 0 ? -1 : 1);
                // A walk lasts at most .9 seconds and the next begins 1.5 seconds or more after
                // this one, so there is a pause between them.
                stop = now + Between(.3f, .9f);
            }
            else if (now >= stop) control.Move(0);

            bool IsTime(ref float next, float least, float most)
            {
                if (now < next) return false;
                // Counts from now, not from the time that was due, so a delay isn't made up for by
                // several actions in a row.
                next = now + Between(least, most);
                return true;
            }
        }

        float Between(float least, float most) => least + (most - least) * chance.NextSingle();
    }
}
