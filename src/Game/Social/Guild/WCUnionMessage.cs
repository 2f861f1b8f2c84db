using System.Collections;

namespace Keepfall.Game;

/// <summary>The guild's chat as the chat panel shows it. Its rows lie in the player's data.</summary>
public static class WCUnionMessage
{
    const string CREATE_FIGHT_MESSAGE = "CreatFightMes";

    /// <summary>What members wrote, who has joined, and who wants to fight, the oldest first.</summary>
    public static IEnumerable<UnionTempMes> Shown =>
        (ZUserData.instance?.messageData ?? []).ConvertAll(static row => new UnionTempMes(row)).Where(IsShown).OrderBy(static message => message.myTime);

    /// <summary>Adds a new message.</summary>
    public static void UpdateUnionChatMessage(UnionTempMes message)
    {
        if (message.type == UnionChatType.NewMember && !JudgeNewMemberMessageCanShow(message.data)) return;
        if (message.type == UnionChatType.Fight && message.method != CREATE_FIGHT_MESSAGE)
        {
            ZUserData.instance?.messageData.RemoveAll(row => row.GetVal("method", "") == CREATE_FIGHT_MESSAGE && row.GetVal("userid", 0) == message.id);
            WorldChatPanel.current?.DesOtherFiMes(message.id);
            return;
        }
        ZUserData.instance?.messageData.Add(message.data);
        if (IsShown(message)) WorldChatPanel.current?.CreateUnionChatMessage(message);
        if (message.type == UnionChatType.Fight) WCSystemMessage.RecordWCSystemMessage(SystemMessageType.UnionBattle, message.data.GetVal("name", ""));
    }

    /// <summary>Only a notice that somebody left isn't shown.</summary>
    public static bool JudgeNewMemberMessageCanShow(Hashtable row) => row.GetVal("msg", "").Split('|') is not [_, "已离开公国", ..];

    static bool IsShown(UnionTempMes message) => message.type switch
    {
        UnionChatType.Normal => message.method != "SomeBodyAskSkill",
        UnionChatType.NewMember => JudgeNewMemberMessageCanShow(message.data),
        _ => message.method == CREATE_FIGHT_MESSAGE,
    };
}
