namespace Keepfall.LocalServer;

/// <summary>What a player searches for: whom it may meet, and the duel that follows. A mode with rules of its own has a subclass.</summary>
class DuelSearch(string type)
{
    const int PointsApart = 300;

    string Type => type;

    /// <summary>Whether the player may meet another one who searches.</summary>
    public virtual bool Suits(Player player, Player other, DuelSearch others) =>
        others.Type == type && Math.Abs(other.Get<Standing>().Points - player.Get<Standing>().Points) <= PointsApart;

    /// <summary>Those who can step in when nobody comes.</summary>
    public virtual IEnumerable<Resident> Residents(Player player) => Resident.All;

    public virtual Contender Bring(Player player) => Contender.Of(player);

    public virtual Contender Bring(Resident resident, Player against) => Contender.Of(resident, against);

    /// <summary>Called when the opponent is found.</summary>
    /// <param name="other">Null when it is a resident.</param>
    public virtual RoomKind Begin(Player player, Player? other, DuelSearch? others) => type == GamePara.FIGHT_TYPE_DEADBALL
        ? new RoomKind(type) : new LadderDuel(other is null && LadderDuel.IsLessonFor(player));
}
