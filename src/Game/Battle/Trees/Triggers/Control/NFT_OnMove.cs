/*
 * Merges a hero's move and jump events into one stream of ints, so both pass through the same
 * filter.
 */
namespace Keepfall.Game;

/// <summary>A hero moves sideways or jumps.</summary>
public sealed class NFT_OnMove : EventTrigger<NFRole, int>
{
    const int Jumps = 10;

    [NFReads<NFUnitInfo>] public string? listenUnit;

    /// <summary>
    /// Kept in a field so that Unlisten removes the very delegate that Listen added.
    /// </summary>
    readonly QelEvent onJump;

    public NFT_OnMove() => onJump = () => OnEvent(Jumps);

    protected override NFRole? FindSource() => UnitOf(listenUnit) as NFRole;

    protected override void Listen(NFRole source)
    {
        source.OnMove += Handler;
        source.OnJump += onJump;
    }

    protected override void Unlisten(NFRole source)
    {
        source.OnMove -= Handler;
        source.OnJump -= onJump;
    }

    /// <summary>
    /// A move of 0 is ignored, while a jump arrives as 10 and passes.
    /// </summary>
    protected override bool Concerns(int moveType) => moveType != 0;

    protected override object? Para(int moveType) => null;
}
