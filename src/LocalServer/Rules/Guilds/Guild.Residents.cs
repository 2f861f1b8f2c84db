namespace Keepfall.LocalServer;

/// <summary>
/// What the residents of a guild do, so that nobody is alone in one. It is worked out when a member looks at the guild: they join or apply, give
/// fragments, ask for some, and one wants to fight.
/// </summary>
partial class Guild
{
    const int NewADay = 2;

    /// <summary>The hours at which one of them asks for fragments.</summary>
    static readonly int[] requestHours = [8, 18];

    /// <summary>Between a request and a resident's gift, and between two gifts.</summary>
    static readonly TimeSpan giftPause = TimeSpan.FromMinutes(10);

    /// <summary>The last day on which residents joined or applied.</summary>
    public DateOnly Day { get; private set; }

    /// <summary>Of the last resident's request.</summary>
    public DateTimeOffset LastAsked { get; private set; }

    /// <summary>They don't apply again.</summary>
    public HashSet<int> RefusedResidents { get; } = [];

    IEnumerable<Resident> Residents => Members.Select(static member => Resident.Find(member.Id)).OfType<Resident>();

    /// <summary>The one who takes friendly duels today.</summary>
    public Resident? Sparring => Residents.ToList() is { Count: > 0 } all ? all[Realm.Today.DayNumber % all.Count] : null;

    /// <summary>Brings the guild up to the present for a member who looks at it.</summary>
    public void Visit(Player visitor)
    {
        if (!IsOfResidents) Grow();
        GiveFragments();
        if (Requests.RemoveAll(request => request.End <= Realm.Now) > 0) Tell("NeedFlushGuildDonation");
        AskFor(visitor);
        Raise(GuildGoal.Points, Points);
    }

    /// <summary>Residents join only while the guild is half empty, so players always find room.</summary>
    void Grow()
    {
        if (Day >= Realm.Today) return;
        var free = Admission == Admission.Closed
            ? 0
            : MostMembers / 2 - Members.Count - Applications.Count(static application => Resident.Find(application.Id) is not null);
        var arrivals = Math.Min(free, NewADay * (Realm.Today.DayNumber - Day.DayNumber));
        Day = Realm.Today;
        if (arrivals <= 0) return;
        var points = AveragePoints;
        foreach (var resident in FreeResidents(Realm).Where(IsNew).OrderBy(resident => Math.Abs(resident.HomePoints - points)).Take(arrivals).ToArray())
        {
            if (Admission == Admission.AtOnce) Admit(resident.Id);
            else Ask(resident.Id);
        }

        bool IsNew(Resident resident) =>
            Find(resident.Id) is null && !RefusedResidents.Contains(resident.Id) && !Applications.Exists(application => application.Id == resident.Id);
    }

    /// <summary>Those who were in no guild before this transaction.</summary>
    public static List<Resident> FreeResidents(Realm realm)
    {
        var taken = realm.Database.Rows(
            "SELECT json_extract(value, '$.Id') FROM records, json_each(records.json, '$.Members') WHERE kind = 'guild'",
            static row => row.GetInt32(0)).ToHashSet();
        return [.. Resident.All.Where(resident => !taken.Contains(resident.Id) && ResidentGuild.Of(resident) is null)];
    }

    /// <summary>Each gives one fragment a day, to the player who asked first for a card that its points allow.</summary>
    void GiveFragments()
    {
        foreach (var request in Requests.Where(static request => Resident.Find(request.Member) is null).ToArray())
        {
            var time = request.Created;
            foreach (var giver in Members.Where(static member => member.IsResident))
            {
                time += giftPause;
                if (request.IsComplete || time > Realm.Now || time > request.End) break;
                var day = DateOnly.FromDateTime(time.DateTime);
                if (giver.LastGift >= day || request.Given.ContainsKey(giver.Id) || request.Card.Points > Resident.Find(giver.Id)!.HomePoints) continue;
                giver.LastGift = day;
                Pass(request, giver.Id);
            }
        }
    }

    /// <summary>One of them asks for something that the visitor could give, if there is anything.</summary>
    void AskFor(Player visitor)
    {
        var start = requestHours.SelectMany(hour => new[] { At(Realm.Today, hour), At(Realm.Today.AddDays(-1), hour) }).Where(time => time <= Realm.Now).Max();
        if (start <= LastAsked || Realm.Now >= start + GuildRequest.Life) return;
        var residents = Members.Where(member => member.Joined <= start).Select(static member => Resident.Find(member.Id)).OfType<Resident>().ToList();
        if (residents.Count == 0) return;
        LastAsked = start;
        var resident = residents[Realm.Chance.Next(residents.Count)];
        var cards = resident.Pool(CardKind.Skill).Concat(resident.Pool(CardKind.Part)).Where(static card => card.Row.Int("donate", 0) == 1).ToList();
        if (cards.FindAll(card => visitor.Inventory.Count(card.Fragment) > 0) is { Count: > 0 } held) cards = held;
        if (cards.Count > 0) Request(resident.Id, cards[Realm.Chance.Next(cards.Count)].Id, start);

        DateTimeOffset At(DateOnly day, int hour) => new(day, new(hour, 0), Realm.Now.Offset);
    }
}
