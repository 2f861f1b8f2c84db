/*
 * Listens to the current controller, but only if the named unit resolves to a hero of this client.
 */
namespace Keepfall.Game;

/// <summary>The local player stops aiming.</summary>
public sealed class NFT_OnUnSetTarget : EventTrigger<NFController, bool>
{
    [NFReads<NFUnitInfo>] public string? checkUnitName;

    /// <summary>Also fires when the aiming ends in a cast.</summary>
    [NFParam] public bool checkAttackUnSet;

    /// <summary>
    /// The hero only decides whether to listen; the event itself comes from the controller.
    /// </summary>
    protected override NFController? FindSource() =>
        NFController.HeroOf(InfoOf(checkUnitName)) is { } hero && hero.IsMyClient() ? NFController.current : null;

    /// <summary>
    /// An isAttack of false passes in any case, true only with checkAttackUnSet.
    /// </summary>
    protected override bool Concerns(bool isAttack) => checkAttackUnSet || !isAttack;

    protected override object? Para(bool isAttack) => null;

    protected override void Listen(NFController source) => source.OnUnSetTarget += Handler;

    protected override void Unlisten(NFController source) => source.OnUnSetTarget -= Handler;
}
