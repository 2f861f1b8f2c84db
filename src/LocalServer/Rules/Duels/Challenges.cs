namespace Keepfall.LocalServer;

/// <summary>A resident that the player has beaten asks for another duel, and pays for it.</summary>
[SavedAs("challenges")]
public sealed class Challenges : PlayerRecord
{
    const int MostADay = 2;

    /// <summary>The residents beaten since the last challenge.</summary>
    public SortedSet<int> Beaten { get; } = [];

    /// <summary>Who waits for an answer; 0 for nobody.</summary>
    public int Challenger { get; private set; }

    public int SentToday { get; private set; }

    public DateOnly Day { get; private set; }

    /// <summary>False when nobody has a reason to, or the day's challenges are used up.</summary>
    public bool Send()
    {
        Beaten.ExceptWith(Player.Get<Friends>().Blocked);
        if (Beaten.Count == 0 || SentToday >= MostADay || !Player.Get<Profile>().TakesFights) return false;
        Challenger = Beaten.ElementAt(Player.Chance.Next(Beaten.Count));
        Beaten.Clear();
        SentToday++;
        Player.Push("InviteFriendToFight", Invitations.Offer(Person.Of(Resident.Find(Challenger)!, Player.Today), Invitations.Challenge));
        return true;
    }

    public void Accept(int resident)
    {
        Refuse.If(Challenger == 0 || Challenger != resident, Invitations.Unavailable);
        Challenger = 0;
        var kind = new FriendlyDuel(Tables.Parameters.Int("revenge_coin"));
        Player.Realm.Server.Duels.Invitations.Begin(Player.Realm, kind, Contender.Of(Player), Contender.Of(Resident.Find(resident)!, Player));
    }

    public void Reject(int resident)
    {
        if (Challenger == resident) Challenger = 0;
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        SentToday = 0;
    }
}
