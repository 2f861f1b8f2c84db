namespace Keepfall.Game;

/// <summary>Opens what a template names, for buttons that need no code of their own: <c>onClick="#MainWidget.Dialog('Setting')"</c>.</summary>
public sealed class Opener : Component
{
    /// <summary>What the duel button does instead, while a guide explains it.</summary>
    [RunTime] public Action? duelInstead;

    /// <summary>Searches for an opponent in a ranked duel. One that can promote is announced first.</summary>
    public void Duel()
    {
        if (ZUITool.instance is not { } ui || ui.CheckMatchStateTips()) return;
        if (duelInstead is { } explain)
        {
            explain();
            return;
        }
        if (ZUserData.instance?.userInfo is { } user && MWCupAward.IsPromotionAhead(user) && ui.Open<RankLevelUpTipPanel>() is { } panel)
            panel.Load(MWCupAward.NextTier(user.GetVal("weiwang", 0)), Search);
        else Search();

        void Search()
        {
            ZUserData.instance?.matchType = GamePara.FIGHT_TYPE_1V1;
            System(SystemType.匹配);
        }
    }

    /// <summary>Jumps to a system, with the usual unlock checks.</summary>
    public void System(SystemType system) => ZUITool.instance?.SkipWidget(system);

    public void Dialog(string name) => ZUITool.instance?.ShowDialog(name);

    /// <summary>The player's own profile.</summary>
    public void Profile(UserInfoType tab) => ZUITool.instance?.MyUserInfo(tab);
}

