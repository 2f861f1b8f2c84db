using System.Numerics;

namespace Keepfall.Game;

/// <summary>Whom the side's units can aim at.</summary>
public sealed partial class NFTeam
{
    static readonly string[] DEFAULT_TAGS = ["role", "enemy", "servant", "stage", "arrow"];

    /// <summary>The nearest opponent with the first of the tags that any has, else with one of the usual ones.</summary>
    public NFHarmableUnit? GetNearOtherTarget(Vector3 position, params ReadOnlySpan<string> tags) => Nearest(position, tags) ?? Nearest(position, DEFAULT_TAGS);

    NFHarmableUnit? Nearest(Vector3 position, ReadOnlySpan<string> tags)
    {
        foreach (var tag in tags)
        {
            NFHarmableUnit? best = null;
            var least = float.PositiveInfinity;
            foreach (var team in others)
                foreach (var unit in team.UnitsOf(tag))
                {
                    if (unit is not { Active: true, Object.Active: true, tags: { } own } || !own.HasTag(tag) || own.HasTag("不可选定")) continue;
                    var distance = Vector3.DistanceSquared(unit.Transform.Position, position);
                    if (distance < least) (best, least) = (unit, distance);
                }
            if (best is not null) return best;
        }
        return null;
    }

    LinkedList<NFHarmableUnit> UnitsOf(string tag) => tag switch { "role" => roles, "enemy" => enemys, "stage" => stages, "arrow" => arrows, _ => servants };
}
