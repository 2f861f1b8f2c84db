/*
 * Sets defences against attacks and checks winds, bubbles, drums, quakes, wings and the borrowing
 * glove in a real fight. Begin opens it with bare castles and heroes that don't shoot by
 * themselves. Cast loads a card, waits a moment and fires it at a point, and Servant puts a
 * passive enemy where a test needs one. The tests then follow the same units and skill slots over
 * time, since much of what they check is whether an effect is taken back at its end.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.CastleCoreController;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

/// <summary>Winds, walls, spells and the cards of the castle challenge, in the real fight.</summary>
public sealed class WindAndSpellTests : FightTest
{
    const int LightShots = 20010, Boulder = 80013, Water = 30061;
    const float Health = 10_000;

    [Theory]
    [InlineData(20150, LightShots, false)]
    [InlineData(20155, LightShots, false)]
    [InlineData(30062, LightShots, false)]
    [InlineData(60030, LightShots, false)]
    [InlineData(60032, LightShots, false)]
    [InlineData(60034, LightShots, false)]
    [InlineData(60035, LightShots, false)]
    [InlineData(60050, LightShots, false)]
    [InlineData(80001, LightShots, false)]
    [InlineData(80031, LightShots, false)]
    [InlineData(60034, Boulder, true)]
    [InlineData(60035, Boulder, true)]
    [InlineData(60032, Water, false)]
    [InlineData(60034, Water, false)]
    [InlineData(80001, 80032, true)]
    public void A_defence_stops_what_it_is_made_for_on_either_side(int defence, int attack, bool passes)
    {
        Begin();
        foreach (var (defender, attacker) in new[] { (Left, Right), (Right, Left) })
        {
            // Forward is 1 or -1 along X, so the left hero goes to -10 and the right one to 10,
            // each ten units behind the middle.
            defender.PlaceAt(new(-10 * defender.team!.Forward!.Value.X, Left.Transform.Position.Y, 0));
            Play(.1);
            var before = defender.hp;
            Cast(attacker, attack, HeartOf(defender));
            // The defence comes after the attack is under way and stands a quarter of the way
            // towards the attacker.
            Cast(defender, defence, Vector2.Lerp(HeartOf(defender), HeartOf(attacker), .25f));
            Play(12);
            // The comparison of health binds tighter than the equality: the defender must have
            // lost health exactly when the row says that the attack passes.
            Assert.True(passes == defender.hp < before, $"{defender.team!.type} lost {before - defender.hp}");
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_bubble_lets_go_of_what_it_holds_and_a_strong_servant_bursts_it()
    {
        Begin();
        var small = Servant("YP_CastleCore_Enemy_2", new(0, 2));
        Cast(Left, 30062, new(0, 2));
        PlayUntil(() => small.IsHoldState);
        var bubble = Left.team!.servants.Single(IsBubble);
        // Catching costs the bubble half the health of what it holds: a servant with 200 takes 100
        // from it.
        Assert.Equal(bubble.maxHp - small.hp / 2, bubble.hp);
        Assert.Same(small, bubble.GetObjP("包裹对象"));

        var left = bubble.hp;
        var boss = Servant("YP_40013", bubble.Transform.Position.XY());
        Play(.3);
        Assert.DoesNotContain(Left.team.servants, IsBubble);
        // The bursting bubble deals its remaining health as harm, so the value has to be read
        // before the boss appears.
        Assert.Equal(boss.maxHp - left, boss.hp);
        Assert.False(small.IsHoldState || small.GetStatusP<bool>(STOPLOGIC));

        static bool IsBubble(NFUnit servant) => servant.templateId == "YP_30062";
    }

    [Fact]
    public void A_shot_that_the_whirl_still_carries_at_its_end_thaws_and_falls()
    {
        Begin();
        Cast(Left, 60050, HeartOf(Right));
        Cast(Right, LightShots, HeartOf(Left));
        PlayUntil(() => Right.team!.arrows.Any(static arrow => arrow.FrozenState));
        var whirl = Left.team!.rangeitems.Single(static area => area.templateId == "Range_60050");
        whirl.MyDestroy(NFDestroyEvent.OfItself(whirl));
        // No time passes after the destroy, so the shots must thaw within that very call and not
        // at a later step.
        Assert.DoesNotContain(Right.team!.arrows, static arrow => arrow.FrozenState);
        PlayUntil(() => Right.team.arrows.Count == 0, 4);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_drum_takes_its_bonus_back_from_who_leaves_and_at_its_end()
    {
        Begin();
        var place = Left.Transform.Position;
        Cast(Left, 60040, default);
        // Each entry is a shift from the drum, a wait and the expected speed: faster beside it,
        // normal six units away, faster on return, and normal again once the drum has run out
        // beside him.
        foreach (var (shift, seconds, rate) in new[] { (0, 1, 1.3f), (6, 1, 1), (0, 1, 1.3f), (0, 6, 1) })
        {
            Left.PlaceAt(place.AddX(shift));
            Play(seconds);
            Assert.Equal(rate, Left.GetStatusP<float>(SPEEDRATE), .001f);
        }
    }

    [Fact]
    public void The_quake_grows_with_its_charge_and_starts_small_again()
    {
        Begin();
        // The aim lies four units short of the heart, so only the charged quake reaches Right. The
        // uncharged one comes second to show that the growth isn't carried over.
        foreach (var (charge, hits) in new[] { (2f, true), (0, false) })
        {
            var before = Right.hp;
            Cast(Left, 60024, HeartOf(Right).AddX(-4), charge);
            Play(3);
            Assert.Equal(hits, Right.hp < before);
        }
    }

    [Fact]
    public void The_glove_keeps_its_loan_when_the_news_of_the_theft_comes_after_a_lost_connection()
    {
        Begin(left: "20057,20010,20032", right: "80032,20012,20010");
        // The slot object stays the same while the glove swaps the card in it, so its id tells
        // whether the loan is running.
        var slot = Left.GetSkillInfo(20057, 0)!;
        var tree = slot.tree!;
        Cast(Left, 20057, HeartOf(Right));
        PlayUntil(() => slot.id != 20057);
        Play(1);
        // Imitates the late news of the same theft. Index 16 must be the tree's NFActionSync, so
        // this line has to follow if the order of the tree's actions changes.
        var late = new Hashtable { [NFActionSync.K_BBVAL] = new object?[] { 20012, 1 }, [NFActionSync.K_TreeRunCount] = 5 };
        ((NFActionSync)tree.actions[16]).Recive(late, syncId: 1, isOwn: false);
        Play(.2);
        Assert.Equal(20012, slot.id);
        Play(17);
        Assert.Equal(20057, slot.id);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_glove_lends_a_card_until_it_is_cast_or_the_time_is_up(bool cast)
    {
        Begin(left: "20057,20010,20032", right: "80032,20012,20010");
        var slot = Left.GetSkillInfo(20057, 0)!;
        // The second theft shows that the slot came back in a state from which the glove works
        // again.
        for (var theft = 0; theft < 2; theft++)
        {
            Cast(Left, 20057, HeartOf(Right));
            PlayUntil(() => slot.id != 20057);
            Assert.Equal((20012, 0), (slot.id, slot.cost));
            // Read after the theft, so that only the borrowed card can lower it. If that isn't
            // cast, 17 seconds must bring the glove back with its cost of 1.
            var before = Right.hp;
            Play(.2);
            if (cast) Left.Attack(slot, HeartOf(Right));
            Play(cast ? 4 : 17);
            Assert.Equal((20057, 1, false, cast), (slot.id, slot.cost, slot.banMarge, Right.hp < before));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Wings_make_a_shot_arrive_sooner_and_end_with_it()
    {
        Begin();
        Cast(Left, Boulder, HeartOf(Right));
        PlayUntil(() => Left.team!.arrows.Count > 0);
        var shot = Left.team!.arrows.First();
        var rate = shot.trans!.lastSpeedRate;
        Cast(Left, 80030, default);
        Play(.35);
        // The rate was noted before the wings were cast, and the shot already in flight must reach
        // three times that value.
        Assert.Equal(3 * rate, shot.trans.lastSpeedRate, .01f);
        Play(6);
        Assert.DoesNotContain(Left.team.buffs, static buff => buff.templateId == "BF_80030");
    }

    /// <summary>Bare castles; neither hero attacks by itself.</summary>
    static void Begin(string left = "", string right = "")
    {
        const string Bare = FightDataStruct.CastleData.NoParts;
        Start(new(Castle: Bare) { Buttons = left }, new(Castle: Bare) { Buttons = right });
        foreach (var role in Fight.allRoles)
        {
            role.AddPConver(CANTATTACK, true);
            role.SetHealth(Health);
        }
        Play(1);
    }

    static Vector2 HeartOf(NFUnit unit) => unit.heart!.Position.XY();

    /// <summary>
    /// The card is loaded on every call, and the short wait comes before the slot is used. The aim
    /// is also handed over as the place of creation, which placed cards need.
    /// </summary>
    static void Cast(NFRole hero, int id, Vector2 aim, float charge = 0)
    {
        hero.AddLoadSkill(id, 1, 0);
        Play(.08);
        hero.Attack(aim, hero.GetSkillInfo(id, 0)!, storage: charge, data: new Hashtable { ["生成位置"] = aim.WithZ() });
    }

    /// <summary>One of the right side that does nothing by itself.</summary>
    static NFServant Servant(string id, Vector2 at)
    {
        var servant = NFServantManager.current!.GetUnit2(id, pos: at.WithZ())!;
        servant.Init(GamePara.nfservant[id]);
        servant.MyStart(Right.clientId, NFUnit.GetID(), Right.team, Right.GetInfo(), CreateUnitParam.Create(1, 1, -1, 1, ""));
        // The trees are stopped after MyStart, so the servant belongs to Right and can be hit or
        // caught, but does nothing of its own.
        foreach (var tree in servant.actionTrees) tree.MyStop();
        return servant;
    }
}
