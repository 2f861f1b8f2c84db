using System.Collections;

namespace Keepfall.Game;

/// <summary>The guild's chat. Its rows lie in the player's data; the lists that show it hear of new ones here.</summary>
public static class WCUnionMessage
{
    const string CREATE_FIGHT_MESSAGE = "CreatFightMes";

    /// <summary>A new message that is shown.</summary>
    public static event Action<UnionTempMes>? Said;

    /// <summary>Gets the member whose offer to fight no longer stands.</summary>
    public static event Action<int>? OfferEnded;

    /// <summary>What members wrote, who has joined, and who wants to fight, the oldest first.</summary>
    public static IEnumerable<UnionTempMes> Shown
    {
        get
        {
            var messages = (ZUserData.instance?.messageData ?? []).ConvertAll(static row => new UnionTempMes(row));
            // The last word of a member about a fight counts: an offer, or its withdrawal.
            var offers = messages.Where(static message => message.type == UnionChatType.Fight)
                .GroupBy(static message => message.id, static (_, all) => all.Last()).ToHashSet();
            return messages.Where(message => IsShown(message) && (message.type != UnionChatType.Fight || offers.Contains(message))).OrderBy(TimeOf);
        }
    }

    /// <summary>Adds a new message.</summary>
    public static void UpdateUnionChatMessage(UnionTempMes message)
    {
        if (message.type == UnionChatType.NewMember && !JudgeNewMemberMessageCanShow(message.data)) return;
        if (message.type == UnionChatType.Fight)
        {
            // One member has one offer.
            ZUserData.instance?.messageData.RemoveAll(row => row.GetVal("method", "") == CREATE_FIGHT_MESSAGE && row.GetVal("userid", 0) == message.id);
            OfferEnded?.Invoke(message.id);
            WCSystemMessage.RecordWCSystemMessage(SystemMessageType.UnionBattle, message.data.GetVal("name", ""));
            if (message.method != CREATE_FIGHT_MESSAGE) return;
        }
        ZUserData.instance?.messageData.Add(message.data);
        if (IsShown(message)) Said?.Invoke(message);
    }

    /// <summary>Only a notice that somebody left isn't shown.</summary>
    public static bool JudgeNewMemberMessageCanShow(Hashtable row) => row.GetVal("msg", "").Split('|') is not [_, "已离开公国", ..];

    static long TimeOf(UnionTempMes message) => message.data.GetVal("time", 0L) is not 0 and var time ? time : message.data.GetVal("created_at", 0L);

    static bool IsShown(UnionTempMes message) => message.type switch
    {
        UnionChatType.Normal or UnionChatType.Request => true,
        UnionChatType.NewMember => JudgeNewMemberMessageCanShow(message.data),
        _ => message.method == CREATE_FIGHT_MESSAGE,
    };
}
