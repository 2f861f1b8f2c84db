/*
 * Keys for the counter table in ZUserData; 空 has no entry there, so it reads as 0 and ignores
 * writes.
 */
namespace Keepfall.Game;

/// <summary>The player's counters.</summary>
public enum UserDataFieldType
{
    空,
    钻石,
    点券,
    金币,
    最大威望,
    当前威望,
    英雄碎片,
    特殊英雄碎片,
    皮肤碎片,
    英雄经验,
    标准出战英雄,
    锦标赛出战英雄,
    头像,
    合成宝箱累计进度,
    战令等级,
    总战令奖章,
    储存战令奖章,
    战令奖章,
    大地图体力,
    金币技能寻宝券,
    钻石技能寻宝券,
    金币组件寻宝券,
    钻石组件寻宝券,
    当前段位,
    日常任务活跃度,
    最大胜场,
}
