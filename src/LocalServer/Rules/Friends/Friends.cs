namespace Keepfall.LocalServer;

/// <summary>
/// Whom a player knows: friends, open requests, and whom he has blocked. Two people's records change together. Residents can be friends too;
/// they accept at once and have no record.
/// </summary>
[SavedAs("friends")]
public sealed class Friends : PlayerRecord
{
    const int MostRequests = 50, MostBlocked = 100, LongestMessage = 30;

    const string NoRoom = "好友人数已达上限";

    static readonly Limit requests = new(20, TimeSpan.FromDays(1), "今天的好友申请太多了");

    /// <summary>The oldest first.</summary>
    public List<int> All { get; } = [];

    /// <summary>The messages of those who ask to become friends, by their id.</summary>
    public Dictionary<int, string> Requests { get; } = [];

    /// <summary>The people whom this one has asked.</summary>
    public HashSet<int> Asked { get; } = [];

    public List<int> Blocked { get; } = [];

    static int Most => Tables.Parameters.Int("friend limit");

    /// <summary>Whether one player has blocked another. Everything that one player can do to another asks here.</summary>
    public static bool Blocks(Realm realm, int player, int other) => realm.FindPlayer(player)?.Get<Friends>().Blocked.Contains(other) == true;

    /// <summary>Asks somebody to become a friend. Who is blocked isn't told.</summary>
    public void Ask(int id, string message)
    {
        Refuse.If(id == Player.Id, "不能添加自己为好友");
        Refuse.If(All.Contains(id), "你们已经是好友了");
        Refuse.If(Blocked.Contains(id), "该玩家已在您的黑名单内");
        Refuse.If(All.Count >= Most, NoRoom);
        if (Resident.Find(id) is { } resident)
        {
            All.Add(id);
            Player.Push("AgreeNewFriend", FriendRow.Of(Player, Person.Of(resident, Player.Today)));
            return;
        }
        var other = Player.Realm.GetPlayer(id);
        // Two who ask each other would both wait for an answer.
        if (Requests.ContainsKey(id))
        {
            Accept(id);
            Player.Push("AgreeNewFriend", FriendRow.Of(Player, Person.Of(other)));
            return;
        }
        var theirs = other.Get<Friends>();
        Refuse.Unless(other.Get<Profile>().TakesRequests, "该玩家拒绝好友申请");
        Refuse.If(theirs.All.Count >= Most, "对方的好友人数已达上限");
        Refuse.If(theirs.Requests.Count >= MostRequests && !theirs.Requests.ContainsKey(Player.Id), "对方收到的好友申请太多了");
        message = message.Length == 0 ? "" : ChatText.Clean(message, LongestMessage);
        Player.Limit(requests);
        if (theirs.Blocked.Contains(Player.Id)) return;
        theirs.Requests[Player.Id] = message;
        Asked.Add(id);
        other.Push("RefreshNewFriendApply");
    }

    public void Accept(int id)
    {
        Refuse.Unless(Requests.ContainsKey(id), "这个申请已经不在了");
        var other = Player.Realm.GetPlayer(id);
        var theirs = other.Get<Friends>();
        Refuse.If(All.Count >= Most, NoRoom);
        Refuse.If(theirs.All.Count >= Most, "对方的好友人数已达上限");
        EndRequests(other);
        All.Add(id);
        theirs.All.Add(Player.Id);
        other.Push("AgreeNewFriend", FriendRow.Of(other, Person.Of(Player)));
    }

    public void Reject(int id)
    {
        Requests.Remove(id);
        Player.Realm.FindPlayer(id)?.Get<Friends>().Asked.Remove(Player.Id);
    }

    /// <summary>Ends a friendship on both sides.</summary>
    public void Remove(int id)
    {
        if (!All.Remove(id) || Player.Realm.FindPlayer(id) is not { } other) return;
        other.Get<Friends>().All.Remove(Player.Id);
        new PrivateMessages(Player.Realm).Drop(Player.Id, id);
        other.Push("DeleteFriend", Player.Id);
    }

    public void Block(int id)
    {
        Refuse.If(id == Player.Id || Person.Find(Player.Realm, id) is null, "没有这个玩家");
        if (Blocked.Contains(id)) return;
        Refuse.If(Blocked.Count >= MostBlocked, "黑名单已满");
        Blocked.Add(id);
        Remove(id);
        Player.Get<Challenges>().Reject(id);
        if (Player.Realm.FindPlayer(id) is not { } other) return;
        EndRequests(other);
        Player.Realm.Server.Duels.Invitations.EndBetween(Player.Realm, Player.Id, id);
    }

    /// <summary>Takes a player whose account is deleted out of everybody's lists.</summary>
    internal void Forget()
    {
        foreach (var id in All.ToArray()) Remove(id);
        foreach (var id in Asked.Concat(Requests.Keys).ToArray())
            if (Player.Realm.FindPlayer(id) is { } other) EndRequests(other);
    }

    void EndRequests(Player other)
    {
        var theirs = other.Get<Friends>();
        Requests.Remove(other.Id);
        Asked.Remove(other.Id);
        theirs.Requests.Remove(Player.Id);
        theirs.Asked.Remove(Player.Id);
    }
}
