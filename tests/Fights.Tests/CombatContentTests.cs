/*
 * Plays arrows, servants, buffs and bars in a loaded scene and checks what the player would see:
 * numbers, fill levels, fading and markers. The constructor loads tables, tools and scene in that
 * order and lets the world run briefly before it reads the current fight. Servant and Shoot then
 * put a target on the right team and an arrow on the left, both through Make, which switches
 * critical hits off so that harm can be predicted. Tests advance time with World.RunFor or frame
 * by frame, since bars and numbers change only as the world runs. The last test is apart from this
 * and covers the gathering and loading of a fight's assets.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Combat with the game's own tables, models and bars, in the fight's scene.</summary>
public sealed class CombatContentTests : ContentTest
{
    const string Creature = "YP_CastleCore_Enemy_4", Arrow = "JS_10201";

    readonly NFFight fight;

    public CombatContentTests()
    {
        // The tables come first, since units and scene objects are configured from them, and the
        // fight is read last, after the scene has had .2 seconds to start.
        OwnTables.Load();
        ZUITool.Create();
        Scenes.Load("proving-ground");
        World.RunFor(.2);
        fight = NFFight.current!;
    }

    T Make<T>(T? unit, string id) where T : NFUnit
    {
        // Init brings in the configured critical rate, so the zero must be written after it, and
        // ReSetSecVal then renews the value derived from it. Without this, harm could vary from
        // run to run.
        unit!.Init(GamePara.GetNFConfig(NFAssetType.Unit, id)!);
        unit.info["critrate"] = 0f;
        unit.ReSetSecVal(NFUnit.StatusType.CRITRATE);
        return unit;
    }

    /// <summary>
    /// Creates a new parameter object on each use, so units do not share one.
    /// </summary>
    static CreateUnitParam Plain => CreateUnitParam.Create(1, 1, -1, 1, "");

    NFServant Servant()
    {
        var servant = Make(NFServantManager.current!.GetUnit2(Creature, pos: new(5, 0, 0)), Creature);
        // Health is set twice: in the unit's info before MyStart, and on the running unit after
        // it, so that it is 500 whatever the configured value.
        servant.info["hp"] = 500;
        servant.MyStart(0, NFUnit.GetID(), fight.teamR, null, Plain);
        servant.SetHealth(500);
        World.RunFor(.1);
        return servant;
    }

    NFArrow Shoot(Vector3 at)
    {
        var arrow = Make(NFArrowManager.current!.GetUnit2(Arrow, pos: new(-5, 0, 0)), Arrow);
        // The unit is placed at its pool first and started here; the aim is a point in the world,
        // so the arrow does not home in on a given unit.
        arrow.MyStart(0, NFUnit.GetID(), fight.teamL, null, at.X, at.Y, at.Z, Plain);
        return arrow;
    }

    /// <summary>
    /// Only numbers that are running count, as finished ones may still exist in the scene. Sorting
    /// makes the list independent of the order in which objects are found.
    /// </summary>
    static List<string> Numbers() => [.. World.FindAll<HarmNum>().Where(number => number.Running).Select(number => number.showText.Text).Order()];

    [Fact]
    public void A_pooled_arrow_hits_a_servant_whose_bar_shows_and_fades()
    {
        NFFightSync.current!.standalone = true;
        var servant = Servant();
        var bar = Assert.Single(World.FindAll<NFServantHPSliderUI>());
        Assert.Equal(0, bar.canvasGroup.Alpha);
        var first = Shoot(servant.heart!.Position);
        World.RunFor(1.2);
        // Does two things at once: it fires the second shot and proves that the pool handed back
        // the first arrow, which must have been returned within 1.2 seconds.
        Assert.Same(first, Shoot(servant.heart.Position));
        World.RunFor(1.2);
        // Both shots have hit by now, each for the plain attack value, and the bar that was
        // invisible at the start is fully shown.
        Assert.Equal((500 - 2 * first.GetDefP("attack", 0f), 1), (servant.hp, bar.canvasGroup.Alpha));
        Assert.Equal(servant.hp / 500, bar.slider.Value, .001f);
        // With no further hits the bar has to fade out by itself.
        World.RunFor(4.2);
        Assert.Equal(0, bar.canvasGroup.Alpha);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_burst_of_hits_becomes_a_stream_of_numbers_that_death_doesnt_stop()
    {
        // The arrow serves only as the attacker named in the events; it is aimed away from the
        // servant so that it adds no harm of its own.
        var (attacker, servant) = (Shoot(new(-9, 9, 0)), Servant());
        GamePara.minDiffHpRate = .1f;
        // All three harms fall between two frames. The last exceeds the servant's 500 health, so
        // its number has to appear for a servant that is already at zero.
        foreach (var amount in (float[])[11, -2.4f, 600]) servant.Harm(NFHarmEvent.Create(1, 1, null, amount, attacker, servant, ignoreHarmSync: true));
        List<string> seen = [];
        for (var i = 0; i < 20; i++)
        {
            World.RunFrame(.02);
            // Except leaves the texts not seen before, and an empty string stands for a frame
            // without news. Single therefore fails as soon as two new numbers appear in the same
            // frame.
            seen.Add(Assert.Single(Numbers().Except(seen).DefaultIfEmpty("")));
        }
        // The -2.4 is shown as "2", without its sign and fraction.
        Assert.Equal(["11", "2", "600"], seen.Where(text => text != ""));
        Assert.Equal(0, servant.hp);
    }

    [Fact]
    public void Buff_states_stand_side_by_side_with_their_counts_and_leave_nothing_behind()
    {
        var servant = Servant();
        var manager = servant.Get<BuffStateManager>()!;
        // Two buffs of kind 0 and one of another kind must give two states, the first with a count
        // of 2.
        foreach (var kind in (BuffStateManager.BuffStateType[])[0, 0, BuffStateManager.BuffStateType.灼烧])
        {
            var buff = new SceneObject("buff").Add<NFBuff>();
            buff.Init(new() { ["检测间隔时间"] = 9f, ["每层伤害"] = 1f });
            buff.MyStart(0, NFUnit.GetID(), fight.teamL, null, servant.GetInfo()!, Plain);
            manager.AddBuff(kind, buff, .3f, "XYXG_fx", "");
        }
        World.RunFor(.1);
        var states = manager.buffStateDic.Values.ToArray();
        // The labels are kept in an array because the states are expected to end, and their
        // objects must still be reachable to be checked as destroyed.
        var tips = states.Select(state => state.showNumObj!).ToArray();
        // Two states stand 1.3 apart, centred on the unit.
        Assert.Equal([-.65f, .65f], states.Select(state => state.fightEffect_title!.Transform.LocalPosition.X));
        Assert.Equal(["2", "1"], tips.Select(tip => tip.FindBelow<Label>()!.Text));
        // Together with the .1 before it this outlasts the .3 given to each buff.
        World.RunFor(.6);
        Assert.All(tips, tip => Assert.True(tip.Destroyed));
        Assert.Empty(servant.actionAddEffect);
    }

    [Fact]
    public void The_interval_bar_creeps_to_its_value_and_fades_when_that_stands_still()
    {
        var bars = Servant().Object.FindBelow<NFProgressBarManager>()!;
        // The two functions supply maximum and current value, so the bar heads for 1 / 2 = .5.
        var bar = (NFServantActionIntervalSliderUI)bars.Add(1, ProgressBarType.城堡组件等待启动进度条, "charge", () => 2, () => 1, null)!;
        for (var i = 0; i < 12; i++) World.RunFrame(.02);
        // After 12 frames of .02, or .24 seconds, the bar must be on its way and not yet at .5.
        Assert.InRange(bar.slider.Value, .15f, .25f);
        World.RunFor(2.5);
        Assert.Equal((.5f, 1), (bar.slider.Value, bar.canvasGroup.Alpha));
        World.RunFor(1.5);
        Assert.Equal(0, bar.canvasGroup.Alpha);
    }

    [Fact]
    public void A_projectile_gets_its_bar_with_its_first_hit()
    {
        var arrow = Shoot(new(9, 9, 0));
        var bars = arrow.Object.Add<NFProgressBarManager>();
        // The bar is registered at once, but its slider is built only when harm arrives; a quarter
        // of the health taken leaves .75.
        var bar = bars.Add(-1, ProgressBarType.箭矢基准血条_小, "", () => arrow.maxHp, () => arrow.hp, null)!;
        World.RunFor(.1);
        Assert.Null(bar.Object.FindBelow<Slider>());
        arrow.Harm(NFHarmEvent.Create(1, 1, null, arrow.maxHp / 4, arrow, arrow));
        World.RunFor(.2);
        Assert.Equal(.75f, bar.Object.FindBelow<Slider>()!.Value);
    }

    [Fact]
    public void The_plain_hero_bar_comes_after_three_seconds_and_its_trail_follows_slowly()
    {
        var look = Assets.Load<Template>("hpslider", "hpslider", "ServantBaseHPBigSlider").Create().FindBelow<Slider>()!;
        // The trail is found by the name "Fill2", so a copy of the fill is given that name before
        // the template is used.
        look.Bar!.Object.Copy(look.Bar.Object.Parent).Name = "Fill2";
        var fill = look.Bar.Get<Image>()!.Sprite!;
        var hero = new TestUnit(NFAssetType.Roles, GamePara.GetHeroConfig(100001)!, TeamType.Left, null);
        var bar = hero.Unit.Object.Add(new NFHpSlider { template = look, sprites = [fill, fill, fill] });
        hero.Start();
        World.RunFor(.1);
        Assert.Null(bar.slider);
        NFFightSync.current!.startCountdown = 3;
        World.RunFor(2.1);
        ((NFRole)hero.Unit).hp *= .6f;
        World.RunFor(.4);
        Assert.Equal(.6f, bar.slider!.Part, .001f);
        // The fill is already at .6 while the trail, coming from 1, is only halfway there at .8.
        Assert.Equal(.8f, bar.slider.Object.FindAllBelow<UiRect>().Find(part => part.Name == "Fill2")!.AnchorMax.X, .02f);
    }

    [Fact]
    public void A_marker_follows_an_arrow_only_while_it_is_above_the_picture()
    {
        // The viewer is put on the right team, so that the left team's arrow counts as an
        // opponent's and lights the opposing marker.
        fight.currentTeam = fight.teamR;
        var arrow = Shoot(new(5, 0, 0));
        arrow.checkOutScreen = true;
        World.RunFor(.1);
        var marker = arrow.GetOutScreenTipObj!;
        Assert.False(marker.Object.Active);
        arrow.Transform.Position = new(0, 40, 0);
        World.RunFor(.1);
        Assert.True(marker.opposing.ActiveInScene);
        // Stopping the arrow while it is still out of the picture must hide the marker as well.
        arrow.MyStop();
        Assert.False(marker.Object.Active);
    }

    [Fact]
    public void The_preloader_gathers_heroes_skills_and_castles_and_names_what_it_does_not_know()
    {
        FightDataStruct data = new()
        {
            type = GamePara.FIGHT_TYPE_1V1,
            formations = new() { [1] = new() { roleid = 100004, skills = "10000,0,77777" }, [2] = new() { roleid = 100001, skills = "77777" } },
            castleL = new() { level = 1, test_com = """[{"id":7000},{"id":1}]""", com_tb = [new() { comid = 7000, comlv = 20 }] },
        };
        var group = new FightAssets(data).Group;
        // Both heroes ask for the unknown 77777, yet it is reported once.
        Assert.Equal("没有配置信息:Skills  77777", Assert.Single(Errors));
        Assert.Superset(new HashSet<string> { "33020", "33100", "10201" }, group.all[NFAssetType.Skills].Keys.ToHashSet());
        Assert.DoesNotContain(group.all[NFAssetType.Skills].Keys, id => id is "10000" or "0" or "77777");
        // The suffix follows from the part's level in com_tb, here 20.
        Assert.Contains("_2", group.all[NFAssetType.Stages][GamePara.GetCastleParts(7000).GetVal("fightid", "")].skinSuffixes);
        // The data gives no right castle; gathering fills one in, with a map named after the right
        // hero, 100001.
        Assert.Equal(("Map_100001_1", GamePara.GetDefaultPedestalSkin()), (data.castleR.mode, data.castleR.skin));

        var load = (NFSkillAllManager.current ?? new SceneObject("loader").Add<NFSkillAllManager>()).Load(data);
        // Each round remembers the progress it saw, so the next one fails if progress goes
        // backwards. The limit of 100 frames ends the loop if loading never finishes.
        for (var (i, before) = (0, 0f); i < 100 && !load.isDone; i++, before = load.progress)
        {
            World.RunFrame(.02);
            Assert.InRange(load.progress, before, 1);
        }
        Assert.True(load.isDone);
        Assert.True(NFArrowManager.current!.HasUnit(Arrow));
        var curse = (Hashtable)data.skillRef!["33100"]!;
        Assert.Equal(["BF_33100"], (List<string>)curse[NFAssetType.Buffs]!);
    }
}
