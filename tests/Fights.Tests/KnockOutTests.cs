/*
 * Knocks heroes out and checks that the clock and the effects are in order afterwards.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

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
        // Destroying the fight has to restore the step at once, so .1 seconds suffice; otherwise
        // the show needs the rest of its time.
        Play(leftEarly ? .1 : 1.2);
        Assert.Equal(.04f, QelFixedUpdateManager.deltaTime);
    }

    [Fact]
    public void A_servants_beam_vanishes_with_it_when_the_castle_blows_up()
    {
        const int Angler = 30053;
        Start(type: GamePara.FIGHT_TYPE_SINGLE);
        Left.AddLoadSkill(Angler, 1, 0);
        Play(1);
        Left.Attack(Right.heart!.Position.XY(), Left.GetSkillInfo(Angler, 0)!);
        // The beam must be burning when the blow falls, or its absence at the end would prove
        // nothing.
        PlayUntil(Burns, 15);
        Right.Harm(NFHarmEvent.Create(1, 1, null, 10 * Right.maxHp, Left, Right));
        Play(5);
        Assert.False(Burns());
        Assert.Empty(Errors);

        static bool Burns() => World.FindAll<FightEffect>().Any(static effect => effect is { Running: true, Name: "lamp-beam" });
    }
}
