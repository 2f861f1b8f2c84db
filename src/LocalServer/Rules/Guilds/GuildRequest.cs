namespace Keepfall.LocalServer;

/// <summary>A member asks the others for fragments of a card.</summary>
sealed class GuildRequest
{
    /// <summary>Of the fragments of one request, a member may give one in so many.</summary>
    const int Givers = 4;

    /// <summary>By quality: how many fragments it asks for, and the coins for each one given.</summary>
    static readonly int[] targets = [20, 20, 10, 4], coins = [30, 30, 60, 150];

    public static readonly TimeSpan Life = TimeSpan.FromHours(8);

    public int Id { get; init; }

    /// <summary>The player or resident who asks.</summary>
    public int Member { get; init; }

    /// <summary>The skill or castle part.</summary>
    public int Item { get; init; }

    public int Count { get; private set; }

    public DateTimeOffset Created { get; init; }

    /// <summary>By member, how many each has given.</summary>
    public Dictionary<int, int> Given { get; } = [];

    public Card Card => CardOf(Item);

    public DateTimeOffset End => Created + Life;

    public int Target => targets[Card.Quality];

    public int Coins => coins[Card.Quality];

    public bool IsComplete => Count >= Target;

    public static bool CanBeFor(int item) => Card.Exists(item) && Card.Get(item).Row.Int("donate", 0) == 1;

    /// <summary>Refuses a card that can't be asked for.</summary>
    public static Card CardOf(int item)
    {
        Refuse.Unless(CanBeFor(item), "这张卡不能请求捐赠");
        return Card.Get(item);
    }

    /// <summary>How many more a member may give.</summary>
    public int LeftFor(int member) => Math.Min(Target - Count, Math.Max(1, Target / Givers) - Given.GetValueOrDefault(member));

    public void Add(int giver)
    {
        Count++;
        Given[giver] = Given.GetValueOrDefault(giver) + 1;
    }
}
