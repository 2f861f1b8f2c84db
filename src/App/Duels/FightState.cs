using Keepfall.Game;

namespace Keepfall.Duels;

/// <summary>What all clients of one fight must agree on at its end, as named values.</summary>
static class FightState
{
    public static Dictionary<string, string> Of(NFFight fight)
    {
        var isWin = fight.Result.GetVal("isWin", 0);
        Dictionary<string, string> state = new() { ["winner"] = isWin == 2 ? "draw" : (isWin == 1) == (fight.currentTeam == fight.teamL) ? "left" : "right" };
        foreach (var hero in fight.allRoles)
        {
            var side = hero.team == fight.teamL ? "left" : "right";
            state[$"{side} stars lost"] = $"{hero.hpStar}";
            state[$"{side} health"] = $"{MathF.Round(Math.Max(0, hero.hp))}";
            state[$"{side} parts"] = hero.team!.stages.Where(static part => part.Active).Select(static part => part.id).Order().Join(',');
        }
        return state;
    }

    /// <summary>Null when they agree.</summary>
    public static string? FirstDifference(Dictionary<string, string> one, Dictionary<string, string> other) =>
        one.Where(value => other.GetValueOrDefault(value.Key) != value.Value)
            .Select(value => $"{value.Key}: {value.Value} / {other.GetValueOrDefault(value.Key)}").FirstOrDefault();
}
