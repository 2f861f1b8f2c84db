namespace Keepfall.Game;

/// <summary>Destroys a unit on both clients; the owning client sends the event.</summary>
public sealed class NFA_DestroyUnit : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? destoryUnit;

    /// <summary>Comma-separated tags, or the name of a property that holds them.</summary>
    [NFParam] public string destoryTags = "";

    /// <summary>The non-owning client hides the unit while it waits for the event.</summary>
    [NFParam] public bool perHide;

    /// <summary>Each client destroys the unit when its own tree comes here, without waiting for the owner's event.</summary>
    [NFParam] public bool cancelBaseDestroySync;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(destoryUnit) is not { } target || NFUnitInfoTools.CheckNoneOrDes(target.GetInfo())) return;
        if (cancelBaseDestroySync) target.MyDestroy(EndOf(target));
        else if (target.CanEnd) NFFightSync.current?.AddDestorySync2(EndOf(target));
        else if (perHide) target.Hidden(null);
    }

    NFDestroyEvent? EndOf(NFUnit target)
    {
        var tags = unit.info.ContainsKey(destoryTags) ? Read<string>(destoryTags) : TextOrCollecter(destoryTags);
        return NFDestroyEvent.Create(NFTag.Create(tags), unit.GetInfo(), target.GetInfo(), deepClone: true);
    }
}
