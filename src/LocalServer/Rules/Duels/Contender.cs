/*
 * Gathers user, formation, skills and castle of one side of a duel, and joins two sides into the
 * setup record of a fight. The Of overloads cover a player, who brings his own levels, and a
 * resident, whose levels are fitted to the player he meets. Both rely on UserOf, FormationOf and
 * CastleOf, which the other modes' factories share. Setup comes last, when both sides are
 * complete.
 */
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.LocalServer;

/// <summary>What a person or a resident brings into a duel.</summary>
sealed partial record Contender(UserData User, FormationData Formation, SkillItemData[] Skills, CastleData Castle)
{
    const int Buttons = 3;

    /// <summary>Tells a strong opponent from an equal one.</summary>
    public int Strength => Formation.rolelv + Castle.level;

    public static Contender Of(Player player)
    {
        var (standing, heroes) = (player.Get<Standing>(), player.Get<Heroes>());
        var user = UserOf(Person.Of(player), standing.Wins, standing.Losses, standing.Streak);
        var formation = FormationOf(heroes.Played, heroes.Grade, player.Get<Decks>().Played);
        formation.skin = heroes.WornSkins[heroes.Played];
        var castles = player.Get<Castles>();
        SkillItemData[] skills = [.. player.Get<Skills>().Levels.Select(skill => new SkillItemData { skillid = skill.Key, skilllv = skill.Value })];
        return new(user, formation, skills, CastleOf(castles.Played, castles.Level));
    }

    /// <summary>The resident as it meets this player: at about the player's levels, or as one of the first opponents.</summary>
    public static Contender Of(Resident resident, Player against)
    {
        // A first opponent's fixed values win over the handicap's wherever there is one. Grade
        // comes before deck, because a resident's deck depends on the grade he fights at.
        var (first, handicap) = (FirstOpponent.For(against), Handicap.For(against));
        var grade = first?.Level ?? handicap.Near(resident.Grade, against.Get<Heroes>().Grade);
        var deck = first?.Formation.Ints("skills") ?? resident.DeckAt(grade);
        var formation = FormationOf(first?.Formation.Int("roleid") ?? resident.Hero, grade, deck);
        formation.nandu = first?.Difficulty ?? handicap.DifficultyOf(resident);
        formation.hp_strength = first?.Formation.Float("hp_strength") ?? handicap.Health;
        // The head follows the hero in the formation, since a first opponent may play another hero
        // than the resident's own.
        var person = Person.Of(resident, against.Today) with { Head = int.Parse(GamePara.GetHead(formation.roleid)) };
        var user = UserOf(person, resident.Wins, resident.Losses, streak: 0);
        var skills = SkillItemData.AllAt(first?.Level ?? handicap.Near(resident.SkillLevel, DeckLevelOf(against)), deck.Join(','));
        return new(user, formation, skills, CastleOf(resident.Castle, first?.Level ?? handicap.Near(resident.CastleLevel, against.Get<Castles>().Level)));
    }

    /// <summary>The fight setup record. Where only one side is a person, it is the left one.</summary>
    public static FightDataStruct Setup(Contender left, Contender right, RoomKind kind)
    {
        var data = new FightDataStruct
        {
            type = kind.FightType,
            duanwei = Standing.TierOf(left.User.weiwang),
            npcIds = [.. from side in new[] { left, right } where side.User.isNpc select side.User.id],
            castleL = left.Castle,
            castleR = right.Castle,
        };
        // The teams are written into the contenders' own user objects, so a contender set up again
        // takes the team of the later call.
        left.User.team = UserData.LeftTeam;
        right.User.team = kind.AreAllies ? UserData.LeftTeam : UserData.RightTeam;
        data.Add(left.User, left.Formation, left.Skills);
        data.Add(right.User, right.Formation, right.Skills);
        return data;
    }

    /// <summary>
    /// The rounded average level of the played deck, counting only cards that have a level; 1 if
    /// none has. Halves round to the even number: levels 4 and 5 give 4, levels 5 and 6 give 6.
    /// </summary>
    static int DeckLevelOf(Player player)
    {
        var levels = player.Get<Skills>().Levels;
        return (int)Math.Round(player.Get<Decks>().Played.Where(levels.ContainsKey).Select(skill => levels[skill]).DefaultIfEmpty(1).Average());
    }

    static UserData UserOf(Person person, int wins, int losses, int streak) => new()
    {
        id = person.Id,
        isNpc = person.IsResident,
        name = person.Name,
        head = person.Head,
        headbox = person.Frame,
        title = person.Title,
        weiwang = person.Points,
        win = wins,
        lose = losses,
        winningStreak = streak,
    };

    /// <summary>
    /// Splits a deck by position: the first card and those from the fifth on go to skills, the
    /// three between to originalskills, filled up with zeros. Deck 7,1,2,3,8 gives "7,8" and
    /// "1,2,3"; deck 7,1 gives "7" and "1,0,0".
    /// </summary>
    static FormationData FormationOf(int hero, int grade, int[] deck) => new()
    {
        roleid = hero,
        rolelv = grade,
        originalskills = deck.Skip(1).Concat(new int[Buttons]).Take(Buttons).Join(','),
        skills = deck.Take(1).Concat(deck.Skip(1 + Buttons)).Join(','),
    };

    static CastleData CastleOf(CastleLayout layout, int level) =>
        new() { level = level, skin = layout.Pedestal, mode = CastleData.DefaultMap, test_com = layout.Parts, com_tb = CastleItem.AllAt(level, layout.Parts) };
}
