/*
 * Closes the connections, resets cached player data by hand and then loads the login scene. The
 * ZUserData object can survive scene changes, so loading the scene alone doesn't reset its fields.
 * Collections that are assigned become new objects, while those emptied with Clear stay the same
 * object for whoever holds them.
 */
namespace Keepfall.Game;

public sealed partial class ZUserData
{
    /// <summary>Logs out: leaves the servers, forgets all about the player and goes to the login.</summary>
    public void BackToLoginWidget()
    {
        if (VServer.current is { } hub)
        {
            hub.StopHeart();
            // FlushDataTask stops waiting for its answers once this manager is closed, and still
            // runs its callback.
            hub.manager.Close();
            hub.talkServer?.Close();
            hub.mainTalkServer?.Close();
        }
        isShowNetDelay = false;
        JRedPointTools.isInitRedPoint = false;

        (fightData, TrophyData, ChallengeInfo, DoubleBossData) = (null, null, null, null);
        challengeData.Clear();

        (myFriends, myFriendsStatus, applyFriends, flushFriendTime) = ([], [], null, double.NegativeInfinity);
        UserNotHaveUnion();
        (newMailTip, isNeedFlushMail) = (false, true);

        (mainTaskData, shareAwardData) = (null, null);
        achievementDatas.Clear();
        dailyTaskDatas.Clear();
        sevenDayTasks.Clear();
        missionDailyTaskData.Clear();
        missionWeeklyTaskData.Clear();
        (activeActivityDatas, oneYuanTopUpDatas, drawLotteryTaskDatas) = ([], [], []);

        (discountGiftBags, triggerGiftBags, levelGiftData) = ([], [], []);
        (WaitCharge, isBuyFund, accumulatedTopup) = (false, false, 0);
        privilegeCards.Clear();
        shopAccumulatedTopupDatas.Clear();
        titleDic = [];
        unlockedSkins.Clear();
        heroSkins.Clear();
        // These rows hold the last player's isUnlock. With the cache empty, FindSystemUnlockInfo
        // builds them anew, and a system that is found open when its row is first built gets no
        // unlock animation.
        systemUnlockDatas.Clear();
        targetSystemDatas.Clear();
        showedSkills.Clear();
        (collectData, hallOfFameData, shopAllFormations, shopFund, castleChallageData, coinChallengeData) = (null, null, null, null, null, null);
        (allRoles, formations, purposeCards, castleComs, pedestalSkins, castleMaterials, exploreTiLi) = (null, null, null, null, null, null, null);

        // Comes last, so the fields above are reset before the login scene is asked for.
        VLaunch.LoadLevel("loginScene");
    }
}
