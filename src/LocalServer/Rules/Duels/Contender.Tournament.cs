/*
 * Builds the two sides of a tournament fight through the InTournament overloads, one for the
 * player and one for a resident. Both make their user and formation with the record's shared
 * helpers and end in AtFairLevels, which sets the levels of skills and castle parts by quality.
 * Hero grade and castle level come from parameters, so the player's own progress in them doesn't
 * count.
 */
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.LocalServer;

/// <summary>Both sides of a tournament's fight. Cards have the same level for everybody, by their quality.</summary>
sealed partial record Contender
{
    /// <summary>How many of the best castles that keep to the tournament's cost residents share.</summary>
    const int FairCastles = 16;

    /// <summary>
    /// Computed at first use and then kept, so a later change of the cost parameter doesn't reach
    /// it. At least one resident must qualify, because the caller takes an id modulo the length.
    /// </summary>
    static CastleLayout[] FairLayouts => field ??= [.. Resident.All
        .Where(static resident => Castles.RulesAt(resident.CastleLevel).MaxCost <= Tables.Parameters.Int("jbs_castle_max_cost"))
        .TakeLast(FairCastles).Select(static resident => resident.Castle)];

    static int TournamentGrade => Tables.Parameters.Int("jbs_hero_level");

    public static Contender InTournament(Player player)
    {
        var (standing, heroes) = (player.Get<Standing>(), player.Get<Heroes>());
        var user = UserOf(Person.Of(player), standing.Wins, standing.Losses, streak: 0);
        var formation = FormationOf(heroes.ForTournament, TournamentGrade, player.Get<Decks>().ForTournament(heroes.ForTournament));
        formation.skin = heroes.WornSkins.GetValueOrDefault(formation.roleid);
        return AtFairLevels(user, formation, player.Get<Castles>().TournamentLayouts[0], player.Get<Tournament>().Wins);
    }

    /// <summary>The resident with a deck that keeps to the day's rules, stronger with each win of the player.</summary>
    public static Contender InTournament(Resident resident, Player against, TournamentDay day)
    {
        var wins = against.Get<Tournament>().Wins;
        var formation = FormationOf(resident.Hero, TournamentGrade, day.Adapt(resident.DeckAt(TournamentGrade), resident.Pool(CardKind.Skill)));
        // Whole division adds a step every two wins: 0 or 1 win gives 1, 5 wins give 3, up to
        // MaxLevel.
        formation.nandu = Math.Min(1 + wins / 2, AILevelOfDifficulty.MaxLevel);
        var user = UserOf(Person.Of(resident, against.Today), resident.Wins, resident.Losses, streak: 0);
        return AtFairLevels(user, formation, FairLayouts[resident.Id % FairLayouts.Length], wins);
    }

    static Contender AtFairLevels(UserData user, FormationData formation, CastleLayout layout, int wins)
    {
        user.jbsWins = wins;
        var skills = SkillItemData.AllAt(1, formation.skills, formation.originalskills);
        // Overwrites the level 1 that every skill got above.
        foreach (var skill in skills) skill.skilllv = LevelOf("jbs_skill_quality_level", "skilltemp", skill.skillid);
        var castle = CastleOf(layout, Tables.Parameters.Int("jbs_castle_level"));
        foreach (var part in castle.com_tb) part.comlv = LevelOf("jbs_parts_quality_level", "castle_parts", part.comid);
        return new(user, formation, skills, castle);

        static int LevelOf(string levels, string table, int id)
        {
            // With the entries (1, 9) and (2, 7), quality 2 gives level 7. A quality without an
            // entry makes First throw.
            var quality = Tables.Get(table)[id].Int("quality");
            return ZMethodTool.SplitEntries(Tables.Parameters.Text(levels)).First(entry => entry[0] == quality)[1];
        }
    }
}
