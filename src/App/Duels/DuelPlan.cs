using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Duels;

/// <summary>Who meets in a duel. What isn't given is drawn from the seed; both sides get the levels and castles of residents of one tier.</summary>
sealed record DuelPlan(DuelPlan.Wish Left, DuelPlan.Wish Right)
{
    const int Buttons = 3, DrawnCards = 5, CommonCard = 2;

    public static readonly DuelPlan Any = new(new(), new());

    /// <summary>Cards that the computer can't play.</summary>
    static readonly int[] unplayable = [10000, 10060, 10070, 20056, 30280, 32050];

    public string Type { get; init; } = GamePara.FIGHT_TYPE_SINGLE;

    /// <summary>The tables must be loaded.</summary>
    public (Duelist Left, Duelist Right) Draw(int seed)
    {
        Tables.Open(ProjectContent.Bundles);
        var dice = new SplitMix64(seed);
        var model = dice.Pick(Resident.All)!;
        var difficulty = AILevelOfDifficulty.MinLevel + dice.Next(AILevelOfDifficulty.MaxLevel);
        // A sequence of its own for each side, so that a wish for one leaves the other as it is.
        return (Draw(Left, model, difficulty, new(seed, 1)), Draw(Right, model, difficulty, new(seed, 2)));
    }

    public Duel Start(int seed)
    {
        var (left, right) = Draw(seed);
        return new(left, right, seed, Type);
    }

    static Duelist Draw(Wish wish, Resident model, int difficulty, SplitMix64 dice)
    {
        var castle = dice.Pick(Resident.All.Where(resident => resident.Tier == model.Tier))!.Castle.Parts;
        var drawnHero = dice.Pick(GamePara.nfrole.Keys.Select(int.Parse).Order());
        var hero = wish.Hero ?? drawnHero;
        var own = int.Parse(FightDataStruct.FormationData.OriginalSkillsOf(hero).Split(',')[0]);
        var skills = wish.Skills ?? [dice.Pick(Cards(NFSkillInfo.Legend)), own, .. dice.Shuffled(Cards(CommonCard)).Take(DrawnCards)];
        var legend = Array.Find(skills, static id => GamePara.GetSkillConfig(id).GetVal("category", 0) == NFSkillInfo.Legend);
        var cards = Array.FindAll(skills, id => id != legend);
        return new(hero, string.Join(',', cards.Skip(Buttons).Prepend(legend)), castle, model.Grade)
        {
            Buttons = string.Join(',', cards.Concat(new int[Buttons]).Take(Buttons)),
            CardLevel = model.SkillLevel,
            Prestige = model.HomePoints,
            Difficulty = wish.Difficulty ?? difficulty,
        };
    }

    static IEnumerable<int> Cards(int category) =>
        from row in GamePara.nfskill.Values
        let id = row.GetVal("id", 0)
        where row.GetVal("category", 0) == category && row.GetVal("is_hide", 0) == 0 && id < 99000 && !unplayable.Contains(id)
        orderby id
        select id;

    /// <param name="Skills">The whole deck; the first three that aren't legends start on the buttons.</param>
    public sealed record Wish(int? Hero = null, int[]? Skills = null, int? Difficulty = null);
}
