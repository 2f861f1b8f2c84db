using System.Globalization;
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Duels;

/// <summary>The named values on which all clients of a fight must agree at its end.</summary>
static class FightState
{
    /// <summary>Only ball games have this value.</summary>
    public const string Goals = "goals";

    /// <summary>What the beast has lost. Only raids have this value, and each hero's damage.</summary>
    public const string Beast = "beast";

    /// <summary>A hero's place agrees where it differs by less than a cell of a castle, in units.</summary>
    public const string Place = "place";

    const float Cell = 1.4f;

    public static Dictionary<string, string> Of(NFFight fight)
    {
        var isWin = fight.Result.GetVal("isWin", 0);
        Dictionary<string, string> state = new() { ["winner"] = isWin == 2 ? "draw" : (isWin == 1) == (fight.currentTeam == fight.teamL) ? "left" : "right" };
        if (NFActionMount_Range03000.current is { } pitch) state[Goals] = $"{pitch.GoalsOf(fight.teamL)}:{pitch.GoalsOf(fight.teamR)}";
        var isRaid = fight.fightType == GamePara.FIGHT_TYPE_DoubleCooperation_PVE;
        if (isRaid) state[Beast] = $"{MathF.Round(NFActionMount_00048Control.readHPHarm)}";
        foreach (var hero in fight.allRoles)
        {
            var side = hero.team != fight.teamL ? "right" : hero.clientId == fight.mainClientId ? "left" : "ally's";
            state[$"{side} stars lost"] = $"{hero.hpStar}";
            // Where a fallen one comes to lie is part of the show.
            if (!hero.death)
                state[$"{side} {Place}"] = string.Create(CultureInfo.InvariantCulture, $"{hero.Transform.Position.X:0.0} {hero.Transform.Position.Y:0.0}");
            state[$"{side} health"] = $"{MathF.Round(Math.Max(0, hero.hp))}";
            if (isRaid) state[$"{side} damage"] = $"{MathF.Round(NFActionMount_00048Control.roleHarmDic.GetValueOrDefault(fight.GetUserID(hero.clientId)))}";
            state[$"{side} parts"] = StandingParts(hero.team!).Select(static part => $"{part.templateId}#{part.id}").Order().Join(',');
        }
        return state;
    }

    /// <summary>Walls, and the machines on them. One that is playing its end doesn't stand; a spell's unseen barrier is no part.</summary>
    public static IEnumerable<NFHarmableUnit> StandingParts(NFTeam team) =>
        team.stages.Where(static stage => stage.templateId != NFTeam.TackleId).Concat(team.servants.Where(static servant => NFMap.IsStageID(servant.id)))
            .Where(static part => part is { Active: true, tempDesEvent: null } and not NFStage { canUsed: false } && part.GetInfo() is { destroyed: false });

    /// <summary>Empty when they agree. Of two lists it names only the entries that the other lacks.</summary>
    public static IEnumerable<string> Differences(Dictionary<string, string> one, Dictionary<string, string> other)
    {
        foreach (var name in one.Keys.Union(other.Keys))
        {
            var (ours, theirs) = (one.GetValueOrDefault(name, ""), other.GetValueOrDefault(name, ""));
            if (ours == theirs || name.EndsWith(Place, StringComparison.Ordinal) && Vector2.Distance(PlaceOf(ours), PlaceOf(theirs)) < Cell) continue;
            var (entries, others) = (ours.Split(','), theirs.Split(','));
            yield return $"{name}: {entries.Except(others).Join(',')} / {others.Except(entries).Join(',')}";
        }
    }

    static Vector2 PlaceOf(string text) => text.Split(' ') is [var x, var y]
        ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture))
        : default;
}
