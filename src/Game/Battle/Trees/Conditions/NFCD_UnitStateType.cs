namespace Keepfall.Game;

/// <summary>A unit is in one of several states.</summary>
public sealed class NFCD_UnitStateType : NFCondition
{
    /// <summary>The numbers of <see cref="NFUnit.StatusType"/>.</summary>
    public enum TargetState
    {
        禁止普攻 = 100,
        禁止技能,
        禁止移动_debuff,
        禁止操作_自身状态,
        禁止操作,
        失明,
        飞行,
        眩晕,
        倒地,
        禁止跳跃 = 110,
        冰冻,
        禁止向左移动,
        禁止向右移动,
        免死,
        复活,
        忽视重力,
        忽视冲量,
        击飞,
        忽视伤害,
        忽视移动脚本移动,
        禁止大招,
        停止逻辑,
        停止动画,
        僵直,
        变羊,
        觉醒,
        爆盔,
        封印技能 = 200,
        免疫Debuff,
        附加伤害,
        封印血上限,
        忽略固定数值伤害,
        免疫眩晕 = 307,
        免疫倒地 = 308,
        免疫冰冻 = 311,
        免疫击飞 = 318,
        免疫变羊 = 325,
    }

    /// <summary>Defaults to the tree's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;

    [NFParam] public List<TargetState> statesList = [];

    /// <summary>For string statuses: the substring to look for, or the name of a collecter that holds it.</summary>
    [NFParam] public string? data;

    public override bool GetResult()
    {
        if ((targetUnit.IsNullOrEmpty() ? unit : UnitOf(targetUnit)) is not { } target) return false;
        foreach (var state in statesList)
            if (IsIn(target, (NFUnit.StatusType)state)) return true;
        return false;
    }

    bool IsIn(NFUnit target, NFUnit.StatusType state) => StatusKind.Of(state).Default switch
    {
        bool => target.GetStatusP<bool>(state),
        string => Text is { Length: > 0 } text && target.GetStatusP<string>(state).Contains(text),
        _ => target.GetStatusP<float>(state) > 0,
    };

    string? Text => data is not null && nfActionTree.GetCollecter(data) is { } named ? $"{named.GetObjVal(noSec: true)}" : data;
}
