namespace Keepfall.LocalServer;

/// <summary>
/// A computer player, so that every search and ranking has somebody in it. It is computed from the parameter "resident_seed" and
/// never saved; duels don't change it.
/// </summary>
public sealed class Resident
{
    const int FirstId = 9001, Count = 200;
    const int TopPoints = 4200, DailySwing = 40, TopGrade = 20;

    /// <summary>Above 1 it puts more residents at low points, where most players are.</summary>
    const double Crowding = 1.6;

    /// <summary>The home points from which residents wear them.</summary>
    static readonly (int From, int Id)[] titles = [(0, Profile.FirstTitle), (900, 5002), (1300, 5003), (1700, 5004), (1900, 5006), (3900, 5005)];

    readonly int index;

    Resident(int index, string name)
    {
        this.index = index;
        Name = name;
        HomePoints = (int)Math.Round(TopPoints * Math.Pow(index / (Count - 1.0), Crowding));
        Tier = Standing.TierOf(HomePoints);
        Grade = Math.Min(TopGrade, 1 + (int)(Math.Sqrt(HomePoints) / 3));
        Hero = Dice(Purpose.Hero).Pick(Heroes.All.Where(hero => Tables.Get("roletemplate")[hero].Int("duanwei_unlock") <= Tier));
        Title = Dice(Purpose.Title).Pick(titles.Where(title => title.From <= HomePoints)).Id;
    }

    /// <summary>Each has its own random sequence, so that a change to one rule leaves the others' results alone. Don't reorder.</summary>
    enum Purpose
    {
        Name,
        Points,
        Hero,
        Deck,
        Castle,
        EndlessLevel,
        Location,
        Title,
    }

    /// <summary>By rising home points.</summary>
    public static IReadOnlyList<Resident> All => field ??= [.. new SplitMix64(Seed, (int)Purpose.Name).Shuffled(Tables.Get("npcname"))
        .Take(Count).Select((row, index) => new Resident(index, row.Text("name")))];

    public int Id => FirstId + index;

    public string Name { get; }

    /// <summary>What its points swing around. Everything else follows from these, so it stays the same from day to day.</summary>
    public int HomePoints { get; }

    public int Tier { get; }

    /// <summary>More than its points ever are on a day.</summary>
    public int BestPoints => HomePoints + DailySwing;

    /// <summary>Also the weakest has fought more often than anybody remembers.</summary>
    public int Wins => 10 + HomePoints / 12;

    public int Losses => 20 + HomePoints / 15;

    public int Grade { get; }

    public int SkillLevel => (int)Math.Ceiling(Grade * 0.65m);

    public int CastleLevel => (int)Math.Ceiling(Grade * 0.7m);

    public int Hero { get; }

    public int Head => int.Parse(GamePara.GetHead(Hero));

    /// <summary>One of those that a player of its points has earned.</summary>
    public int Title { get; }

    public string Location => field ??= Dice(Purpose.Location).Pick(Tables.Get("ranking_list_location"))!.Text("name");

    public CastleLayout Castle => field ??= ResidentCastle.Build(this, Dice(Purpose.Castle));

    public bool SharesCastle => index % 4 == 0;

    /// <summary>Of its shared castle.</summary>
    public int Likes => SharesCastle ? HomePoints / 20 : 0;

    static int Seed => Tables.Parameters.Int("resident_seed");

    public static Resident? Find(int id) => All.ElementAtOrDefault(id - FirstId);

    public int PointsOn(DateOnly day) => Math.Max(0, HomePoints + Dice(Purpose.Points, day.DayNumber).Next(2 * DailySwing + 1) - DailySwing);

    /// <summary>Of a score that the best resident has whole, as much as its home points are of the most points.</summary>
    public int ShareOf(int best) => best * HomePoints / TopPoints;

    /// <summary>From 0 to 1: how well it did in an endless level of the castle challenge that week.</summary>
    public float ChanceOf(int week, int level) => Dice(Purpose.EndlessLevel, week * 1000 + level).Next(1001) / 1000f;

    /// <summary>In the form of <see cref="HeroDecks"/>, for the grade that it fights with.</summary>
    public int[] DeckAt(int grade) => ResidentDeck.Build(this, grade, Dice(Purpose.Deck));

    /// <summary>The cards that everybody can use and that its home points have reached.</summary>
    internal IEnumerable<Card> Pool(CardKind kind) => Card.All(kind).Where(card => card.Hero == 0 && card.Points <= HomePoints);

    SplitMix64 Dice(Purpose purpose, int day = 0) => new(Seed, index, (int)purpose, day);
}
