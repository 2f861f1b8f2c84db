using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>The guild's home panel, even while another panel covers it.</summary>
    static UnionInfoPanel? GuildHome => NewUnionWidget.instance?.downUi?.GetUnionPanel<UnionInfoPanel>(ShowUnionPanel.UnionInfoPanel);

    static UnionInfoPanel? ShownGuildHome => ShownGuildPanel == ShowUnionPanel.UnionInfoPanel ? GuildHome : null;

    static ShowUnionPanel? ShownGuildPanel => NewUnionWidget.instance?.downUi?.CurrentShowUnionPanel;

    /// <summary>A message of the guild's channel.</summary>
    static void GuildMessage(Hashtable row)
    {
        if (WorldChatPanel.current is not null) WCUnionMessage.UpdateUnionChatMessage(new(row));
        else ZUserData.instance?.messageData.Add(row);
        switch (row.GetVal("type", UnionChatType.Normal))
        {
            case UnionChatType.Normal: Receive(row); break;
            case UnionChatType.NewMember: MemberJoined(row); break;
        }
    }

    static void MemberJoined(Hashtable row)
    {
        if (ZUserData.instance is not { } player) return;
        if (row.GetVal("user_id", 0) == player.userId) player.FlushAllUnionFormation(EnterGuild);
        else player.FlushUnionFormation(() => ShowNewMember(row));
    }

    static void EnterGuild()
    {
        if (NotHaveUnionWidget.instance is null) return;
        CancelFight.current?.Close();
        ZUITool.instance?.OpenWidget<NewUnionWidget>();
    }

    static void ShowNewMember(Hashtable row)
    {
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionMemberPanel);
        if (ShownGuildHome is not { } home || !WCUnionMessage.JudgeNewMemberMessageCanShow(row)) return;
        home.FlushUnionMemCount();
        home.CreatNewMemberMes(row);
    }

    static void Receive(Hashtable row) => ShownGuildHome?.UpdateUnionChatPanel(row);

    static void CreatFightMes(Hashtable offer)
    {
        WCUnionMessage.UpdateUnionChatMessage(new(offer));
        ShownGuildHome?.CreatFightMes(offer);
    }

    static void CancelFightMes(Hashtable offer)
    {
        WCUnionMessage.UpdateUnionChatMessage(new(offer));
        var sender = offer.GetVal("user_id", 0);
        if (sender == ZUserData.instance?.userId) GuildHome?.DesFigMes();
        else GuildHome?.DesOtherFiMes(sender);
    }

    /// <summary>A member was removed from the guild.</summary>
    static void KickMessage(int userId)
    {
        if (ZUserData.instance is not { } player || player.userId != userId) return;
        player.UserNotHaveUnion();
        if (!InLobby) return;
        ZUITool.instance?.DialogOpen("你已被移出公国！");
        if (NewUnionWidget.instance is not { } guild) return;
        CancelFight.current?.Close();
        guild.Open();
    }

    static void SetGuildPosition(Hashtable change) => ZUserData.instance?.SetUnionMemberPosition(change);

    static void FlushUnionAchieve(Hashtable achievement) => ZUserData.instance?.FlushUnionAchieveTask(achievement);

    static void ApplyUnionCreate(Hashtable apply) => ZUserData.instance?.FlushApplyData(apply);

    static void NeedFlushGuildDonation() => GuildHome?.DonateTask();

    static void FlushWarItemInfo() => Log.Info("广播公国战更新");
}
