namespace Keepfall.Game;

/// <summary>The tab of one class of castle parts.</summary>
public sealed class CastleItemShowBtStatus : CastleChallageCollectionBTStatus
{
    public CastleClassType currentType;

    /// <summary>Asks the list to show or hide the tab's dot. The last argument is whether the tab is selected.</summary>
    public event Action<CastleClassType, NewOrCanUpTip?, bool>? setTip;

    public override void SetTip() => setTip?.Invoke(currentType, redTip, isSelect);
}
