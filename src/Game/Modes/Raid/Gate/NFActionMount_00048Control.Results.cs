using System.Collections;

namespace Keepfall.Game;

/// <summary>The raid's results. They outlast the fight, until the next gate starts.</summary>
public sealed partial class NFActionMount_00048Control
{
    /// <summary>Damage to the bosses, by user id.</summary>
    public static readonly Dictionary<int, float> roleHarmDic = [];

    public static int bossInfoId { get; private set; }

    public static int castleid { get; private set; }

    public static int dieCount { get; private set; }

    /// <summary>The health that the bosses have really lost, without overkill.</summary>
    public static float readHPHarm { get; private set; }

    /// <summary>The results so far, as the servers take them. The player's own score comes first.</summary>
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

    /// <summary>
    /// The player's damage, the fight time at which his hero fell or 0, and what the bosses have lost. His own client knows the first two best: a hit on a
    /// boss that has just died counts only there.
    /// </summary>
    internal static object[] TellResults(NFFight fight)
    {
        var own = ZUserData.instance!.userId;
        return [roleHarmDic.GetValueOrDefault(own), fight.userIDToDeathTimeDic.GetValueOrDefault(own), readHPHarm];
    }

    /// <summary>Takes the other client's word, so that both players see the same. Who was away may have missed hits, so the larger loss is true.</summary>
    internal static void AdoptResults(NFFight fight, byte client, object? told)
    {
        if (told is not (object?[] and [float damage and >= 0, float fell and >= 0, float lost and >= 0]) || !float.IsFinite(damage + fell + lost)) return;
        var user = fight.GetUserID(client);
        roleHarmDic[user] = damage;
        fight.userIDToDeathTimeDic[user] = fell;
        readHPHarm = MathF.Max(readHPHarm, lost);
    }

    static void ResetResults(int boss, int castle)
    {
        bossInfoId = boss;
        castleid = castle;
        dieCount = 0;
        readHPHarm = 0;
        roleHarmDic.Clear();
    }

    static void Credit(NFHarmableUnit boss, NFHarmEvent hit, float damage)
    {
        if (damage < 0 || hit.from is not { teamType: TeamType.Left, createrRole: { } hero }) return;
        if (NFFight.current?.GetUserID(hero.clientId) is >= 0 and { } user) roleHarmDic[user] = roleHarmDic.GetValueOrDefault(user) + damage;
    }

    static void CountLoss(NFHarmableUnit boss, NFHarmEvent hit, float lost) => readHPHarm += MathF.Max(0, lost);

    void KeepScore(NFServant boss)
    {
        Action? stop = null;
        QelEvent<NFDestroyEvent?> fallen = _ =>
        {
            stop!();
            dieCount++;
        };
        stop = While(boss, () =>
        {
            boss.OnHPChanged2 += Credit;
            boss.OnHPRealChanged += CountLoss;
            boss.OnMyDestroy += fallen;
        }, () =>
        {
            boss.OnHPChanged2 -= Credit;
            boss.OnHPRealChanged -= CountLoss;
            boss.OnMyDestroy -= fallen;
        });
    }
}
