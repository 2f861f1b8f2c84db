namespace Keepfall.LocalServer;

/// <summary>Who brought the player to this server, and whom the player has brought. Each friend is worth a point, and more when he gets on.</summary>
[SavedAs("referrals")]
public sealed class Referrals : PlayerRecord
{
    /// <summary>The number by which "ClearCache" lets the client load this again.</summary>
    const string Cache = "8";

    /// <summary>A friend's best points that bring another point each.</summary>
    static readonly int[] goals = [100, 450];

    /// <summary>The player whose code was entered; 0 for none.</summary>
    public int InvitedBy { get; private set; }

    /// <summary>In the order in which they came.</summary>
    public List<int> Invited { get; } = [];

    /// <summary>The points whose prize was taken.</summary>
    public SortedSet<int> Taken { get; } = [];

    public IEnumerable<Player> Friends => Invited.Select(Player.Realm.FindPlayer).OfType<Player>().Where(static friend => !friend.IsDeleted);

    public int Points => Invited.Count + Friends.Sum(static friend => goals.Count(goal => friend.Get<Standing>().BestPoints >= goal));

    /// <summary>Enters the code of the one who invited the player, for good. He must have been here before, so that there are no circles.</summary>
    public void Accept(int inviter)
    {
        Check(inviter).Invited.Add(Player.Id);
        InvitedBy = inviter;
        TellInviter();
    }

    /// <summary>The record of somebody whose invitation the player can accept.</summary>
    public Referrals Check(int inviter)
    {
        Refuse.Unless(InvitedBy == 0, "你已经填过邀请码了");
        Refuse.If(inviter == Player.Id, "不能使用自己的邀请码");
        Refuse.If(Player.Get<Standing>().BestPoints >= Tables.Parameters.Int("yaoqing_number"), "你的威望太高，不能再填邀请码");
        var friend = Player.Realm.FindPlayer(inviter);
        Refuse.If(friend is null or { IsDeleted: true }, "没有这个邀请码");
        Refuse.If(inviter > Player.Id, "他比你来得晚，不能邀请你");
        return friend!.Get<Referrals>();
    }

    public Prizes Take(int points)
    {
        var steps = Tables.Parameters.Text("huodong_shareprize").Split('|').Select(static step => ZMethodTool.Split(step, ',', 0));
        if (steps.FirstOrDefault(step => step[0] == points) is not [_, var item, var count]) throw new RefusedException("没有这个奖励");
        Refuse.If(Points < points, "积分不足");
        Refuse.Unless(Taken.Add(points), "这份奖励已经领过了");
        return Player.Inventory.Grant(item, count);
    }

    /// <summary>Lets the inviter see that the player has got on.</summary>
    public void Rise(int before, int now)
    {
        if (InvitedBy != 0 && goals.Any(goal => before < goal && goal <= now)) TellInviter();
    }

    void TellInviter() => Player.Realm.FindPlayer(InvitedBy)?.Push("ClearCache", Cache);
}
