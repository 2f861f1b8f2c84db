using static Keepfall.Game.FightDataStruct;

namespace Keepfall.LocalServer;

/// <summary>Who guards a castle in a war between guilds.</summary>
sealed partial record Contender
{
    /// <summary>How many levels a resident on guard may be below the attacker. He is never above: he fights as well as the computer can.</summary>
    const int MostBelow = 2;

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
        var grade = NoStronger(resident.Grade, against.Get<Heroes>().Grade);
        var deck = resident.DeckAt(grade);
        var level = NoStronger(resident.SkillLevel, DeckLevelOf(against));
        return new(Person.Of(resident, against.Today), resident.Hero, Skin: 0, grade, deck,
            deck.Where(static skill => skill > 0).Distinct().ToDictionary(static skill => skill, _ => level), resident.Castle,
            NoStronger(resident.CastleLevel, against.Get<Castles>().Level));
    }

    static int NoStronger(int own, int attackers) => Math.Clamp(own, Math.Max(1, attackers - MostBelow), attackers);
}
