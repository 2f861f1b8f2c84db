namespace Keepfall.Game;

/// <summary>Enters a match of the tournament.</summary>
public sealed class RankLogic : IJBSLogic
{
    public void StartFight()
    {
        ZUserData.instance!.matchType = GamePara.FIGHT_TYPE_TROPHY;
        ZUITool.instance?.SkipWidget(SystemType.匹配);
    }
}
