using System.Collections;

namespace Keepfall.Game;

/// <summary>The guild's chat as the chat panel shows it. Its rows lie in the player's data.</summary>
public static class WCUnionMessage
{
    /// <summary>What members wrote, and who has joined, the oldest first.</summary>
    public static IEnumerable<UnionTempMes> Shown =>
        (ZUserData.instance?.messageData ?? []).ConvertAll(static row => new UnionTempMes(row)).Where(IsShown).OrderBy(static message => message.myTime);

    /// <summary>Adds a new message.</summary>
    public static void UpdateUnionChatMessage(UnionTempMes message)
    {
        if (message.type == UnionChatType.NewMember && !JudgeNewMemberMessageCanShow(message.data)) return;
        ZUserData.instance?.messageData.Add(message.data);
        if (IsShown(message)) WorldChatPanel.current?.CreateUnionChatMessage(message);
        if (message.type == UnionChatType.Fight) WCSystemMessage.RecordWCSystemMessage(SystemMessageType.UnionBattle, message.data.GetVal("name", ""));
    }

    /// <summary>Only a notice that somebody left isn't shown.</summary>
    public static bool JudgeNewMemberMessageCanShow(Hashtable row) => row.GetVal("msg", "").Split('|') is not [_, "已离开公国", ..];

    // PENDING(guild): of each member, his latest offer to fight that still stands
    static bool IsShown(UnionTempMes message) =>
        message.type == UnionChatType.Normal && message.method != "SomeBodyAskSkill" || message.type == UnionChatType.NewMember && JudgeNewMemberMessageCanShow(message.data);
}
