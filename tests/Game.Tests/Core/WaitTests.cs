/*
 * Checks the waits that routines yield on and the timed clearing of a pool. Routines and timers
 * move only as the tests run the world, so a test changes a captured variable or sends an event,
 * runs some frames and looks again. The player is made anew for each test and carries the routine
 * that waits for data.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class WaitTests : WorldTest
{
    readonly ZUserData player;

    public WaitTests() => player = new SceneObject("player").Add<ZUserData>();

    static IEnumerator On(IWait wait)
    {
        yield return wait;
    }

    [Fact]
    public void A_slow_answer_is_reported_but_waited_for()
    {
        object? data = null;
        // The lambda reads the captured variable at each call, so setting data later is what ends
        // the wait.
        var routine = player.StartRoutine(On(new WaitDatas(_ => data, "GetFormations")));
        World.RunFor(45, .1);
        Assert.Equal(["[GetFormations]获取数据超时", "[GetFormations]获取数据超时"], Errors);
        Assert.True(routine.Running);
        data = 1;
        World.RunFrame(.1);
        Assert.False(routine.Running);
    }

    [Fact]
    public void Missing_data_is_asked_for_once()
    {
        object? data = null, received = null;
        var asked = 0;
        var request = new QelRequest("get");
        // The first round finds nothing and asks; the second finds the data and must leave asked
        // at 1.
        for (var i = 0; i < 2; i++)
        {
            WaitDatas.Wait(_ => data, () => { asked++; return request; }, found => received = found);
            Assert.Equal(data, received);
            data = "formation";
            request.Complate(0, null);
            World.RunFrame(.02);
            Assert.Equal((1, "formation"), (asked, received));
        }
    }

    [Fact]
    public void A_message_ends_the_wait_also_when_it_came_before()
    {
        var (early, late) = (new WaitEventTrigger(7), new WaitEventTrigger(8));
        EventSystemBase.Instance.DispatchEvent(7);
        Assert.False(early.KeepWaiting);
        Assert.True(late.KeepWaiting);
        EventSystemBase.Instance.DispatchEvent(8);
        Assert.False(late.KeepWaiting);
    }

    /// <summary>
    /// The key from RecycleComponent decides which later Get finds the object, and datas[1] is what
    /// a new one is made of.
    /// </summary>
    sealed class Kinds : PoolBase<object>
    {
        protected override object RecycleComponent(object component) => component is string ? "text" : "number";

        protected override TC CreateComponent<TC>(ReadOnlySpan<object> datas) => (TC)datas[1];
    }

    [Fact]
    public void A_pool_is_cleared_half_a_minute_after_its_world_closed()
    {
        var pool = new Kinds();
        pool.Recycle("old");
        pool.TimeRecycle();
        World.RunFor(29, .1);
        // The two runs make 58 s together, so "old" survives only if stopping cancels the
        // clearing.
        pool.StopTimeRecycle();
        World.RunFor(29, .1);
        Assert.Equal("old", pool.Get<string>("text", "new"));
        pool.Recycle("old");
        // A stored object of another type gives null; creating one here would throw, as "new" is
        // no Version.
        Assert.Null(pool.Get<Version>("text", "new"));
        pool.Recycle("old");
        pool.TimeRecycle();
        World.RunFor(31, .1);
        Assert.Equal("new", pool.Get<string>("text", "new"));
    }
}
