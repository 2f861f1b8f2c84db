namespace Keepfall.LocalServer;

/// <summary>What the rooms of a mode do in their own way: who sits where, how they end and what they pay. A mode that opens rooms has a subclass.</summary>
class RoomKind(string fightType)
{
    /// <summary>The fight's type in its setup record.</summary>
    public string FightType => fightType;

    /// <summary>What clients are told when they are sent to the room.</summary>
    public virtual string RoomType => fightType;

    /// <summary>
    /// Both players are on the left side, against something that their clients bring. Such a fight ends by <see cref="DuelHall.End"/>, or when both have left.
    /// </summary>
    public virtual bool AreAllies => false;

    /// <summary>Where the mode's players go after a fight to which they have come back; null for home.</summary>
    public virtual object? ReturnTo => null;

    /// <summary>Adds to the setup record what both clients, watchers and replays must agree on. "otherData" is all that replays keep of such things.</summary>
    public virtual void Complete(Hashtable setup) { }

    /// <summary>Changes what a duel that wasn't void changes for one of its players. Null when nothing is shown for it.</summary>
    public virtual DuelPay? Pay(Player player, Outcome outcome, Seat seat, Seat opponent) => null;

    /// <summary>Called once, after all players were paid, in the same transaction.</summary>
    /// <param name="ofLeft">The left side's outcome; null when the duel is void.</param>
    public virtual void Ended(Realm realm, Outcome? ofLeft) { }

    /// <summary>Called when watchers are told the end, which they see a moment later than the server decides it.</summary>
    public virtual void WatchedToTheEnd(Realm realm) { }
}
