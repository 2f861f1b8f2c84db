/*
 * Maps which stages can be reached from one another by walking, dropping or jumping, then finds a
 * road through that map. TopologyRoad has to run from the start stage first, because ShortestRoad
 * looks up each stage it visits in Relations. Both count on the same budget, which isn't reset, so
 * an instance serves one search.
 */
namespace Keepfall.Game;

public static partial class NFFindWay
{
    /// <summary>One search: explores the stages that can be reached from the start, then looks for the shortest road among them.</summary>
    sealed class RoadSearch(float jumpDelta, float moveDelta, float deltaLength, NFTeam team, bool ignoreDown)
    {
        /// <summary>Upper limit of probes and visits.</summary>
        const int Budget = 10000;

        /// <summary>A jump this near to a stage's right edge would miss it.</summary>
        const float EdgeMargin = .2f;

        /// <summary>
        /// If exploring overruns the budget, ShortestRoad doesn't search at all and finds a road
        /// only when start and target are the same stage.
        /// </summary>
        int spent;

        public Dictionary<NFStage, StageRelation> Relations { get; } = [];

        /// <summary>Finds the neighbours of a stage, then theirs, depth first.</summary>
        public void TopologyRoad(NFStage stage)
        {
            // Entered before the neighbours are visited, so that stages leading back to each other
            // don't recurse without end.
            var relation = Relations[stage] = new();
            List<NFStage> next = [];
            var box = BoxOf(stage);
            var top = box.Max.Y;
            // TryAdd keeps the first take-off point found for an upper stage. The centre comes
            // first, then the left half from the centre outwards, then the right.
            ProbeJump(box.Center.X);
            (relation.left, relation.leftDown) = Sweep(-1);
            (relation.right, relation.rightDown) = Sweep(1);
            foreach (var neighbour in next)
                if (!Relations.ContainsKey(neighbour)) TopologyRoad(neighbour);

            void ProbeJump(float x)
            {
                var above = team.CheckStage(new(x, top + jumpDelta + deltaLength, 0), deltaLength, out var bounds);
                if (IsOther(above) && MathF.Abs(x - bounds.Max.X) > EdgeMargin && relation.ups.TryAdd(above!, new(x, top, 0))) next.Add(above!);
            }

            (NFStage? Level, NFStage? Lower) Sweep(int direction)
            {
                NFStage? found = null;
                var x = box.Center.X;
                // The look beside follows the step, so the last one can fall past the edge: on a
                // box from 0 to 2 with a moveDelta of .4, the left sweep looks at .6, .2 and -.2.
                while ((direction < 0 ? x > box.X : x < box.Max.X) && ++spent <= Budget)
                {
                    ProbeJump(x);
                    x += direction * moveDelta;
                    if (!InRange(x, direction)) break;
                    // The neighbour on this side is settled, but the sweep goes on for the jump
                    // probes.
                    if (found is not null) continue;
                    var beside = team.CheckStage(new(x, top, 0), deltaLength, out _);
                    if (ignoreDown && beside == team.down) break;
                    if (!IsOther(beside)) continue;
                    found = beside!;
                    next.Add(found);
                }
                // With a deltaLength of .1, tops that differ by .2 count as level and tops that
                // differ by .5 don't.
                return found is not null && MathF.Abs(TopOf(found) - top) > 3 * deltaLength ? (null, found) : (found, null);
            }

            bool IsOther(NFStage? other) => other is { standColls.Count: > 0 } && other != stage;
        }

        /// <summary>Breadth first.</summary>
        public List<NFStage>? ShortestRoad(NFStage start, NFStage target)
        {
            // Doubles as the set of stages already seen. The start's null ends the walk back from
            // the target, and the road found has the fewest stages, not the least distance.
            Dictionary<NFStage, NFStage?> cameFrom = new() { [start] = null };
            Queue<NFStage> open = new([start]);
            while (!cameFrom.ContainsKey(target) && spent <= Budget && open.TryDequeue(out var stage))
            {
                foreach (var neighbour in Relations[stage].Neighbours)
                {
                    spent++;
                    if (cameFrom.TryAdd(neighbour, stage)) open.Enqueue(neighbour);
                }
            }
            if (!cameFrom.ContainsKey(target)) return null;
            List<NFStage> road = [];
            for (var stage = target; stage is not null; stage = cameFrom[stage]) road.Add(stage);
            road.Reverse();
            return road;
        }

        /// <summary>Over the side's ground and inside its movement range.</summary>
        bool InRange(float x, int direction)
        {
            // Without ground to stand on, the movement range alone sets the limit. Only the edge
            // in the sweep's direction is tested.
            var ground = team.down is { standColls.Count: > 0 } down ? BoxOf(down) : team.moveRange;
            return direction < 0 ? x >= ground.X && x > team.moveRange.X : x <= ground.Max.X && x <= team.moveRange.Max.X;
        }
    }
}
