/*
 * Reads one status of the owner twice, without and with its modifiers, and divides the two to show
 * how strongly it is changed.
 */
namespace Keepfall.Game;

/// <summary>The ratio of a status with its modifiers to its base value.</summary>
public sealed class NFCL_FloatBuffValue : NFCollecterRead<float>
{
    /// <summary>The numbers of <see cref="NFUnit.StatusType"/>.</summary>
    public enum StatusType
    {
        速率 = 1,
        攻击,
        受到伤害,
        暴击率,
        技能CD_包括普通攻击,
        能量恢复速率,
        能量最大值,
        普通攻击CD,
        连续释放技能概率,
        技能攻击CD_不包括普通攻击,
        跳跃速率,
        移动速度,
        速度比率每帧最大变化,
        技能不消耗能量概率,
        技能立即冷却概率,
        技能裂变速度,
        向左移动速率,
        向右移动速率,
        吸血率,
        单位缩放比率,
    }

    [NFParam(Needed = true)] public StatusType statusType;

    public override float GetVal()
    {
        // The cast goes by number, so these members must keep the same values as the enum they
        // mirror.
        var (unit, status) = (owner.GetUnit(), StatusKind.Of((NFUnit.StatusType)statusType).Key);
        var (plain, changed) = (unit.GetP<float>(status, noSec: true), unit.GetP<float>(status));
        // A base of 2 changed to 3 gives 1.5. A base of 0 can't be divided by, so the changed
        // value itself is returned, such as 0.2.
        return plain == 0 ? changed : changed / plain;
    }
}
