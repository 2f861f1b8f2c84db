using System.Collections;

namespace Keepfall.Game;

/// <summary>The guild's chat as the chat panel shows it.</summary>
[Placeholder("chat")]
public static class WCUnionMessage
{
    public static readonly List<UnionTempMes> MESSAGES = [];

    /// <summary>Adds a new message.</summary>
    public static void UpdateUnionChatMessage(UnionTempMes message)
    {
        if (message.type == UnionChatType.NewMember && !JudgeNewMemberMessageCanShow(message.data)) return;
        ZUserData.instance?.messageData.Add(message.data);
        MESSAGES.Add(message);
        WorldChatPanel.current?.CreateUnionChatMessage(message);
        if (message.type == UnionChatType.Fight) WCSystemMessage.RecordWCSystemMessage(SystemMessageType.UnionBattle, message.data.GetVal("name", ""));
    }

    /// <summary>Only a notice that somebody left isn't shown.</summary>
    public static bool JudgeNewMemberMessageCanShow(Hashtable row) => row.GetVal("msg", "").Split('|') is not [_, "已离开公国", ..];
}
