/*
 * Drives the fight clock with frames of chosen lengths and counts the fixed steps of .04 seconds
 * that come out. World.RunFrame and World.RunFor pass real time to the clock, which turns it into
 * steps according to play speed and slow motion; Steps in the base class counts them through
 * OnMyLaterUpdate. The last test covers the quality settings that the clock lowers when frames are
 * slow.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class ClockFrameTests : ClockTest
{
    [Fact]
    public void A_long_frame_is_caught_up_ten_steps_at_a_time()
    {
        // One second holds 25 steps, but a frame runs at most 10. The rest is carried over, so two
        // nearly empty frames bring 10 and then 5 more.
        World.RunFrame(1);
        Assert.Equal(10, Steps);
        World.RunFrame(.001);
        World.RunFrame(.001);
        Assert.Equal(25, Steps);
        Assert.Equal(1, QelFixedUpdateManager.time, .001f);
    }

    [Fact]
    public void Held_time_is_never_made_up_for()
    {
        NewOwner().StartQelTask(Notes([], null, null));
        // The base class subscribed first, so Steps already includes the step at hand and the
        // clock is halted within the second one. The .3 seconds had room for 7 steps; the other 5
        // are dropped.
        QelFixedUpdateManager.OnMyLaterUpdate += () => Clock.newGuiderTimeScale = Steps == 2 ? 0 : 1;
        World.RunFrame(.3);
        Assert.Equal(2, Steps);

        World.RunFrame(5);
        Clock.newGuiderTimeScale = 1;
        World.RunFrame(.041);
        Assert.Equal(3, Steps);
    }

    /// <summary>
    /// Speed multiplies and slow motion divides: at a tenth of the pace 1.001 seconds become .1001,
    /// which holds two whole steps.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 25)]
    [InlineData(4, 1, 100)]
    [InlineData(1, 10, 2)]
    public void Play_speed_and_slow_motion_change_how_often_steps_come(float speed, float slow, int steps)
    {
        (Clock.newGuiderTimeScale, Clock.slowTimeRate) = (speed, slow);
        World.RunFor(1.001, .0143);
        Assert.Equal(steps, Steps);
        Assert.Equal(steps * .04f, QelFixedUpdateManager.time, .001f);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(144)]
    public void What_counts_by_the_frame_counts_by_the_step_on_this_clock(int framesPerSecond)
    {
        var turns = 0;
        NewOwner().StartQelTask(Count());
        World.RunFor(2, 1d / framesPerSecond);
        Assert.Equal(25, turns);

        IEnumerator Count()
        {
            // Time.Delta must read .04 here whatever the frame rate: .99 / .04 is 24.75, hence 25
            // turns.
            for (var left = .99f; left > 0; left -= Time.Delta, turns++) yield return null;
        }
    }

    [Fact]
    public void Slow_motion_down_to_a_standstill_stops_the_steps()
    {
        (QelFixedUpdateManager.deltaTime, Clock.slowTimeRate) = (0, 10);
        // A step length of 0 must neither hang the loop nor save up this second, as the single
        // step afterwards shows.
        World.RunFor(1);
        (QelFixedUpdateManager.deltaTime, Clock.slowTimeRate) = (.04f, 1);
        World.RunFrame(.041);
        Assert.Equal(1, Steps);
    }

    /// <summary>
    /// 10 and 5 frames per second give the same result, so the thinning out has a floor: no such
    /// effects, and skeletons at an interval of 10.
    /// </summary>
    [Theory]
    [InlineData(60, 1, 1)]
    [InlineData(30, 1, 1)]
    [InlineData(20, .5, 6)]
    [InlineData(10, 0, 10)]
    [InlineData(5, 0, 10)]
    public void Slow_frames_thin_out_effects_and_skeletons_until_the_fight_is_over(int framesPerSecond, float effects, int skeletons)
    {
        // Ends the first window, which starts as if frames had been fast.
        World.RunFrame(.001);
        World.RunFor(1, 1d / framesPerSecond);
        Assert.Equal(effects, EffectManager.MAX_NO_RET_EFF_COUNT_RATE, .001f);
        Assert.Equal(skeletons, Skeleton.UpdateInterval);
        // Both settings are static and would outlast the fight, so destroying the clock has to put
        // them back.
        Clock.Object.DestroyNow();
        Assert.Equal((1, 1), (EffectManager.MAX_NO_RET_EFF_COUNT_RATE, Skeleton.UpdateInterval));
    }
}
