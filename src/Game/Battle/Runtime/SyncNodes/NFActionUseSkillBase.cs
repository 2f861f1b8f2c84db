namespace Keepfall.Game;

/// <summary>A node that carries out the use of a skill. Both clients start it with the same record of it.</summary>
public class NFActionUseSkillBase : NFActionSync
{
    /// <summary>Under which name the tree has the record.</summary>
    [NFParam] public string? useSkillEvent;

    /// <summary>The record, as it was at the start.</summary>
    protected NFUseSkillEvent? useSkill { get; private set; }

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        SetBBKeys<NFUseSkillEvent>(useSkillEvent);
    }

    public override void MyStart()
    {
        if (!useSkillEvent.IsNullOrEmpty()) useSkill = tree.GetP<NFUseSkillEvent>(useSkillEvent);
    }

    /// <param name="arg">The record, when the use of the skill led here.</param>
    protected override void PerSync(object? arg)
    {
        if (arg is not null && !useSkillEvent.IsNullOrEmpty()) tree.SetP(useSkillEvent, (NFUseSkillEvent)arg);
    }
}
