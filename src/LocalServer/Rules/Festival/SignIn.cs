namespace Keepfall.LocalServer;

/// <summary>Seven gifts, one a day on which the player comes. The day after the last one a new round begins.</summary>
[SavedAs("sign-in")]
public sealed class SignIn : PlayerRecord
{
    const int Gifts = 7;

    /// <summary>Counts from 0.</summary>
    public int Round { get; private set; }

    /// <summary>The gifts taken in this round.</summary>
    public int Taken { get; private set; }

    public DateTimeOffset LastTaken { get; private set; }

    /// <summary>The row of "login_gift": the first round has its own, the others take turns.</summary>
    public int Kind => Round == 0 ? 1 : 2 + (Round - 1) % 2;

    /// <inheritdoc cref="ChoiceCards.Choose"/>
    public Prizes Take(int choice)
    {
        Refuse.Unless(Taken < Gifts && Player.IsLaterDayThan(LastTaken), "今天已经签到了");
        Taken++;
        LastTaken = Player.Now;
        return Player.Inventory.Grant(ChoiceCards.Choose(Tables.Get("login_gift")[Kind].Prizes(Taken.ToString()), choice));
    }

    protected override void CatchUp()
    {
        if (Taken < Gifts || !Player.IsLaterDayThan(LastTaken)) return;
        Round++;
        Taken = 0;
    }
}
