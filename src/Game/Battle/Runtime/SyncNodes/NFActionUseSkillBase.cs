namespace Keepfall.Game;

/// <summary>Base of the nodes that carry out a skill. Both clients start it with the same <see cref="NFUseSkillEvent"/>.</summary>
public class NFActionUseSkillBase : NFActionSync
{
    /// <summary>Name of the tree value that holds the event.</summary>
    [NFParam] public string? useSkillEvent;

    /// <summary>The event, read when the node starts.</summary>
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

    /// <param name="arg">The event, when a skill trigger led to this node.</param>
    protected override void PerSync(object? arg)
    {
        if (arg is not null && !useSkillEvent.IsNullOrEmpty()) tree.SetP(useSkillEvent, (NFUseSkillEvent)arg);
    }
}
