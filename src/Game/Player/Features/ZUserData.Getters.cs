/*
 * Gives screens one way to read data that has to come from the server first. Most getters pass
 * their field to Fetched together with canNull, by which the caller says whether it can cope with
 * missing data. No getter here names a request, so the load has to be started elsewhere before a
 * screen relies on the result.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>What screens need before they can open. Until the server has sent it there is nothing; only who says so may get null then.</summary>
public sealed partial class ZUserData
{
    // PENDING(features): each of these belongs in the file of its feature.
    public Dictionary<int, Hashtable>? _collectData;
    /// <summary>
    /// Null means that nothing has arrived yet. A reply without content must be stored as an empty
    /// table, or it would look as if it had never come.
    /// </summary>
    public Hashtable? _shopRightsAndInterestsData, hallOfFameData, shopAllFormations, shopFund, castleChallageData, coinChallengeData;

    /// <summary>
    /// Pass true to probe for data that may not be there and handle null; pass false where the load
    /// is known to have finished.
    /// </summary>
    public Dictionary<int, Hashtable>? GetCollectData(bool canNull) => Fetched(_collectData, canNull);
    public Hashtable? GetHallOfFameData(bool canNull) => Fetched(hallOfFameData, canNull);
    public Dictionary<int, Hashtable>? GetDailyTaskData(bool canNull) => Fetched(dailyTaskDatas, canNull);
    public Dictionary<int, Hashtable>? GetAchievementDatas(bool canNull) => Fetched(achievementDatas, canNull);
    public List<Hashtable>? GetMissionDailyTaskDatas(bool canNull) => Fetched(missionDailyTaskData, canNull);
    public List<Hashtable>? GetMissionWeeklyTaskDatas(bool canNull) => Fetched(missionWeeklyTaskData, canNull);
    /// <summary>
    /// Returns the field directly, without Fetched, so null reaches the caller until the record is
    /// there.
    /// </summary>
    public Hashtable? GetRightsAndInterestsData(bool canNull) => _shopRightsAndInterestsData;
    public Hashtable? GetShopAllFormations(bool canNull) => Fetched(shopAllFormations, canNull);
    public List<Hashtable>? GetDiscountGiftBag(bool canNull) => Fetched(discountGiftBags, canNull);
    public List<Hashtable>? GetShopLeiChong(bool canNull) => Fetched(shopAccumulatedTopupDatas, canNull);
    public Hashtable? GetShopFund(bool canNull) => Fetched(shopFund, canNull);
    public Hashtable? GetUnionFormation(bool canNull) => Fetched(unionFormation, canNull);
    public Dictionary<int, Hashtable>? GetUnionAchievementData(bool canNull) => Fetched(unionAchievements, canNull);
    public Hashtable? GetUnionWarInfo(bool canNull) => Fetched(unionWarInfo, canNull);
    public Hashtable? GetCastleChallageData(bool canNull) => Fetched(castleChallageData, canNull);
    public Hashtable? GetCoinChallengeData(bool canNull) => Fetched(coinChallengeData, canNull);
    /// <summary>
    /// Leaving out canNull means false, so such a caller relies on the set having been loaded.
    /// </summary>
    public HashSet<int>? GetAwardStatus(bool canNull = false) => Fetched(awardStatus, canNull);
}
