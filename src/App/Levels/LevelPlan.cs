using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Levels;

/// <summary>Who plays a level: 青叶 as a resident of the level's grade would, with the cards that the level's goals ask for.</summary>
static class LevelPlan
{
    const int Hero = 100005;
    const int Buttons = 3;

    /// <summary>The tables of the server must be open.</summary>
    public static Duelist HeroFor(NewPveData level, LevelPlayer player)
    {
        var model = Resident.All.MinBy(resident => Math.Abs(resident.Grade - level.level - player.Ahead))!;
        var cards = DeckOf(model, level);
        var hero = new Duelist(Hero, string.Join(',', cards.Skip(1 + Buttons).Prepend(cards[0])), CastleOf(model, level), model.Grade)
        {
            Buttons = string.Join(',', cards.Skip(1).Take(Buttons)),
            CardLevel = model.SkillLevel,
            Difficulty = GamePara.gameConfig.GetVal("pve_AI_level", 0),
        };
        return player.Dress?.Invoke(hero) ?? hero;
    }

    static int[] DeckOf(Resident model, NewPveData level)
    {
        var goals = GoalsOf(level).ToArray();
        var needed = goals.Where(static goal => goal.secondType is EndTaskSecondType.UseSkillMinTimes or EndTaskSecondType.AbilityToDealDamage);
        var banned = goals.Where(static goal => goal.secondType == EndTaskSecondType.CantUseSkill).Select(static goal => goal.value).ToArray();
        int[] own = [Card.OwnSkillsOf(Hero).First().Id, .. needed.Select(static goal => goal.value)];
        var deck = model.DeckAt(model.Grade);
        var others = deck.Skip(1).Where(id => id != 0 && !banned.Contains(id) && Card.Get(CardKind.Skill, id).Hero == 0);
        // With few others the card that a goal asks for soon comes again.
        var size = needed.Any() ? Buttons : deck.Count(static id => id != 0);
        return [deck[0], .. own.Concat(others).Distinct().Take(size).Concat(new int[Buttons])];
    }

    /// <summary>Puts what the goals ask for in the place of machines of the same shape.</summary>
    static string CastleOf(Resident model, NewPveData level)
    {
        var parts = PlacedPart.ParseLayout(model.Castle.Parts)!;
        var rules = Castles.RulesAt(model.CastleLevel);
        foreach (var goal in GoalsOf(level))
        {
            if (goal.secondType is not (EndTaskSecondType.UseCastleNumber or EndTaskSecondType.SpecialDestroyCastle)) continue;
            for (var i = 0; i < parts.Count && parts.Count(part => part.Id == goal.value) < goal.count; i++)
            {
                var old = parts[i];
                parts[i] = old with { Id = goal.value, Skin = Card.Get(CardKind.Part, goal.value).Row.Int("init_skin") };
                if (!rules.IsLegal(parts)) parts[i] = old;
            }
        }
        return PlacedPart.ToJson(parts);
    }

    static IEnumerable<EndTaskData> GoalsOf(NewPveData level) => level.endTask.Select(static id => new EndTaskData(GamePara.pveCondition[id]));
}
