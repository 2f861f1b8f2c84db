namespace Keepfall.Game;

/// <summary>Seconds since the end of the fight's opening show; 0 in the first tutorial fight.</summary>
public sealed class NFCL_GetPastTime : NFCollecterRead<float>
{
    public override float GetVal() =>
        ZUserData.instance?.fightType == GamePara.FIGHT_TYPE_NOVICE_FIRST ? 0 : QelFixedUpdateManager.time - (NFFight.current?.startShowOverTime ?? 0);
}
