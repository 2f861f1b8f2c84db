namespace Keepfall.Game;

/// <summary>The screen of the battle pass.</summary>
[Placeholder("battle pass")]
public sealed class MissionWidget : ZWidget<MissionWidget>, IJumpTarget
{
    /// <summary>Where medals go: to the next level, and after the last one to the treasury.</summary>
    public UiRect? warMedalIconTrans, boxIconTrans;

    /// <summary>The missions that show: 1 today's, 2 this week's. 0 shows the levels of the pass.</summary>
    public int shownMissions { get; private set; }

    /// <summary>Fetches the pass anew, and with it what it may have brought.</summary>
    public void FlushWarData()
    {
        if (ZUserData.instance is not { } player) return;
        player.FlushWarMakeData();
        player.FlushUserInfo();
        player.FlushWarMakesStatus();
    }

    public void FlushMissionInfosStatus(int level) => Object.FindAllBelow<WarMakeAwardTemp>().Find(row => row.Level == level)?.FlushStatus();

    public void Arrive(SystemType system, string[] parameters) => shownMissions = parameters.Number() ?? 0;

    public override RewardTarget? TargetOf(PrizeType type)
    {
        if (type != PrizeType.war_medal) return base.TargetOf(type);
        var isFull = ZUserData.instance?.GetUserField(UserDataFieldType.总战令奖章) > GamePara.missionWarMedalMaxCount;
        return new(isFull ? boxIconTrans : null, isFull ? boxIconTrans : warMedalIconTrans);
    }
}
