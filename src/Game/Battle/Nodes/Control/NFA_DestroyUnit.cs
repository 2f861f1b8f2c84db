namespace Keepfall.Game;

/// <summary>Destroys a unit on both clients, by order of the one that decides for it.</summary>
public sealed class NFA_DestroyUnit : NFInstantAction
{
    /// <summary>Without it the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? destoryUnit;

    /// <summary>Tags with commas between them, or the name of a property with them.</summary>
    [NFParam] public string destoryTags = "";

    /// <summary>The other client hides the unit while the order is on its way.</summary>
    [NFParam] public bool perHide;

    /// <summary>Each client destroys it by itself.</summary>
    [NFParam] public bool cancelBaseDestroySync;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(destoryUnit) is not { } target || NFUnitInfoTools.CheckNoneOrDes(target.GetInfo())) return;
        if (cancelBaseDestroySync) target.MyDestroy(EndOf(target));
        else if (target.IsMyClient()) NFFightSync.current?.AddDestorySync2(EndOf(target));
        else if (perHide) target.Hidden(null);
    }

    NFDestroyEvent? EndOf(NFUnit target)
    {
        var tags = unit.info.ContainsKey(destoryTags) ? Read<string>(destoryTags) : TextOrCollecter(destoryTags);
        return NFDestroyEvent.Create(NFTag.Create(tags), unit.GetInfo(), target.GetInfo(), deepClone: true);
    }
}
