/*
 * Listens to the transform of the tree's own unit and, when an impulse concerns it, copies the
 * parts of the event into the tree values that the fields name.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The unit is pushed.</summary>
public sealed class NFT_OnAddImpulse : EventTrigger<NFTransform, NFAddImpulseEvent>
{
    /// <summary>Only impulses that switch gravity on.</summary>
    [NFParam] public bool checkG;

    [NFWrites<NFAddImpulseEvent>] public string? impulseBBName;
    [NFWrites<NFUnitInfo>] public string? impluseUnitBBName;
    [NFWrites<NFTransform>] public string? impluseTransBBName;
    [NFWrites<Vector2>] public string? impluseValueBBName;
    [NFWrites<bool>] public string? opengravity;

    /// <summary>
    /// Init throws an InvalidCastException when the tree's unit isn't harmable.
    /// </summary>
    protected override Type UnitKind => typeof(NFHarmableUnit);

    protected override NFTransform? FindSource() => unit.trans;

    protected override void Listen(NFTransform source) => source.OnAddImpulse += Handler;

    protected override void Unlisten(NFTransform source) => source.OnAddImpulse -= Handler;

    /// <summary>
    /// With checkG on, an impulse passes only if its openG is true; with it off, each one passes.
    /// </summary>
    protected override bool Concerns(NFAddImpulseEvent push) => push.openG || !checkG;

    protected override void Write(NFAddImpulseEvent push)
    {
        SetDataToBBTree(impulseBBName, push);
        // An impulse without a unit hands over null here.
        SetDataToBBTree(impluseUnitBBName, push.unit?.GetInfo());
        SetDataToBBTree(impluseTransBBName, push.trans);
        SetDataToBBTree(impluseValueBBName, push.impulse);
        SetDataToBBTree(opengravity, push.openG);
    }
}
