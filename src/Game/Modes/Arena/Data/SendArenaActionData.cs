/*
 * Records whether an action succeeded: only an int 0 does.
 */
namespace Keepfall.Game;

public sealed class SendArenaActionData : ArenaBaseData
{
    public bool result;

    /// <param name="data">The call's code.</param>
    public override void Load(object? data) => result = data is 0;
}
