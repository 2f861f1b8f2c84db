using static Keepfall.Game.FightDataStruct;

namespace Keepfall.LocalServer;

/// <summary>Who guards a castle in a war between guilds.</summary>
sealed partial record Contender
{
    /// <summary>Between an attacker's levels and those of a resident on guard.</summary>
    const int MostAbove = 2;

    public static Contender Guarding(WarCastle castle, Player against)
    {
        var guard = castle.Guard ?? ResidentOnGuard(Resident.Find(castle.Id)!, against);
        var user = UserOf(guard.Person, 0, 0, 0);
        user.isNpc = true;
        var formation = FormationOf(guard.Hero, guard.Grade, guard.Deck);
        formation.skin = guard.Skin;
        formation.nandu = AILevelOfDifficulty.MaxLevel;
        SkillItemData[] skills = [.. guard.Skills.Select(static skill => new SkillItemData { skillid = skill.Key, skilllv = skill.Value })];
        return new(user, formation, skills, CastleOf(guard.Castle, guard.CastleLevel));
    }

    static Guard ResidentOnGuard(Resident resident, Player against)
    {
        var grade = Near(resident.Grade, against.Get<Heroes>().Grade, MostAbove);
        var deck = resident.DeckAt(grade);
        var level = Near(resident.SkillLevel, DeckLevelOf(against), MostAbove);
        return new(Person.Of(resident, against.Today), resident.Hero, Skin: 0, grade, deck,
            deck.Where(static skill => skill > 0).Distinct().ToDictionary(static skill => skill, _ => level), resident.Castle,
            Near(resident.CastleLevel, against.Get<Castles>().Level, MostAbove));
    }
}
