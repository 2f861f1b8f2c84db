namespace Keepfall.LocalServer;

/// <summary>A skill or castle part that players collect: no normal attack, ultimate or hidden row.</summary>
public sealed record Card(CardKind Kind, Row Row)
{
    /// <summary>The "category" of a skill.</summary>
    const int Own = 1, Common = 2, Legend = 5;

    static readonly Lazy<Dictionary<int, Card>> byId = new(() => (
        from row in Tables.Get("skilltemp")
        where row.Int("category") is Own or Common or Legend && row.Int("is_hide") == 0
        select new Card(CardKind.Skill, row)).Concat(
        from row in Tables.Get("castle_parts")
        where row.Int("hidden") == 0
        select new Card(CardKind.Part, row)).ToDictionary(card => card.Id));

    public int Id { get; } = Row.Id;

    /// <summary>From 0, which only parts have that everybody begins with, to 4.</summary>
    public int Quality { get; } = Row.Int("quality");

    /// <summary>The hero whose own skill it is; 0 for a card that everybody can use.</summary>
    public int Hero { get; } = Row.Int("roleid", 0);

    /// <summary>The best points from which it is in the pool.</summary>
    public int Points { get; } = Row.Int("value", 0);

    /// <summary>Only levels of the castle challenge give its fragments.</summary>
    public bool FromLevelsOnly => Kind == CardKind.Part && Row.Int("unlock_type") == 1;

    public bool IsLegend => Kind == CardKind.Skill && Row.Int("category") == Legend;

    /// <summary>The item id of its fragments.</summary>
    public int Fragment => Kind == CardKind.Skill ? Prize.SkillCards + Id : Id;

    public static IEnumerable<Card> All(CardKind kind) => byId.Value.Values.Where(card => card.Kind == kind);

    public static bool Exists(int id) => byId.Value.ContainsKey(id);

    public static Card Get(int id) => byId.Value.GetValueOrDefault(id) ?? throw new RefusedException("没有这张卡:" + id);

    public static Card Get(CardKind kind, int id)
    {
        var card = Get(id);
        return card.Kind == kind ? card : throw new RefusedException("没有这张卡:" + id);
    }

    public static Card OfFragment(int item) => item >= Prize.SkillCards ? Get(CardKind.Skill, item - Prize.SkillCards) : Get(CardKind.Part, item);

    /// <summary>In the order in which the hero gets them.</summary>
    public static IEnumerable<Card> OwnSkillsOf(int hero) => All(CardKind.Skill).Where(card => card.Hero == hero).OrderBy(card => card.Row.Int("unlock_level"));
}
