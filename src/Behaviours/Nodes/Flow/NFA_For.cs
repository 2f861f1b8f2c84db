namespace Keepfall.Game;

/// <summary>Runs a subtree as a counted loop. It doesn't reset the index: an earlier node must set it.</summary>
public sealed class NFA_For : NFAChildActionTree
{
    public enum JudgementType { 大于, 等于, 小于, 大于等于, 小于等于, 不等于 }

    /// <summary>The integer collecters with the index and the bound.</summary>
    [NFWrites<int>(Needed = true)] public string 下标 = "", 终止下标 = "";

    /// <summary>How the index is compared with the bound. The loop goes on while the comparison holds.</summary>
    [NFParam] public JudgementType 判断条件;

    /// <summary>Added to the index after each iteration.</summary>
    [NFParam] public int 迭代数;

    /// <summary>Seconds between iterations.</summary>
    [NFFormula] public string? waitTime;

    float _waitTime, lastWaitTime;

    public override void MyStart(object? arg)
    {
        _waitTime = Evaluate(waitTime);
        lastWaitTime = QelFixedUpdateManager.time - _waitTime;
        base.MyStart(arg);
        if (!GetJudgementResult()) MyStop();
    }

    protected override bool CheckCurrenAction(ChildTreeData part)
    {
        if (part.currentAction != part.exit) return QelFixedUpdateManager.time - _waitTime >= lastWaitTime;
        var index = GetCollecter(下标);
        index.SetVal(index.GetVal() + 迭代数);
        if (!GetJudgementResult())
        {
            MyStop();
            return false;
        }
        part.BackToEntry();
        lastWaitTime = QelFixedUpdateManager.time;
        return true;
    }

    bool GetJudgementResult()
    {
        var (index, bound) = (GetCollecter(下标).GetVal(), GetCollecter(终止下标).GetVal());
        return 判断条件 switch
        {
            JudgementType.大于 => index > bound,
            JudgementType.等于 => index == bound,
            JudgementType.小于 => index < bound,
            JudgementType.大于等于 => index >= bound,
            JudgementType.小于等于 => index <= bound,
            JudgementType.不等于 => index != bound,
            _ => false,
        };
    }

    NFCollecterSetable<int> GetCollecter(string name) => tree.GetCollecter(name) switch
    {
        NFCollecterSetable<int> counter => counter,
        null => throw new QelException($"NFA_For:不存在名为{name}的采集器"),
        _ => throw new QelException($"NFA_For: {name} is no integer that can be set"),
    };
}
