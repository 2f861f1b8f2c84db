using System.Collections;

namespace Keepfall.Game;

/// <summary>Spawns the bosses of the raid and keeps its score.</summary>
[Placeholder("boss raid")]
public sealed class NFActionMount_00048Control : Component
{
    /// <summary>Scores by user id.</summary>
    public static readonly Dictionary<int, float> roleHarmDic = [];

    public static int bossInfoId, dieCount, castleid;
    public static float readHPHarm;

    /// <summary>The raid's results so far, as the servers take them. The player's own score comes first.</summary>
    public static Hashtable GetData(NFFight fight)
    {
        var own = ZUserData.instance!.userId;
        return new()
        {
            ["id"] = bossInfoId,
            ["die"] = dieCount,
            ["k_hp"] = readHPHarm,
            ["harms"] = new object[] { Score(own), Score(fight.allRoleUserID.Values.FirstOrDefault(user => user != own)) },
            ["master"] = fight.fightDataStruct?.idList[0] == own ? 1 : 0,
            ["castleid"] = castleid,
        };

        Hashtable Score(int user) =>
            new() { ["userid"] = user, ["fight_time"] = fight.userIDToDeathTimeDic.GetValueOrDefault(user), ["score"] = roleHarmDic.GetValueOrDefault(user) };
    }
}
