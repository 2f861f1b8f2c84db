using System.Collections;

namespace Keepfall.Game;

/// <summary>A unit uses a skill. Once this tree takes it up, the unit's other trees hear that the skill has begun.</summary>
public abstract class SkillUseTrigger : EventTrigger<NFUnit, NFUseSkillEvent>
{
    [NFWrites<NFUseSkillEvent>] public string? useSkillBBName;

    /// <summary>What else came with the use.</summary>
    [NFWrites<Hashtable>] public string? outSkillData;

    protected sealed override void Listen(NFUnit source) => source.OnUseSkill += Handler;

    protected sealed override void Unlisten(NFUnit source) => source.OnUseSkill -= Handler;

    public sealed override void MyStop()
    {
        var opens = Active && passed;
        base.MyStop();
        if (opens && Source == unit && actionPara is NFUseSkillEvent use) unit.RaiseTreeSkillStart(use, tree);
    }

    protected override bool Concerns(NFUseSkillEvent use) => use.skillInfo?.tree == tree;

    protected override void Write(NFUseSkillEvent use)
    {
        SetDataToBBTree(useSkillBBName, use);
        if (!outSkillData.IsNullOrEmpty()) tree.SetObjP(outSkillData, use.data);
    }
}
