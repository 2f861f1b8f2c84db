/*
 * Tries out states, status flags and table settings in real fights, each in a fight of its own.
 * Most tests put something on a hero or castle part, play past its duration and check that it
 * worked and then ended. AddLayer serves the buff states: it creates a buff unit, gives it the
 * values that the states read and adds the layer. Units are often changed directly, so the order
 * of change and play matters.
 */
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.BuffStateManager;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>What trees and tables can ask for, but nothing in the game does yet, in a real fight.</summary>
public class VocabularyTests : FightTest
{
    /// <summary>A card whose buff does nothing to others.</summary>
    const string Carried = "10060";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_dark_mask_of_blindness_goes_with_it_and_with_the_fight(bool fightEnds)
    {
        Start(new(Deck: Carried), type: GamePara.FIGHT_TYPE_SINGLE);
        Play(6);
        // With 60 s the layer outlasts the test, so only the end of the fight can take the mask
        // away; with 2 s it runs out during the last wait.
        AddLayer(BuffStateType.致盲, Left, fightEnds ? 60 : 2);
        Play(1);
        Assert.True(Left.BlindState);
        var mask = GameWidget.instance!.darkMask;
        Assert.True(mask.Running);
        if (fightEnds) Fight.StandaloneEnd(1);
        Play(3);
        Assert.False(mask.Running);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(BuffStateType.虚弱箭)]
    [InlineData(BuffStateType.制裁箭)]
    public void A_marked_hero_takes_more_damage_until_the_mark_ends(BuffStateType kind)
    {
        Start(new(Deck: Carried));
        Right.ScaleHealth(10);
        // Only skills count, not normal attacks.
        Left.info["depend"] = 20010;
        // Rules out critical hits, which would make the shots differ by chance.
        Fight.baseCritChance = -1;
        var usual = Shoot();
        AddLayer(kind, Right, 4);
        // Measured against the same shot without the mark, so other effects on the damage cancel
        // out.
        Assert.True(Shoot() > 1.2f * usual);
        // Longer than the 4 s of the mark.
        Play(5);
        Assert.Equal(usual, Shoot(), 1f);
        Assert.Empty(Errors);

        float Shoot()
        {
            var before = Right.hp;
            Right.Harm(NFHarmEvent.Create(1, 1, null, 100, Left, Right));
            Play(.2);
            return before - Right.hp;
        }
    }

    [Fact]
    public void What_follows_a_units_scale_does_so_while_it_changes()
    {
        Start();
        // One object sits inside the other, to show that the scale is passed on to children too.
        var (look, within) = (new SceneObject("look", Left.Object), new SceneObject("within"));
        within.SetParent(look);
        look.Add<PVEEnemyLocalScaleFollowParent>();
        foreach (var size in (float[])[2, .5f])
        {
            Left.Transform.LocalScale = new(size);
            Play(.1);
            Assert.Equal((new(size), new Vector3(size)), (look.Transform.LocalScale, within.Transform.LocalScale));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_third_interference_stops_a_machine_for_a_while()
    {
        Start(new(Deck: Carried, Castle: Castle("7007@6,0")));
        var cannon = PartAt(LeftCastle, 6, 0)!;
        for (var layer = 1; layer <= 3; layer++)
        {
            // Checked before each layer, so the first and second are shown not to stop the cannon.
            Assert.False(cannon.PauseRoutine);
            AddLayer(BuffStateType.单体干扰术, Left, 4, on: cannon);
        }
        Assert.True(cannon.PauseRoutine);
        // The third layer was given 4 s, of which about 3.1 have passed, so the cannon resumes
        // before the layer itself ends.
        Play(3);
        Assert.False(cannon.PauseRoutine);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_hero_who_cannot_die_survives_and_a_resurrected_one_gets_up()
    {
        Start();
        Right.AddPConver(ISNODIE, true);
        Kill();
        Assert.True(Right is { hp: > 0, Destroyed: false });
        // Must be taken off again, or the next blow couldn't bring the hero down.
        Right.RemovePConver(ISNODIE, true);

        Right.AddPConver(ISRESURRECT, true);
        // The first handler gives the seconds until the hero gets up, the second the share of
        // health he gets up with. After 0.2 s he is still down; 3 s later he stands at half
        // health.
        Right.OnStartResurrect += static (_, _) => 2;
        Right.OnEndResurrect += static (_, _) => .5f;
        Kill();
        Assert.True(Right.resurrecting);
        Play(3);
        Assert.Equal((false, .5f), (Right.resurrecting, Right.hp / Right.maxHp));
        Assert.False(Fight.fightEnd);
        Assert.Empty(Errors);

        static void Kill()
        {
            Right.Harm(NFHarmEvent.Create(1, 1, null, 100000, Left, Right));
            Play(.2);
        }
    }

    [Fact]
    public void A_broken_wall_that_can_be_repaired_stands_again()
    {
        const string Repairing = "修复状态", Seconds = "修复时间";
        // Changed before the fight starts, so that the wall is built with it.
        GamePara.nfstage["YP_07013"]["canrepair"] = 1;
        Start(new(Castle: Castle("7013@6,0")));
        var wall = (NFStage)PartAt(LeftCastle, 6, 0)!;
        wall.CreateOrSetP<NFCL_CustomBool, bool>(Repairing, false);
        wall.CreateOrSetP<NFCL_CustomFloat, float>(Seconds, 1);
        wall.Harm(NFHarmEvent.Create(1, 1, null, 100000, Right, wall));
        Play(1);
        // The broken wall is kept in this list instead of being lost, which lets it come back.
        Assert.Contains(wall.GetInfo(), Fight.teamL.destroyStageList);
        // Starts the repair, which takes the 1 s set above; the 2 s played next are enough for it.
        wall.SetP(Repairing, true);
        Play(2);
        Assert.Equal(wall.maxHp, wall.hp);
        // The same object stands in its cell again, not a new wall.
        Assert.Same(wall, PartAt(LeftCastle, 6, 0));
        Assert.Empty(Errors);
    }

    /// <summary>A layer needs a buff unit, whose values the state reads.</summary>
    static void AddLayer(BuffStateType kind, NFRole hero, float seconds, NFUnit? on = null)
    {
        var buff = hero.AddStandingBuff($"BF_{Carried}", NFUnit.GetID())!;
        // The values are put on the buff before the layer is added. The layer goes to the given
        // unit if there is one, otherwise to the hero who bears the buff.
        foreach (var (name, value) in ((string, float)[])[("伤害提升", .5f), ("最大触发数量", 10), ("持续最大间隔", 3), ("interval", 3), ("干扰时间", 2)])
            buff.CreateOrSetP<NFCL_CustomFloat, float>(name, value);
        (on ?? hero).Get<BuffStateManager>()!.AddBuff(kind, buff, seconds, "", "");
        Play(.1);
    }
}
