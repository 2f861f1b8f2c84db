/*
 * Hands out cached player data by reference and turns a missing value into an error at the place
 * where it is read. Each getter passes its field to Fetched, which returns it, returns null if
 * canNull is true, or throws. Nothing here asks the server: loaders elsewhere fill the fields, and
 * BackToLoginWidget empties some and sets others to null. Only null counts as missing, so an empty
 * collection is a valid answer.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>What screens need before they can open. Until the server has sent it there is nothing; only who says so may get null then.</summary>
public sealed partial class ZUserData
{
    // Their features fetch and fill them.
    public Hashtable? collectData, hallOfFameData, shopAllFormations, shopFund, castleChallageData, coinChallengeData;
    /// <summary>
    /// Logging out sets these and the tables above to null, so their getters throw again until the
    /// next player's data is fetched. A field added here needs the same in BackToLoginWidget.
    /// </summary>
    public List<Hashtable>? allRoles, formations, purposeCards, castleComs, pedestalSkins, castleMaterials;

    public Hashtable? GetCollectData(bool canNull) => Fetched(collectData, canNull);
    public Hashtable? GetHallOfFameData(bool canNull) => Fetched(hallOfFameData, canNull);
    /// <summary>
    /// Logging out empties this dictionary instead of setting it to null. After that the getter
    /// returns it without entries, even if canNull is false.
    /// </summary>
    public Dictionary<int, Hashtable>? GetDailyTaskData(bool canNull) => Fetched(dailyTaskDatas, canNull);
    public Dictionary<int, Hashtable>? GetAchievementDatas(bool canNull) => Fetched(achievementDatas, canNull);
    public List<Hashtable>? GetMissionDailyTaskDatas(bool canNull) => Fetched(missionDailyTaskData, canNull);
    public List<Hashtable>? GetMissionWeeklyTaskDatas(bool canNull) => Fetched(missionWeeklyTaskData, canNull);
    public HashSet<int>? GetRightsAndInterestsData(bool canNull) => Fetched(privilegeCards, canNull);
    public Hashtable? GetShopAllFormations(bool canNull) => Fetched(shopAllFormations, canNull);
    public List<Hashtable>? GetDiscountGiftBag(bool canNull) => Fetched(discountGiftBags, canNull);
    public List<Hashtable>? GetShopLeiChong(bool canNull) => Fetched(shopAccumulatedTopupDatas, canNull);
    public Hashtable? GetShopFund(bool canNull) => Fetched(shopFund, canNull);
    public List<Hashtable>? GetAllRoles(bool canNull) => Fetched(allRoles, canNull);
    public HashSet<int>? GetSkinsData(bool canNull) => Fetched(unlockedSkins, canNull);
    public List<Hashtable>? GetFormations(bool canNull) => Fetched(formations, canNull);
    public List<Hashtable>? GetPurposeCardInfo(bool canNull) => Fetched(purposeCards, canNull);
    public List<Hashtable>? GetCastComInfo(bool canNull) => Fetched(castleComs, canNull);
    public List<Hashtable>? GetPedestalSkins(bool canNull) => Fetched(pedestalSkins, canNull);
    public List<int>? GetCastleItemSkins(bool canNull) => Fetched(castleItemSkins, canNull);
    public List<Hashtable>? GetCastleMaterial(bool canNull) => Fetched(castleMaterials, canNull);
    public Hashtable? GetUnionFormation(bool canNull) => Fetched(unionFormation, canNull);
    public Dictionary<int, Hashtable>? GetUnionAchievementData(bool canNull) => Fetched(unionAchievements, canNull);
    public Hashtable? GetUnionWarInfo(bool canNull) => Fetched(unionWarInfo, canNull);
    public Hashtable? GetCastleChallageData(bool canNull) => Fetched(castleChallageData, canNull);
    public Hashtable? GetCoinChallengeData(bool canNull) => Fetched(coinChallengeData, canNull);
    /// <summary>
    /// A call without an argument throws while awardStatus is null.
    /// </summary>
    public HashSet<int>? GetAwardStatus(bool canNull = false) => Fetched(awardStatus, canNull);

    /// <summary>
    /// The compiler fills name with the text of the argument, so GetShopFund(false) throws with
    /// "未获取 shopFund" while that field is null. Pass the field itself, not a local variable, or the
    /// message names the variable.
    /// </summary>
    static T? Fetched<T>(T? data, bool canNull, [CallerArgumentExpression(nameof(data))] string name = "") where T : class =>
        data ?? (canNull ? null : throw new InvalidOperationException("未获取 " + name));
}
