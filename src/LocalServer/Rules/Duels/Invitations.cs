namespace Keepfall.LocalServer;

/// <summary>
/// Open invitations to friendly duels. They live in memory and on the duel clock, and end with an answer, after a while, or when one of the two
/// leaves or enters another fight. Whoever still waits is told. Use it inside a transaction.
/// </summary>
sealed class Invitations(DuelHall hall)
{
    /// <summary>The client's "fight_type".</summary>
    public const int ByFriend = 0, InGuild = 1, Challenge = 2;

    public const string Unavailable = "对方现在不能应战";

    /// <summary>In seconds: how long one stays open, a resident thinks it over, and somebody who has blocked the sender seems to.</summary>
    const double Life = 60, ResidentsPause = 1, BlockedPause = 5;

    /// <summary>In seconds: the longest gap in a bad line that an invitation outlasts.</summary>
    const double LongestGap = 10;

    /// <summary>Seconds after a refusal in which the same player can't be invited again.</summary>
    const double RefusalPause = 10;

    static readonly Limit invitations = new(30, TimeSpan.FromDays(1), "今天的约战邀请太多了");

    /// <summary>Of one player, by people who aren't his friends. Each opens a dialog on his screen.</summary>
    static readonly Limit fromStrangers = new(10, TimeSpan.FromMinutes(10), "对方收到的约战邀请太多了，请稍后再试");

    /// <summary>By sender, who has one at a time.</summary>
    readonly Dictionary<int, Invitation> open = [];

    readonly Dictionary<(int From, int To), double> refusals = [];

    public bool IsEmpty => open.Count == 0;

    public void Send(Player from, int to)
    {
        var realm = from.Realm;
        var other = realm.FindPlayer(to);
        Refuse.If(to == from.Id || other is null && Resident.Find(to) is null, "没有这个玩家");
        // Two who invite each other at once would both wait for an answer.
        if (open.TryGetValue(to, out var invitation) && invitation is { IsIgnored: false } && invitation.To == from.Id)
        {
            Accept(from, to);
            from.Push("CancelInviteFriend", OfferOf(to));
            return;
        }
        Refuse.If(open.ContainsKey(from.Id), "你已经发出了一个约战邀请");
        Refuse.If(hall.IsEngaged(from.Id), Unavailable);
        if (other is not null)
        {
            Refuse.Unless(other.IsOnline, "离线玩家无法约战");
            Refuse.If(hall.IsEngaged(to), "玩家正在游戏中无法约战");
            Refuse.Unless(other.Get<Profile>().TakesFights, "该玩家拒绝约战邀请");
        }
        Refuse.If(refusals.TryGetValue((from.Id, to), out var refused) && hall.Now - refused < RefusalPause, "对方刚刚拒绝了你，请稍后再试");
        from.Limit(invitations);
        var isIgnored = Friends.Blocks(realm, to, from.Id);
        if (!isIgnored && other?.Get<Friends>().All.Contains(from.Id) == false) realm.Server.Limits.Apply(fromStrangers, to);
        open[from.Id] = new(to, hall.Now, isIgnored, hall.Now);
        if (!isIgnored) other?.Push("InviteFriendToFight", Offer(Person.Of(from), ByFriend));
    }

    /// <summary>Opens the room, if the invitation still stands and both are still free.</summary>
    public void Accept(Player player, int from)
    {
        Refuse.Unless(open.GetValueOrDefault(from).To == player.Id, Unavailable);
        var sender = player.Realm.GetPlayer(from);
        Refuse.Unless(sender.IsOnline, Unavailable);
        Begin(player.Realm, new FriendlyDuel(), Contender.Of(sender), Contender.Of(player));
    }

    /// <summary>Does nothing when the invitation is gone: clients also withdraw one that was refused.</summary>
    public void Withdraw(Player from, int to)
    {
        if (open.GetValueOrDefault(from.Id).To == to) End(from.Realm, from.Id, tellSender: false);
    }

    public void Reject(Player player, int from)
    {
        if (open.GetValueOrDefault(from).To != player.Id) return;
        refusals[(from, player.Id)] = hall.Now;
        End(player.Realm, from, tellReceiver: false);
    }

    /// <summary>Ends any invitation between two players, as when one blocks the other.</summary>
    public void EndBetween(Realm realm, int a, int b)
    {
        if (open.GetValueOrDefault(a).To == b) End(realm, a);
        if (open.GetValueOrDefault(b).To == a) End(realm, b);
    }

    /// <summary>Sends two people, or one and a resident, into a room of their own.</summary>
    public void Begin(Realm realm, RoomKind kind, Contender left, Contender right)
    {
        var room = hall.Open(realm, kind, left, right);
        foreach (var seat in room.People)
        {
            // Somebody else whom he had invited is told.
            if (open.TryGetValue(seat.Id, out var invitation) && room.People.All(other => other.Id != invitation.To)) End(realm, seat.Id, tellSender: false);
            open.Remove(seat.Id);
            realm.GetPlayer(seat.Id).Push("AcceptFriendToFight", hall.AddressOf(room, seat.Id));
        }
    }

    /// <summary>Answers for residents, and ends the invitations that nobody can answer any more.</summary>
    public void Tick(Realm realm)
    {
        foreach (var (from, invitation) in open.ToArray())
        {
            var (to, sent, isIgnored, seen) = invitation;
            var age = hall.Now - sent;
            if (IsHere(realm, from) && IsHere(realm, to)) open[from] = invitation with { Seen = seen = hall.Now };
            if (hall.IsEngaged(from) || hall.IsEngaged(to) || hall.Now - seen > LongestGap || age > Life || isIgnored && age > BlockedPause)
                End(realm, from, why: isIgnored ? null : Unavailable);
            else if (Resident.Find(to) is { } resident && age > ResidentsPause)
            {
                var player = realm.GetPlayer(from);
                Begin(realm, new FriendlyDuel(), Contender.Of(player), Contender.Of(resident, player));
            }
        }
        foreach (var (pair, time) in refusals)
            if (hall.Now - time > RefusalPause) refusals.Remove(pair);
    }

    /// <summary>The record in which a client is told who wants to fight.</summary>
    public static Hashtable Offer(Person from, int type) => new()
    {
        ["userid"] = from.Id,
        ["fight_type"] = type,
        ["name"] = from.Name,
        ["head"] = from.Head,
        ["head_box"] = from.Frame,
        ["title"] = from.Title,
    };

    static bool IsHere(Realm realm, int player) => Resident.Find(player) is not null || realm.FindPlayer(player) is { IsOnline: true };

    /// <param name="why">What the sender reads; without it, that he was refused.</param>
    void End(Realm realm, int from, bool tellSender = true, bool tellReceiver = true, string? why = null)
    {
        if (!open.Remove(from, out var invitation)) return;
        if (tellSender) realm.FindPlayer(from)?.Push("RefuseFriendToFight", new Hashtable { ["msg"] = why });
        if (tellReceiver && !invitation.IsIgnored)
            realm.FindPlayer(invitation.To)?.Push("CancelInviteFriend", OfferOf(from));
    }

    /// <summary>Names an invitation to its receiver.</summary>
    static Hashtable OfferOf(int from) => new() { ["userid"] = from, ["fight_type"] = ByFriend };

    /// <param name="Seen">When both were last online.</param>
    readonly record struct Invitation(int To, double Sent, bool IsIgnored, double Seen);
}
