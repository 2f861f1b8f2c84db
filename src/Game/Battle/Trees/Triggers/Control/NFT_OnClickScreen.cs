/*
 * Reacts to clicks from either the creator's hero or the current controller. FindSource chooses
 * between them, and Listen and Unlisten attach the same Handler to whichever type it returned.
 * Concerns then filters each click before Write stores its data in the tree.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The local player clicks in the fight.</summary>
public sealed class NFT_OnClickScreen : EventTrigger<Component, NFClickScreenEvent>
{
    /// <summary>Listens to the hero that created the unit instead of the controller.</summary>
    [NFParam] public bool useCreatorClick;

    /// <summary>The hero's automatic attack counts as well.</summary>
    [NFParam] public bool checkAllClick;

    [NFWrites<NFClickScreenEvent>] public string? clickEventName;
    [NFWrites<NFUnitInfo>] public string? nfUnitName;
    [NFWrites<byte>] public string? clientIDName;
    [NFWrites<Vector2>] public string? worldPosName;

    /// <summary>
    /// A unit without a creator gets no source, even when the controller would be the one to listen
    /// to.
    /// </summary>
    protected override Component? FindSource() =>
        unit.createrRole is null ? null : useCreatorClick ? NFController.HeroOf(unit.createrRole) : NFController.current;

    protected override void Listen(Component source)
    {
        // The cast relies on FindSource returning nothing but a hero or a controller.
        if (source is NFRole hero) hero.OnClickScreen += Handler;
        else ((NFController)source).OnClickScreen += Handler;
    }

    protected override void Unlisten(Component source)
    {
        // Has to branch as Listen does, or the handler would stay subscribed.
        if (source is NFRole hero) hero.OnClickScreen -= Handler;
        else ((NFController)source).OnClickScreen -= Handler;
    }

    /// <summary>
    /// Drops a click only if selfClick is set while checkAllClick is off.
    /// </summary>
    protected override bool Concerns(NFClickScreenEvent click) => checkAllClick || !click.selfClick;

    protected override void Write(NFClickScreenEvent click)
    {
        SetDataToBBTree(clickEventName, click);
        SetDataToBBTree(nfUnitName, click.unit?.GetInfo());
        SetDataToBBTree(clientIDName, click.clientID);
        SetDataToBBTree(worldPosName, click.worldPos);
    }
}
