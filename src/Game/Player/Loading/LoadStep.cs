namespace Keepfall.Game;

/// <summary>A call that loads player data after the login.</summary>
/// <param name="Start">Sends the call. Returns null if there is nothing to load.</param>
/// <param name="IsVital">The home screen needs this data, so the player is asked to retry after a failure. Other failures only leave a feature empty.</param>
sealed record LoadStep(Func<ZUserData, QelRequest?> Start, bool IsVital = false)
{
    /// <summary>Run in this order while the loading screen shows.</summary>
    public static readonly LoadStep[] FirstStage =
    [
        new(static player => player.GetAllChatRoom()),
        new(static player => player.FlushAllRoles(), IsVital: true),
        new(static player => player.FlushCastleDatas(), IsVital: true),
        new(static player => player.FlushMargeInfos(), IsVital: true),
        new(static player => player.FlushCastleComs(), IsVital: true),
        new(static player => player.FlushBigMapDatas()),
        new(static player => player.FlushAllTrophys()),
        new(static player => player.FlushPurposeCardInfos()),
        new(static player => player.FlushPedestalSkinRequest()),
        new(static player => player.RequestHallofFameDataCurrentSeason()),
        new(static player => player.FlushExploreTiLi()),
        new(static player => player.FlushMainTaskData(mask: false)),
    ];

    /// <summary>Run in the background while the home screen opens.</summary>
    public static readonly LoadStep[] SecondStage =
    [
        new(static player => player.FlushShopAccumulatedTopup()),
        new(static player => player.FlushShopAllFormations()),
        new(static player => player.FlushShopFund(mask: false)),
        new(static player => player.FlushDiscountGiftBagDatas(mask: false)),
        new(static player => player.FlushRightsAndInterestsData(mask: false)),
        new(static player => player.FlushTriggerGiftBagData(mask: false)),
        new(static player => player.FlushSignData(mask: false)),
        new(static player => player.FlushActiveActivity(mask: false)),
        new(static player => player.FlushOneYuanTopUp(mask: false)),
        new(static player => player.FlushShareAwardData()),
        new(static player => player.FlushPayRebateData()),
        new(static player => player.FlushLotteryServerData(mask: false)),
        new(static player => player.FlushLotteryTaskServerData()),
        new(static player => player.FlushFreeGiftData()),
        new(static player => player.FlushEveryDayStaminaData()),
        new(static player => player.FlushCornucopiaDate(mask: false)),
        new(static player => player.FlushSevenDayTaskTaskData2()),
        new(static player => player.GetUserCastleCards()),
        new(static player => player.FlushFormations()),
        new(static player => player.FlushAwardStatus()),
        new(static player => player.FlushApplyFriendsList()),
        // It also brings what friends wrote while the player was away.
        new(static player => player.FlushFriendList()),
        new(static player => player.FlushAllUnionFormation(mask: false)),
        new(static player => player.GetChatMes()),
        new(static player => player.FlushTitleDatas()),
        new(static player => player.FlushHeadDatas()),
        new(static player => player.FlushFrameDatas()),
        new(static player => player.FlushGameNoticeData()),
        new(static player => player.FlushWarMakeData()),
        new(static player => player.FlushWarMakesStatus(mask: false)),
        new(static player => player.FlushAllSkins()),
        new(static player => player.SendKeptCastleResult()),
        new(static player => player.GetCastleChallageNetData()),
        new(static player => player.GetBlackFriendData(mask: false)),
        new(static player => player.FlushLevelGift()),
        new(static player => player.FlushAchievementData(mask: false)),
        new(static player => player.FlushDailyTaskData(mask: false)),
        new(static player => player.FlushWatchTvData()),
        new(static player => player.FlushCastleItemSkinRequest()),
        new(static player => player.FlushPedestalSkinRequest()),
        new(static player => player.FlushUserBoxsInfos()),
        new(static player => player.GetLevelUpCupGetTask()),
        new(static player => player.FlushCollectData()),
        new(static player => player.FlushMissionTaskData(mask: false)),
        new(static player => player.FlushEnegyTime()),
        new(static player => player.FlushCoinChallengeData(mask: false)),
        new(static player => player.FlushAllChallenges()),
    ];
}
