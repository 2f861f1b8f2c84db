namespace Keepfall.LocalServer;

/// <summary>A round of the two camps. Every fourth week people sign up for two days and then fight for five. All times are the server's local ones.</summary>
public sealed record CampRound(int Number)
{
    const int Every = 28, ResultDays = 3, HeroBonus = 20, SkillBonus = 10;

    static readonly DateTime first = new(2025, 1, 27);

    public DateTime Begin => first.AddDays(Every * Number);

    /// <summary>Tuesday at ten in the evening.</summary>
    public DateTime SignUpEnd => Begin.AddHours(46);

    public DateTime FightsBegin => Begin.AddDays(2);

    public DateTime FightsEnd => Begin.AddDays(7);

    /// <summary>The cards that bring more points this time, with their percent.</summary>
    public IReadOnlyList<(int Card, int Percent)> Bonuses => field ??=
    [
        .. new SplitMix64(Number).Shuffled(Heroes.All).Take(2).Select(static hero => (hero, HeroBonus)),
        .. new SplitMix64(Number).Shuffled(Card.All(CardKind.Skill).Where(static card => card is { Hero: 0, IsLegend: false })).Take(2)
            .Select(static card => (card.Id, SkillBonus)),
    ];

    /// <summary>The round that clients are shown: the last one for some days after its end, then the next.</summary>
    public static CampRound At(DateTimeOffset now) =>
        new(Math.Max(0, (int)Math.Ceiling((now.DateTime - first.AddDays(7 + ResultDays)).TotalDays / Every)));

    public bool TakesSignUps(DateTimeOffset now) => Begin <= now.DateTime && now.DateTime < SignUpEnd;

    public bool IsFought(DateTimeOffset now) => FightsBegin <= now.DateTime && now.DateTime < FightsEnd;
}
