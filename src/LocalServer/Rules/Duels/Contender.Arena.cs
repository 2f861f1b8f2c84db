using static Keepfall.Game.FightDataStruct;

namespace Keepfall.LocalServer;

/// <summary>Both sides of a fight in an arena: their own hero, deck and castle, all at the level of the zone.</summary>
sealed partial record Contender
{
    public static Contender InArena(Player player, int level)
    {
        var own = Of(player);
        own.Formation.rolelv = level;
        return AtLevel(level, own.User, own.Formation, player.Get<Castles>().Played);
    }

    public static Contender InArena(Resident resident, int level, DateOnly today)
    {
        var formation = FormationOf(resident.Hero, level, resident.DeckAt(level));
        formation.nandu = Math.Clamp((resident.Tier + 1) / 2, AILevelOfDifficulty.MinLevel, AILevelOfDifficulty.MaxLevel);
        return AtLevel(level, UserOf(Person.Of(resident, today), resident.Wins, resident.Losses, streak: 0), formation, resident.Castle);
    }

    static Contender AtLevel(int level, UserData user, FormationData formation, CastleLayout layout) =>
        new(user, formation, SkillItemData.AllAt(level, formation.skills, formation.originalskills), CastleOf(layout, level));
}
