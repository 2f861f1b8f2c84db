using System.Collections;

namespace Keepfall.Game;

/// <param name="clientHeroData">Its row of "challenge_conf".</param>
/// <param name="serverLevelDatas">The records of the levels that can be played.</param>
public sealed record ChallengeHeroData(Hashtable clientHeroData, List<Hashtable> serverLevelDatas)
{
    public int levelId => clientHeroData.GetVal("id", 0);

    public int roleId => clientHeroData.GetVal("roleid", 0);

    public int[] Levels => ZMethodTool.Split(clientHeroData.GetVal("levels", ""), '|', 0);

    public bool HeroIsUnlock => ScreenServices.Player.ChallengeHeroIsUnlock(levelId);

    public int PassedLevels => serverLevelDatas.Count(ChallengeLevelData.IsPassedRecord);
}
