using System.Collections;

namespace Keepfall.Game;

/// <summary>The guild's home: its chat, who is there, who wants to fight and who asks for donations.</summary>
[Placeholder("guild")]
public sealed class UnionInfoPanel : HaveUnionPanelBase
{
    /// <summary>Messages, and notices about members who joined or left. The oldest comes first.</summary>
    public List<Hashtable> Chat { get; } = [];

    /// <summary>Members who want to fight.</summary>
    public List<Hashtable> FightOffers { get; } = [];

    public List<Hashtable> Donations { get; private set; } = [];

    /// <summary>The members online and in total, such as 3/20.</summary>
    public string MemberCount { get; private set; } = "";

    public void UpdateUnionChatPanel(Hashtable row) => Chat.Add(row);

    public void CreatNewMemberMes(Hashtable row) => Chat.Add(row);

    public void CreatFightMes(Hashtable row) => FightOffers.Add(row);

    /// <summary>Removes the player's own offers.</summary>
    public void DesFigMes() => DesOtherFiMes(ZUserData.instance?.userId ?? 0);

    public void DesOtherFiMes(int userId) => FightOffers.RemoveAll(offer => offer.GetVal("user_id", 0) == userId);

    public void FlushUnionMemCount()
    {
        var members = ZUserData.instance?.GetUnionMembers().Values.ToArray() ?? [];
        MemberCount = $"{members.Count(member => member.GetVal("is_online", false))}/{members.Length}";
    }

    /// <summary>Reloads the requests for donations.</summary>
    public void DonateTask() => ZServer.instance?.CallWithoutMask("GetGuildDonationList", (code, data) =>
    {
        if (code == 0) Donations = [.. (HashtableTool.ToList<Hashtable>(data) ?? []).OrderBy(row => row.GetVal("created_at", 0L))];
    });
}
