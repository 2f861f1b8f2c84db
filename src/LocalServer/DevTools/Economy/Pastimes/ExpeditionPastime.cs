/*
 * Plays one outing on the continent's map, up to the first real fight. Do asks NextStep again
 * after each call, because a move or an opened box changes what is seen, open and affordable.
 * NextStep prefers a target beside the wagon or within a drive it can pay for, judged by Attack,
 * and otherwise drives to uncover cells. WaysFrom and WayTo find the routes for both.
 */
namespace Keepfall.LocalServer;

/// <summary>The expedition: takes what stands within reach, and else drives to where a way uncovers most.</summary>
sealed class ExpeditionPastime(SimulatedPlayer player) : Pastime(player)
{
    const double FightMinutes = 2.3, StepMinutes = .1;

    /// <summary>Of a siege, or a camp, at the defenders' level.</summary>
    const double Even = .74;

    /// <summary>The share of a monster's power from which on an attack is worth its stamina.</summary>
    const float GoodOdds = .7f;

    protected override SystemType System => SystemType.远征;

    static LatticeMap Map => Tables.Continent;

    public override bool Do()
    {
        var isDone = false;
        // The loop ends with a fight or when there is no step left. Fights settled by power alone
        // are plain calls, so several can pass in one outing.
        while (Player.Read(NextStep) is { } step)
        {
            isDone = true;
            if (step.Fight is not { } target)
            {
                Player.Call(step.Call!.Method, step.Call.Arguments);
                Player.Spend(StepMinutes);
                continue;
            }
            Player.Spend(FightMinutes);
            var method = target.latticeMapType == LatticeMapType.Castle ? "ClientNpcCastleFight" : "ClientNpcMonsterFight";
            // The fight's length goes out in seconds, one less than the time spent: 2.3 * 60 - 1 =
            // 137.
            Player.Call(method, target.id, Wins(step.Chance) ? 1 : 0, (float)(FightMinutes * 60 - 1));
            break;
        }
        return isDone;
    }

    static Step? NextStep(Player me)
    {
        var expedition = me.Get<Expedition>();
        if (!me.Get<Buildings>().HasGate) return null;
        // The ways are searched once and serve all the targets and views below.
        var (stamina, ways) = (me.Inventory.Count(ExpeditionStamina.Item), WaysFrom(expedition, new(expedition.X, expedition.Y)));
        foreach (var thing in new[] { LatticeMapType.Castle, LatticeMapType.Box, LatticeMapType.Monster }.SelectMany(expedition.Seen))
        {
            if (Attack(me, expedition, thing, stamina) is not { } attack) continue;
            // Of the cells beside the target, the one with the shortest way is taken. If none can
            // be reached, MinBy gives null and the next target has its turn.
            var way = ways.Keys.Where(cell => Expedition.IsBeside(cell, thing)).Select(place => WayTo(ways, place)).MinBy(static way => way.Count);
            if (way is null) continue;
            // A way includes its starting cell, so a count of 1 means that the wagon already
            // stands beside the target.
            if (way.Count == 1) return attack;
            if (expedition.PriceOf(way).Price <= stamina) return Drive(way);
        }
        var views = ways.Keys.Select(cell => WayTo(ways, cell)).Select(way => (Way: way, Priced: expedition.PriceOf(way)))
            .Where(view => view.Priced.Uncovered.Count > 0 && view.Priced.Price <= stamina).ToList();
        // The most cells uncovered for each point of stamina wins. A free way is counted as
        // costing 1, which avoids a division by zero: 4 cells for nothing score 4, 6 cells for 3
        // score 2.
        return views.Count == 0 ? null : Drive(views.MaxBy(static view => (float)view.Priced.Uncovered.Count / Math.Max(1, view.Priced.Price)).Way);

        // The call takes the cells as one flat list, x before y: (2,3) and (2,4) become 2, 3, 2,
        // 4.
        static Step Drive(List<GridPos> way) => new(new("UserMovePos", way.SelectMany(static cell => new[] { cell.X, cell.Y }).ToList()));
    }

    /// <summary>What the player would do with something once he stands beside it; null for nothing.</summary>
    static Step? Attack(Player me, Expedition expedition, LatticeMapData thing, int stamina)
    {
        var (power, lead) = (CombatPower.Of(me), me.Get<Heroes>().Grade - thing.dataHt.GetVal("level", 1));
        switch (thing.latticeMapType)
        {
            case LatticeMapType.Castle:
                if (thing.isMain || expedition.TakenAt(thing) > 0 || me.Inventory.Count(ItemId.SiegeToken) < thing.ap) return null;
                // A castle that isn't fought is settled by comparing power, so no chance is rolled
                // and it is left alone until the player is at least as strong.
                if (!thing.IsFought) return power >= CombatPower.Of(thing.dataHt) ? new(new("CastleFightWithZhanli", thing.id)) : null;
                break;
            case LatticeMapType.Box:
                return expedition.IsThere(thing) && thing.ap <= stamina && !expedition.IsGuarded(thing) ? new(new("OpenBigMapBox", thing.id, 1)) : null;
            default:
                if (!expedition.IsThere(thing) || thing.ap > stamina) return null;
                // Here a share of the power is enough: against 1000, a player with 800 attacks and
                // one with 600 doesn't.
                if (!thing.IsFought) return power >= GoodOdds * thing.dataHt.GetVal("monster_zhanli", 1) ? new(new("MonsterFightWithZhanli", thing.id)) : null;
                break;
        }
        var chance = Odds(Even, lead);
        return IsWorthTrying(chance) ? new Step(null) { Fight = thing, Chance = chance } : null;
    }

    /// <summary>Each cell that the wagon can reach, with the one before it.</summary>
    static Dictionary<GridPos, GridPos> WaysFrom(Expedition expedition, GridPos start)
    {
        // The start leads to itself, which is the mark by which WayTo knows where to stop.
        Dictionary<GridPos, GridPos> ways = new() { [start] = start };
        var edge = new Queue<GridPos>(ways.Keys);
        // The queue spreads evenly from the start, and TryAdd keeps the first way to a cell, so
        // each way has the fewest cells.
        while (edge.TryDequeue(out var cell))
            foreach (var next in Map.Around(cell, 1))
                if (expedition.IsOpen(next) && Map.CanEnter(next, start, expedition.IsThere) && ways.TryAdd(next, cell)) edge.Enqueue(next);
        return ways;
    }

    static List<GridPos> WayTo(Dictionary<GridPos, GridPos> ways, GridPos end)
    {
        // Built backwards from the end, then turned round, as the wagon drives from the start. The
        // end must be a key of the ways.
        List<GridPos> way = [end];
        while (ways[way[^1]] != way[^1]) way.Add(ways[way[^1]]);
        way.Reverse();
        return way;
    }

    /// <summary>A fight, or something that a single call does.</summary>
    sealed record Step(Errand? Call)
    {
        /// <summary>
        /// Set when the outcome is to be rolled with Chance; Call is null then, and Do relies on
        /// one of the two being there.
        /// </summary>
        public LatticeMapData? Fight { get; init; }
        public double Chance { get; init; }
    }
}
