/*
 * Waits for OnUseSkill on the source that a subclass finds, and by default accepts only the skill
 * of this tree. Write stores the event, then the subclass's values through WriteMore, then the
 * extra data. The skill's start is announced only later, in MyStop.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the triggers for a skill's use. On passing, it raises the unit's <c>OnTreeSkillStart</c>.</summary>
public abstract class SkillUseTrigger : EventTrigger<NFUnit, NFUseSkillEvent>
{
    [NFWrites<NFUseSkillEvent>] public string? useSkillBBName;

    /// <summary>Receives the event's extra data table.</summary>
    [NFWrites<Hashtable>] public string? outSkillData;

    protected sealed override void Listen(NFUnit source) => source.OnUseSkill += Handler;

    protected sealed override void Unlisten(NFUnit source) => source.OnUseSkill -= Handler;

    public sealed override void MyStop()
    {
        // Read before base.MyStop, which ends the run that these values describe.
        var opens = Active && passed;
        base.MyStop();
        // A use by another listened unit raises nothing here.
        if (opens && Source == unit && actionPara is NFUseSkillEvent use) unit.RaiseTreeSkillStart(use, tree);
    }

    protected override bool Concerns(NFUseSkillEvent use) => use.skillInfo?.tree == tree;

    protected sealed override void Write(NFUseSkillEvent use)
    {
        SetDataToBBTree(useSkillBBName, use);
        WriteMore(use);
        if (!outSkillData.IsNullOrEmpty()) tree.SetObjP(outSkillData, use.data);
    }

    protected abstract void WriteMore(NFUseSkillEvent use);
}
