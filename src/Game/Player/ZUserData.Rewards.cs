using System.Collections;

namespace Keepfall.Game;

/// <summary>Reloads the data that prizes have changed.</summary>
public sealed partial class ZUserData
{
    /// <summary>Reloads the data that prizes have changed. The routine ends when all answers have arrived.</summary>
    /// <returns>Null if the chest screen will do so at its end. The callback doesn't run then.</returns>
    public Routine? FlushData(List<Prize> datas, Action? callback = null)
    {
        if (BoxOpenWidget.isFlushData) return StartRoutine(FlushDataTask(datas, callback));
        BoxOpenWidget.isFlushData = true;
        return null;
    }

    IEnumerator FlushDataTask(List<Prize> datas, Action? callback)
    {
        var requests = GetFlushFuns(datas).Select(load => load(null)).ToList();
        // After the connection was closed, no more answers arrive.
        while (requests.Exists(static request => !request.complate) && VServer.current is { manager.closed: false }) yield return null;
        callback?.Invoke();
    }

    IEnumerable<Func<Action?, QelRequest>> GetFlushFuns(List<Prize> datas) => datas.SelectMany(prize => LoadersOf(prize.type)).Distinct();

    /// <remarks>Loaders that appear in several rows must be method groups. Two lambdas are never equal, so both would run.</remarks>
    Func<Action?, QelRequest>[] LoadersOf(PrizeType type) => type switch
    {
        PrizeType.coin or PrizeType.gem or PrizeType.key or PrizeType.build_goods or PrizeType.exp_goods or PrizeType.castle_exp or PrizeType.renameCard
            or PrizeType.hero_debris or PrizeType.hero_skin_debris or PrizeType.coupon or PrizeType.jbs_ticket => [FlushUserInfo],
        PrizeType.skill or PrizeType.exclusive_skill_card => [FlushMargeInfos],
        PrizeType.role => [FlushAllRoles, FlushFormations, FlushMargeInfos, FlushAllSkins],
        PrizeType.plugin => [FlushCastleComs],
        PrizeType.title => [FlushTitleDatas],
        PrizeType.skin => [FlushAllSkins],
        PrizeType.part_skin => [FlushCastleItemSkinRequest],
        PrizeType.castle_skin => [FlushPedestalSkinRequest],
        PrizeType.purpose_card => [FlushPurposeCardInfos],
        PrizeType.castle_card => [GetUserCastleCards],
        PrizeType.war_medal => [FlushWarMakeData],
        PrizeType.headbox => [FlushFrameDatas],
        PrizeType.head => [FlushHeadDatas],
        PrizeType.ticket => [then => FlushLotteryServerData(then, mask: false)],
        PrizeType.explore_tili => [FlushExploreTiLi],
        PrizeType.bigmap_tili or PrizeType.attack_castle or PrizeType.egg => [then => FlushBigMapDatas(then)],
        PrizeType.寻宝券 => [FlushCollectData],
        PrizeType.日常任务活跃度 => [then => FlushDailyTaskData(then, mask: false)],
        _ => [],
    };
}
