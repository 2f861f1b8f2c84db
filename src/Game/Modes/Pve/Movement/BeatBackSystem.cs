/*
 * Moves each throw and its pause on by a tick.
 */
namespace Keepfall.Game;

public sealed class BeatBackSystem : TSSystem<BeatBackComponent>
{
    protected override void Update(BeatBackComponent body) => body.Advance();
}
