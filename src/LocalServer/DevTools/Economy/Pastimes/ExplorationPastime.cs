/*
 * Do repeats a cycle until NextStep finds nothing: a step is chosen inside a read transaction,
 * then its calls are made and its time is spent outside. NextStep goes through the unfinished
 * levels by stage and prefers a waystone, then an affordable asset, then a monster. Sweep gets its
 * turn only when no level yields a step or holds the stamina back. Each choice reads the records
 * afresh, so what one step changed decides the next.
 */
namespace Keepfall.LocalServer;

/// <summary>
/// Exploration: all that today's stamina is enough for on the way to the next waystone, else beaten monsters once more. What grows again is left.
/// </summary>
sealed class ExplorationPastime(SimulatedPlayer player) : Pastime(player)
{
    /// <summary>Of a fight, and of anything else: mostly the walk.</summary>
    const double FightMinutes = 1.5, StepMinutes = .15;

    /// <summary>Over all levels, at the strength that is recommended.</summary>
    const double Even = .7;

    const string LifeLeft = "0.6";

    protected override SystemType System => SystemType.关卡;

    public override bool Do()
    {
        var isDone = false;
        // TimeLeft isn't checked between steps, so one call may overrun the evening;
        // SimulatedPlayer.Begin then takes the excess off the next day.
        while (Player.Read(NextStep) is { } step)
        {
            isDone = true;
            if (step.Monster is not { } monster)
            {
                Player.Call(step.Call!.Method, step.Call.Arguments);
                Player.Spend(StepMinutes);
                continue;
            }
            Player.Call("StartFightWithExploreMonster", step.Map, step.Difficulty, monster.id);
            Player.Spend(FightMinutes);
            var hasWon = Wins(step.Chance);
            Player.Call("GetExploreFightMonsterPrize", step.Map, step.Difficulty, monster.id, hasWon ? 1 : 0, 3, int.MaxValue, 0, 0, 1, LifeLeft);
        }
        return isDone;
    }

    static Step? NextStep(Player me)
    {
        var (exploration, now, stamina, grade) =
            (me.Get<Exploration>(), me.Now.ToUnixTimeSeconds(), me.Inventory.Count(ExploreStamina.Item), me.Get<Heroes>().Grade);
        foreach (var (name, level) in exploration.Levels.OrderBy(static level => Exploration.StageOf(level.Key)))
        {
            var map = Tables.Maps[name];
            if (level.IsFinished(map)) continue;
            // A name such as "3_1" gives map 3 and difficulty 1.
            var (cells, place) = (level.Reach(map).Keys, ZMethodTool.Split(name, '_', 0));
            if (map.gods.Find(god => !level.Waystones.Contains(god.id) && level.IsExplored(map, god) && god.IsBeside(cells)) is { } waystone)
                return Calling("CheckMapStoneLive", waystone.id);
            if (map.assets.Find(asset => !level.Assets.ContainsKey(asset.id) && asset.costTiLi <= stamina && asset.IsBeside(cells)) is { } asset)
                return Calling("GetExploreMapBoxPrize", asset.id);
            var monster = map.monsters.Find(monster => !level.Monsters.ContainsKey(monster.id) && monster.costTiLi <= stamina && monster.IsBeside(cells));
            // Returning, instead of trying further levels, also keeps Sweep from using up the
            // stamina.
            if (monster is null) return null; // The stamina is for the next one.
            var chance = Odds(Even, grade - monster.recommendLevel, OddsAgainstMonsters);
            // At the recommended level the chance is .7; one grade below it is .35, which is still
            // tried; two below it is 0, and the next level is looked at instead.
            if (IsWorthTrying(chance)) return new(place[0], place[1]) { Monster = monster, Chance = chance };

            Step Calling(string method, string id) => new(place[0], place[1]) { Call = new(method, place[0], place[1], id) };
        }
        return Sweep(me, exploration, now, stamina);
    }

    /// <summary>The hardest monster that has come back.</summary>
    static Step? Sweep(Player me, Exploration exploration, long now, int stamina)
    {
        foreach (var (name, level) in exploration.Levels.OrderByDescending(static level => Exploration.StageOf(level.Key)))
        {
            var back = Tables.Maps[name].monsters.FindAll(monster =>
                monster.costTiLi <= stamina && level.Monsters.TryGetValue(monster.id, out var before) && Exploration.CanSweep(monster, before, now));
            if (back.Count == 0) continue;
            // They pay different things.
            var monster = back[me.Today.DayNumber % back.Count];
            // The first count that the stamina pays for is taken: with 10, 5 and 1, a cost of 6
            // and 40 stamina, that is 5. The final 1 fits whatever is in back, so First finds
            // something.
            int[] times = [Tables.Parameters.Int("pve_saodang_num2"), Tables.Parameters.Int("pve_saodang_num"), 1];
            var place = ZMethodTool.Split(name, '_', 0);
            var count = times.First(count => count * monster.costTiLi <= stamina);
            // The same call as after a fight, but the eighth argument is 1 instead of 0, and the
            // ninth carries the count.
            return new(place[0], place[1]) { Call = new("GetExploreFightMonsterPrize", place[0], place[1], monster.id, 1, 3, 0, 0, 1, count, LifeLeft) };
        }
        return null;
    }

    /// <summary>A fight, or something that a single call does.</summary>
    sealed record Step(int Map, int Difficulty)
    {
        /// <summary>
        /// Set exactly when Monster is null, which Do relies on.
        /// </summary>
        public Errand? Call { get; init; }

        public PveMonster? Monster { get; init; }
        public double Chance { get; init; }
    }
}
