namespace Keepfall.Game;

/// <summary>Sends a notice to the trees of a unit (<see cref="NFT_OnNoticeEvent"/>), on this client only.</summary>
public sealed class NFA_NoticeToTreeEvent : NFInstantAction
{
    /// <summary>The receiver; defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? unitName;
    [NFParam] public string eventName = "";

    /// <summary>A collecter of the tree whose value is sent with the notice.</summary>
    [NFReads<object>] public string data = "";

    protected override void Run(object? arg)
    {
        var value = tree.HasCollecter(data) ? tree.GetObjP(data) : null;
        (UnitAtOrOwn(unitName) ?? throw NoUnit(unitName)).NoticeToTreeEvent(eventName, value);
    }
}
