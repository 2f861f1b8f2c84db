/*
 * Starts the right side's death show and checks that the shared step time drops below .02 and
 * returns to .04, even if the fight is destroyed midway.
 */
using Keepfall.Game;

namespace Keepfall.Content.Tests;

public sealed class KnockOutTests : FightTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_clock_is_normal_again_after_the_slow_motion(bool leftEarly)
    {
        Start();
        Right.dieshow!.StartShow();
        Play(.5);
        Assert.True(QelFixedUpdateManager.deltaTime < .02f);
        if (leftEarly) Fight.Object.Destroy();
        Play(leftEarly ? .1 : 1.2);
        Assert.Equal(.04f, QelFixedUpdateManager.deltaTime);
    }
}
