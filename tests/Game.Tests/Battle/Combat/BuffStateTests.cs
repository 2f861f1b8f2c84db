/*
 * Exercises BuffStateManager, which keeps layers for each kind of state on a unit and ties a layer
 * to the buff unit that brought it. Add starts a buff with the row of a test and hands it to the
 * manager with a kind and a duration; time then passes through Play or Step. Results are read from
 * the layers, the Active flags of the buffs, the carrier's status values and ticks, where the
 * constructor logs the harm that the carrier takes.
 */
using static Keepfall.Game.BuffStateManager;
using static Keepfall.Game.BuffStateManager.BuffStateType;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class BuffStateTests : CombatTest
{
    const string Ticks = "检测间隔时间=0.5 每层伤害=2 爆发伤害=50", Slows = "每层减速效果=0.1";

    readonly NFServant carrier;
    readonly List<string> ticks = [];

    public BuffStateTests()
    {
        carrier = Spawn<NFServant>(TeamType.Right, "hp=200");
        // The entry joins value and tags, so 4 points of bleeding read as "4流血".
        carrier.OnHarm += harm => ticks.Add($"{harm.valueBase}{harm.tags}");
    }

    NFBuff Add(BuffStateType kind, float seconds, string row = "", NFUnit? on = null)
    {
        // The assignment inside the argument also sets the parameter, so the next line asks the
        // same unit for its manager.
        var buff = Buff(on ??= carrier, row);
        on.Get<BuffStateManager>()!.AddBuff(kind, buff, seconds, "", "");
        return buff;
    }

    /// <summary>
    /// Looks the kind up directly and so needs its entry, which stays when the last layer has run
    /// out but goes when the carrier dies.
    /// </summary>
    List<BuffStateElement> Layers(BuffStateType kind) => carrier.Get<BuffStateManager>()!.buffStateDic[kind].buffStateElements;

    /// <summary>
    /// At 0.5 s two layers deal 2 each, which makes 4. At 1.0 s the layer of 0.8 s is gone and 2
    /// remain, except for 叠毒, which still ticks for both. By 1.5 s nothing is left to tick.
    /// </summary>
    [Theory]
    [InlineData(流血, "4流血 2流血")]
    [InlineData(灼烧, "4附着火 2附着火")]
    [InlineData(叠毒, "4 4")]
    public void Layers_tick_together_and_end_their_buff_units_when_they_run_out(BuffStateType kind, string expected)
    {
        NFBuff[] buffs = [Add(kind, 1.3f, Ticks), Add(kind, .8f, Ticks)];
        Play(2);
        Assert.Equal(expected, string.Join(' ', ticks));
        Assert.DoesNotContain(buffs, buff => buff.Active);
        Assert.Empty(Layers(kind));
    }

    /// <summary>
    /// These kinds hold a single layer, and its time becomes the 5 s of the second add either way.
    /// They differ in which buff unit stays with the layer: the new one or the first.
    /// </summary>
    [Theory]
    [InlineData(减速_一层高效果, false)]
    [InlineData(制裁箭, true)]
    public void An_add_to_a_full_state_renews_a_layer_and_ends_one_of_the_two_buff_units(BuffStateType kind, bool keepsFirst)
    {
        var (first, second) = (Add(kind, 1, Slows + " 伤害提升=1"), Add(kind, 5));
        Relay();
        Assert.Equal((keepsFirst, !keepsFirst, 5), (first.Active, second.Active, Assert.Single(Layers(kind)).RemainingTime));
    }

    [Fact]
    public void A_layer_that_is_renewed_while_it_expires_still_runs_out()
    {
        // A duration of zero makes the layer expire in the very step after which it is renewed.
        Add(减速_一层高效果, 0, Slows);
        Step();
        var second = Add(减速_一层高效果, .2f);
        Play(.4f);
        Assert.False(second.Active);
    }

    [Fact]
    public void A_refused_layer_and_the_layers_of_a_dead_carrier_take_their_buff_units_along()
    {
        // A servant does not take 致盲, so that buff unit ends at once, while 流血 is accepted.
        var (refused, taken) = (Add(致盲, 9), Add(流血, 9, Ticks));
        Relay();
        Assert.Equal((false, true), (refused.Active, taken.Active));
        Hit(carrier, carrier, 999);
        Play(.08f);
        Assert.False(taken.Active);
        Assert.Empty(carrier.Get<BuffStateManager>()!.buffStateDic);
    }

    [Fact]
    public void A_full_stack_of_poison_bursts_once_even_when_several_steps_share_a_frame()
    {
        for (var i = 0; i < 5; i++) Add(叠毒, 9, Ticks);
        Step(3);
        Relay();
        // The fifth layer fills the stack, and the burst of 50 takes the place of ticks. The three
        // steps before Relay must not set it off again.
        Assert.Equal(["50"], ticks);
        Assert.Empty(Layers(叠毒));
    }

    /// <summary>
    /// The carrier has 100 of 200 health and loses 10, so 110 are missing. Ten times the rate gives
    /// 20 in the first case; in the second it gives 200, which is cut to 110.
    /// </summary>
    [Theory]
    [InlineData(2, 20)]
    [InlineData(20, 110)]
    public void Corrosion_seals_health_but_never_more_than_is_missing(float rate, float sealedHp)
    {
        carrier.hp = 100;
        Add(腐蚀, 9, $"持续扣血间隔=0 持续扣血=10 上限最大倍率={rate}");
        Step();
        Assert.Equal((sealedHp, "10"), (carrier.SealedHp, Assert.Single(ticks)));
    }

    [Theory]
    [InlineData(减速_多层低效果, 3, .7f, .8f)]
    [InlineData(减速_一层高效果, 1, .9f, 1)]
    public void Slowing_follows_the_live_layers(BuffStateType kind, int layers, float slowed, float oneLess)
    {
        var buffs = Enumerable.Range(0, layers).Select(_ => Add(kind, 9, Slows)).ToArray();
        Play(.04f);
        Assert.Equal(slowed, carrier.GetStatusP<float>(SPEEDRATE), .001f);
        // Ends the buff unit from outside with most of its 9 s left; its layer and its share of
        // the slowing must go with it.
        buffs[0].MyDestroySync(NFDestroyEvent.OfItself(buffs[0]));
        Play(.08f);
        Assert.Equal(oneLess, carrier.GetStatusP<float>(SPEEDRATE), .001f);
    }

    [Fact]
    public void Blindness_narrows_with_each_layer_and_lifts_after_the_last()
    {
        // A hero, because a servant refuses this state.
        var hero = Spawn<NFRole>(TeamType.Right);
        foreach (var size in (float[])[4, 2.7f, 1.5f])
        {
            Add(致盲, 1, on: hero);
            Play(.2f);
            Assert.Equal((true, size), (hero.BlindState, hero.GetStatusP<float>(BLINDSIZE)));
        }
        // The last layer was added 0.2 s before this and lasts 1 s, so it is over too and the size
        // returns to 1.
        Play(1.2f);
        Assert.Equal((false, 1), (hero.BlindState, hero.GetStatusP<float>(BLINDSIZE)));
    }

    [Fact]
    public void The_third_interference_stops_a_servant_for_a_while()
    {
        for (var i = 0; i < 3; i++)
        {
            Assert.False(carrier.PauseRoutine);
            Add(单体干扰术, 1, "interval=1 干扰时间=2");
            Play(.8f);
        }
        // 1.8 s after the third add the pause of 2 s still holds; 0.6 s later it is over.
        Play(1);
        Assert.True(carrier.PauseRoutine);
        Play(.6f);
        Assert.False(carrier.PauseRoutine);
    }

    /// <summary>
    /// With 虚弱箭 two hits in a row use up the limit of 2, a pause of 1.2 s exceeds the allowed gap
    /// of 1 and leaves one boosted hit, and hits tagged 小持续伤害 get nothing. 制裁箭 boosts such hits
    /// even across pauses, but not those of an attacker with depend=4 or none.
    /// </summary>
    [Theory]
    [InlineData(虚弱箭, "depend=1", "", 0, 2)]
    [InlineData(虚弱箭, "depend=1", "", 1.2f, 1)]
    [InlineData(虚弱箭, "depend=1", "小持续伤害", 0, 0)]
    [InlineData(制裁箭, "depend=1", "小持续伤害", 1.2f, 3)]
    [InlineData(制裁箭, "depend=4", "", 0, 0)]
    [InlineData(制裁箭, "", "", 0, 0)]
    public void Marks_boost_the_hits_of_opposing_skills(BuffStateType kind, string attackerRow, string tags, float pause, int boosted)
    {
        var attacker = Spawn<NFServant>(TeamType.Left, attackerRow, x: -9);
        Add(kind, 9, "伤害提升=0.5 最大触发数量=2 持续最大间隔=1");
        Step();
        for (var i = 0; i < 3; i++)
        {
            Hit(attacker, carrier, 10, tags);
            Play(pause);
        }
        // Three hits of 10 take 30, and a boost of 0.5 adds 5 to a hit: with two boosted, 200 - 30
        // - 10 leaves 160.
        Assert.Equal(200 - 30 - boosted * 5, carrier.hp);
    }

    [Fact]
    public void A_sure_crit_lasts_its_count_of_attacks_however_often_it_was_added()
    {
        var victim = Spawn<NFServant>(TeamType.Left, "hp=1000", x: -9);
        for (var i = 0; i < 2; i++) Add(必定暴击, 9, "触发次数=3 暴击伤害提升比率=2");
        // The second add does not raise the count to 6: three hits are doubled to 20 and the
        // fourth is back at 10.
        Assert.Equal([20, 20, 20, 10], Enumerable.Range(0, 4).Select(_ => Hit(carrier, victim, 10).value));
    }
}
