namespace Keepfall.LocalServer;

/// <summary>Power as the expedition compares it: hero, skills, castle and parts together. Clients show the same numbers.</summary>
public static class CombatPower
{
    public static int Of(Player player)
    {
        var (grade, skill, castle) = Tables.Parameters.Ints("big_map_pve_zhanli", '|') is [var a, var b, var c] ? (a, b, c) : default;
        var castles = player.Get<Castles>();
        var skills = player.Get<Skills>().Levels;
        var parts = PlacedPart.ParseLayout(castles.Played.Parts) ?? [];
        return player.Get<Heroes>().Grade * grade
            + player.Get<Decks>().Played.Sum(id => skills.GetValueOrDefault(id)) * skill
            + castles.Level * (castle + parts.Sum(part => PriceOf(part.Id) + (part.HasExt ? PriceOf(part.Ext) : 0)));

        int PriceOf(int part) => castles.HasPart(part) && Tables.Get("castle_parts").Find(part) is { } row ? row.Ints("cost", '|').FirstOrDefault() : 0;
    }

    /// <param name="enemy">The row of a castle or monster.</param>
    public static int Of(Hashtable enemy) => ZUserData.GetTargetSystemPowerInfoByData2(enemy).all;
}
