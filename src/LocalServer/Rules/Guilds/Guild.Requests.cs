namespace Keepfall.LocalServer;

/// <summary>Members ask each other for fragments.</summary>
partial class Guild
{
    /// <summary>The code by which clients load the list again.</summary>
    const int IsGone = -2;

    /// <summary>The number of "ClearCache" by which a client loads its cards again.</summary>
    const string CardCache = "11";

    public int LastRequest { get; private set; }

    /// <summary>The oldest first. One that is complete or over is gone.</summary>
    public List<GuildRequest> Requests { get; } = [];

    public void Request(int member, int item, DateTimeOffset since)
    {
        var request = new GuildRequest { Id = ++LastRequest, Member = member, Item = item, Created = since };
        Requests.Add(request);
        Tell("send_chat_world", GuildRows.OfAsking(this, request, Realm));
        Tell("NeedFlushGuildDonation");
    }

    /// <summary>Moves one fragment from a player to whoever asks for it.</summary>
    public Prizes Give(Player giver, int id)
    {
        var request = Requests.Find(request => request.Id == id) ?? throw new RefusedException("这个请求已经结束了", IsGone);
        Refuse.If(request.Member == giver.Id, "你不能给自己捐赠碎片");
        Refuse.If(request.LeftFor(giver.Id) < 1, "捐赠次数已达上限");
        giver.Get<GuildMembership>().CountGift();
        giver.Inventory.Pay(request.Card.Fragment, 1);
        Pass(request, giver.Id);
        Add(GuildGoal.Gifts);
        return giver.Inventory.Grant(ItemId.Coin, request.Coins);
    }

    void Pass(GuildRequest request, int giver)
    {
        request.Add(giver);
        if (Resident.Find(request.Member) is null)
        {
            var receiver = Realm.GetPlayer(request.Member);
            receiver.Inventory.Grant(request.Card.Fragment, 1);
            receiver.Push("ClearCache", CardCache);
        }
        if (request.IsComplete) Requests.Remove(request);
        Tell("NeedFlushGuildDonation");
    }

    void EndRequestsOf(int member)
    {
        if (Requests.RemoveAll(request => request.Member == member) > 0) Tell("NeedFlushGuildDonation");
    }
}
