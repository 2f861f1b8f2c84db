/*
 * Picks a target among the other teams' units and returns where its heart is. GetVal passes the
 * owner's team to Target, which turns checkType into a search: the first fighter, the first summon
 * by tag, or the nearest unit. Some modes fall back to a second search when the first finds
 * nothing. Nothing is stored, so each read searches again.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The heart position of an opponent, chosen by <see cref="checkType"/>; the world origin when there is none.</summary>
public sealed class NFCL_GetEnemyPos : NFCollecterRead<Vector3>
{
    public enum CheckType
    {
        英雄优先,
        距离最近,
        召唤物半场优先,
        召唤物全场优先,
    }

    [NFParam] public CheckType checkType;

    /// <summary>Units with any of these tags are skipped.</summary>
    [NFParam] public List<string>? ignoreServantTags;

    /// <summary>Tags in order of priority, for the whole-field summon search.</summary>
    [NFParam] public List<string>? searchTagOrders;

    public override Vector3 GetVal() => owner.GetUnit() is { team: { } team } ? Target(team)?.GetInfo()?.heartPosition ?? default : default;

    /// <summary>
    /// The half-field mode limits summons by the owner's side: a left team considers only those
    /// with x of 0 or less. Heroes are considered wherever they stand.
    /// </summary>
    NFUnit? Target(NFTeam team) => checkType switch
    {
        CheckType.英雄优先 => FirstFighter(team) ?? Nearest(team, heroesToo: false, Whole),
        CheckType.距离最近 => Nearest(team, heroesToo: true, Whole),
        CheckType.召唤物半场优先 => Nearest(team, heroesToo: true, team.type switch { TeamType.Left => Left, TeamType.Right => Right, _ => Nowhere }),
        CheckType.召唤物全场优先 => FirstSummon(team) ?? FirstFighter(team),
        _ => null,
    };

    static bool Whole(float x) => true;

    /// <summary>
    /// Both halves include x = 0, so a summon on the centre line counts for either side.
    /// </summary>
    static bool Left(float x) => x <= 0;

    static bool Right(float x) => x >= 0;

    static bool Nowhere(float x) => false;

    /// <summary>
    /// Heroes come before enemys. Only the first unit of each kind is tested, and one without a
    /// transform is passed over.
    /// </summary>
    static NFUnit? FirstFighter(NFTeam team) =>
        IfMovable(First(team, static other => other.roles)) ?? IfMovable(First(team, static other => other.enemys));

    static NFUnit? IfMovable(NFUnit? unit) => unit?.trans is null ? null : unit;

    /// <summary>
    /// Teams with an empty list are skipped, so the result comes from the first team that has such
    /// a unit.
    /// </summary>
    static NFUnit? First(NFTeam team, Func<NFTeam, LinkedList<NFHarmableUnit>> units)
    {
        foreach (var other in team.others)
            if (units(other).First is { Value: var first }) return first;
        return null;
    }

    NFUnit? FirstSummon(NFTeam team)
    {
        // Tags form the outer loop, so a summon with the first tag wins over one with the second,
        // whatever their teams or distances.
        foreach (var tag in searchTagOrders ?? [])
            foreach (var other in team.others)
                foreach (var summon in other.servants)
                    if (summon.tags?.HasTag(tag) == true && !summon.tags.HasTags(ignoreServantTags)) return summon;
        return First(team, static other => other.servants);
    }

    /// <param name="isThere">Filters summons by their x position.</param>
    NFUnit? Nearest(NFTeam team, bool heroesToo, Func<float, bool> isThere)
    {
        var from = UnitInfo!.position.XY();
        NFUnit? best = null;
        var least = float.MaxValue;
        if (heroesToo)
            foreach (var other in team.others) Consider(other.roles, static _ => true);
        foreach (var other in team.others) Consider(other.servants, isThere);
        return best;

        void Consider(LinkedList<NFHarmableUnit> units, Func<float, bool> isThere)
        {
            foreach (var unit in units)
            {
                if (unit.tags?.HasTags(ignoreServantTags) == true || unit.GetInfo() is not { position: var place } || !isThere(place.X)) continue;
                var distance = Vector2.Distance(from, place.XY());
                // The strict comparison keeps the earlier unit on a tie: a hero at distance 5
                // stays ahead of a summon at 5, since heroes are considered first. Height plays no
                // part, as only x and y are measured.
                if (distance < least) (best, least) = (unit, distance);
            }
        }
    }
}
