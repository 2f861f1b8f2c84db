/*
 * Brings guild data and screens up to date when membership changes, and passes guild chat on. A
 * chat row of type NewMember also leads to MemberChanged, which reloads the formation and then
 * either takes the player into the guild or refreshes the member list. News that would interrupt
 * the player waits in FreeMoment, and its callbacks look at the screens again when they run.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>The guild's home panel, even while another panel covers it.</summary>
    static UnionInfoPanel? GuildHome => NewUnionWidget.instance?.downUi?.GetUnionPanel<UnionInfoPanel>(ShowUnionPanel.UnionInfoPanel);

    /// <summary>
    /// Null while another panel covers the home panel, unlike GuildHome.
    /// </summary>
    static UnionInfoPanel? ShownGuildHome => ShownGuildPanel == ShowUnionPanel.UnionInfoPanel ? GuildHome : null;

    static ShowUnionPanel? ShownGuildPanel => NewUnionWidget.instance?.downUi?.CurrentShowUnionPanel;

    /// <summary>A message of the guild's channel.</summary>
    void GuildMessage(Hashtable row)
    {
        Receive(row);
        if (row.GetVal("type", UnionChatType.Normal) == UnionChatType.NewMember) MemberChanged(row);
    }

    /// <summary>Somebody has joined or left.</summary>
    void MemberChanged(Hashtable row)
    {
        if (ZUserData.instance is not { } player) return;
        // The row names whoever joined or left; only when it is the player himself does his own
        // entry into the guild follow.
        if (row.GetVal("user_id", 0) == player.userId) player.FlushAllUnionFormation(EnterGuild, mask: false);
        else player.FlushUnionFormation(ShowMembers, mask: false);
    }

    /// <summary>A guild has taken the player in, which may have been weeks ago that he asked for.</summary>
    void EnterGuild()
    {
        if (NotHaveUnionWidget.instance is not null) NewUnionEditDialog.current?.Close();
        FreeMoment.Await(this, ByItself.GuildJoined, static () =>
        {
            // During the wait he may have lost the guild again or opened its screen himself, and
            // then there is nothing left to tell.
            if (ZUserData.instance?.GetUnionFormation() is not { } guild || NewUnionWidget.instance is not null) return;
            // The screen for players without a guild gives way to the guild's; anywhere else a
            // message is enough.
            if (NotHaveUnionWidget.instance is not null) ZUITool.instance?.OpenWidget<NewUnionWidget>();
            else ZUITool.instance?.ShowMessage($"你已加入公国“{guild.GetVal("name", "")}”");
        });
    }

    static void ShowMembers()
    {
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionMemberPanel);
        ShownGuildHome?.ShowMembers();
    }

    static void Receive(Hashtable row) => WCUnionMessage.UpdateUnionChatMessage(new(row));

    static void CreatFightMes(Hashtable offer) => Receive(offer);

    static void CancelFightMes(Hashtable offer) => Receive(offer);

    /// <summary>A member was removed from the guild.</summary>
    void KickMessage(int userId)
    {
        if (ZUserData.instance is not { } player || player.userId != userId) return;
        // The guild data goes at once, even outside the lobby, where the dialog and the change of
        // screen are skipped.
        player.UserNotHaveUnion();
        if (!InLobby) return;
        CancelFight.current?.Close();
        FreeMoment.Await(this, ByItself.GuildLeft, static () =>
        {
            ZUITool.instance?.DialogOpen("你已被移出公国！");
            // Only a player on one of these two screens is moved; elsewhere he stays where he is.
            if (NewUnionWidget.instance is not null || ClanWarWidget.instance is not null) ZUITool.instance?.SkipWidget(SystemType.公国);
        });
    }

    static void SetGuildPosition(Hashtable change) => ZUserData.instance?.SetUnionMemberPosition(change);

    static void FlushUnionAchieve(Hashtable achievement) => ZUserData.instance?.FlushUnionAchieveTask(achievement);

    static void ApplyUnionCreate(Hashtable apply) => ZUserData.instance?.FlushApplyData(apply);

    /// <summary>
    /// A covered home panel is updated too, hence not ShownGuildHome.
    /// </summary>
    static void NeedFlushGuildDonation() => GuildHome?.DonateTask();

    static void FlushWarItemInfo() => Log.Info("广播公国战更新");
}
