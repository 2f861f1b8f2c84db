/*
 * Casts the heroes' own skills in a running fight and checks what they leave behind: lost or
 * gained health, held and paused victims, servants and buffs. The constructor prepares the fight
 * that a test works on, with nobody shooting by himself, so a change of health comes from the
 * cards under test. Each test then casts through Cast, lets time pass with Play or PlayUntil, and
 * reads Left, Right and their teams. Cast loads a skill into the hero on first use, so no deck has
 * to hold it.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

/// <summary>The scripted own skills and ultimates of the heroes, in the real fight.</summary>
public sealed class HeroSkillTests : FightTest
{
    const int Cage = 30111, Chain = 30260, Axe = 31010, Lantern = 31030, Blades = 32020, Ring = 32080, Mantle = 32110, TimeStop = 33001;
    const int Pact = 33020, Knight = 33030, Page = 33050, Curse = 33100, Tide = 33110;
    const float Health = 100_000;

    /// <summary>
    /// xUnit makes a new instance for each case, so this runs before every row of a theory and no
    /// case inherits health or servants from another.
    /// </summary>
    public HeroSkillTests()
    {
        // Her talents change neither damage nor healing.
        Start(new(100009), new(100009));
        Fight.baseCritChance = -1;
        foreach (var role in Fight.allRoles)
        {
            // Stops the heroes' own shots only. The explicit Attack in Cast still goes through,
            // and the tests depend on that.
            role.AddPConver(CANTATTACK, true);
            role.SetHealth(Health);
            // The gate gun would shoot the summons down.
            foreach (var gun in role.team!.servants.ToArray()) Destroy(gun);
        }
        Play(1);
    }

    /// <summary>
    /// Both ends of a range are allowed. The victim's health is set back before each cast, so each
    /// of the three casts must fall into the range by itself.
    /// </summary>
    [Theory]
    [InlineData(Cage, 160, 160), InlineData(Chain, 110, 110), InlineData(Axe, 216, 288), InlineData(Lantern, 330, 480), InlineData(Blades, 560, 700)]
    [InlineData(Ring, 430, 680), InlineData(Mantle, 180, 240), InlineData(TimeStop, 270, 270), InlineData(Knight, 420, 630), InlineData(Page, 500, 660)]
    public void A_skill_hurts_alike_from_either_side_and_at_its_second_cast(int skill, float least, float most)
    {
        // Both stand seven units from the middle, so the distance is the same in either direction.
        Left.PlaceAt(Left.Transform.Position.SetX(-7));
        Right.PlaceAt(Right.Transform.Position.SetX(7));
        Play(1);
        // Left comes twice on purpose: in the third round his skill is already loaded, so Cast
        // skips the loading and the same skill object runs again.
        foreach (var (caster, victim) in new[] { (Left, Right), (Right, Left), (Left, Right) })
        {
            victim.hp = Health;
            Cast(caster, skill);
            Play(23);
            Assert.InRange(Health - victim.hp, least, most);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_fight_that_is_left_while_time_stands_still_logs_nothing()
    {
        Cast(Left, TimeStop);
        Play(1.5);
        List<string> warnings = [];
        // Listens only while Start replaces the fight whose time still stands. Warnings from the
        // cast itself are not collected.
        Log.Written += Keep;
        Start();
        Log.Written -= Keep;
        Assert.Empty(warnings.Concat(Errors));

        void Keep(string text, string stack, LogKind kind)
        {
            if (kind == LogKind.Warning) warnings.Add(text);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_cage_lets_go_however_it_ends_and_knocks_down_only_when_it_bursts(bool bursts)
    {
        Cast(Left, Cage);
        PlayUntil(() => Right.IsHoldState && Right.CantSkillState);
        if (!bursts) Destroy(Left.team!.rangeitems.Single(static area => area.templateId == "Range_30111"));
        // A burst comes in its own time, within five seconds. After the area is destroyed from
        // outside, the hold must end almost at once.
        PlayUntil(() => !Right.IsHoldState, bursts ? 5 : .2);
        Assert.Equal(bursts, Right.GetStatusP<bool>(FELL));
        Assert.False(Right.CantSkillState || Right.CantBigSkillState);
        Assert.Equal(1, Right.Object.FindBelow<Skeleton>()!.Speed);
    }

    [Fact]
    public void The_hand_is_empty_while_the_axe_is_out()
    {
        var weapon = Left.Object.FindBelow<Skeleton>()!.Slot("weapon")!;
        Cast(Left, Axe);
        Play(3);
        Assert.Equal(0, weapon.Alpha);
        Play(4);
        Assert.Equal(1, weapon.Alpha);
    }

    [Fact]
    public void The_lantern_flies_on_when_its_target_leaves_its_reach()
    {
        Cast(Left, Lantern);
        PlayUntil(() => Right.hp < Health);
        var lantern = Left.team!.servants.Single();
        // The flag is up while the lantern stops at its target. Moving the target four units away
        // must clear it within a second, and a second loss of health then shows that the lantern
        // has caught up.
        Assert.True(lantern.GetP<bool>("飞行中断"));
        Right.PlaceAt(Right.Transform.Position.AddX(4));
        PlayUntil(() => !lantern.GetP<bool>("飞行中断"), 1);
        var before = Right.hp;
        PlayUntil(() => Right.hp < before, 4);
    }

    /// <summary>
    /// Left draws the strokes in both rows. When Right is the caster they change nothing, and the
    /// damage stays at the 270 that the TimeStop row above expects; for Left's own cast it is 90.
    /// </summary>
    [Theory, InlineData(true, 90), InlineData(false, 270)]
    public void Strokes_in_stopped_time_replace_random_cracks_but_only_for_the_own_hero(bool own, float damage)
    {
        var (caster, victim) = own ? (Left, Right) : (Right, Left);
        Cast(caster, TimeStop);
        Play(1.5);
        Assert.True(victim.PauseRoutine);
        Assert.False(caster.PauseRoutine);
        // Two strokes from one point high in the sky.
        foreach (var end in new Vector3[] { new(6, 9, 0), new(-6, 9, 0) })
        {
            // The first call sets the start of the stroke, the second moves the same finger 0 to
            // its end, and UnSetTarget lifts it.
            Left.SetTarget(0, new(0, 9, 0));
            Left.SetTarget(0, end);
            NFController.current!.UnSetTarget(0);
            Play(.2);
        }
        Play(5);
        Assert.Equal(damage, Health - victim.hp);
        Assert.Equal((false, 1), (victim.PauseRoutine, victim.GetStatusP<float>(SPEEDRATE)));
    }

    [Fact]
    public void The_pact_turns_the_own_knight_and_its_points_into_health()
    {
        Cast(Left, Knight);
        // Right gets a knight too, so that the test can tell whether the pact takes servants of
        // the other side.
        Cast(Right, Knight);
        Play(1);
        var knight = Left.team!.servants.First!.Value;
        knight.SetHealth(Health);
        Right.team!.servants.Single().SetHealth(Health);
        PlayUntil(() => knight.GetP<int>("RecoverPoint") == 1, 15);
        Left.hp = 100;
        Cast(Left, Pact);
        Play(1.5);
        Assert.Empty(Left.team.servants);
        Assert.Single(Right.team.servants);
        // The pact gives 80 for the servant, as in the test of the puppets below, and 100 for its
        // one point: 100 + 80 + 100 = 280.
        Assert.Equal(100 + 80 + 100, Left.hp);
    }

    [Fact]
    public void The_pact_takes_the_puppet_cards_and_no_other_servant()
    {
        foreach (var summons in new[] { 33070, 33080, Lantern }) Cast(Left, summons);
        Play(1);
        Left.hp = 100;
        Cast(Left, Pact);
        Play(.5);
        Assert.Equal(["YP_31030"], Left.team!.servants.Select(static servant => servant.templateId));
        // Two of the three summons are taken at 80 each, so 100 becomes 260.
        Assert.Equal(100 + 2 * 80, Left.hp);
    }

    [Fact]
    public void The_puppet_mends_itself_with_the_health_that_it_drains()
    {
        Cast(Left, 33070);
        Play(.5);
        var puppet = Left.team!.servants.Single();
        puppet.hp = 100;
        PlayUntil(() => Right.hp < Health, 15);
        // The puppet gains 60 percent of the drained health, cut to a whole number: a drain of 50
        // would bring it from 100 to 130. Its health was lowered first to leave room for that.
        Assert.Equal(100 + (int)(.6f * (Health - Right.hp)), puppet.hp);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_cursed_hero_loses_the_tide_to_the_curser(bool curserIsCursedToo)
    {
        Left.hp = Right.hp = Health / 2;
        Cast(Left, Curse);
        if (curserIsCursedToo) Cast(Right, Curse);
        PlayUntil(() => Fight.allRoles.Count(static role => role.GetInfo()!.nowBuffs.Exists(static buff => buff.templateId == "BF_33100"))
            == (curserIsCursedToo ? 2 : 1));
        // Health is set and read again only after the curses have landed, so nothing they did on
        // the way counts. The tide must then give Left 1150 and Right nothing, even if Left is
        // cursed as well.
        Left.hp = Health / 2;
        var cursed = Right.hp;
        Cast(Right, Tide);
        Play(3);
        Assert.Equal((Health / 2 + 1150, cursed), (Left.hp, Right.hp));
    }

    static void Destroy(NFUnit unit) => unit.MyDestroy(NFDestroyEvent.OfItself(unit));

    static void Cast(NFRole caster, int id)
    {
        if (caster.GetSkillInfo(id, 0) is null)
        {
            caster.AddLoadSkill(id, 1, 0);
            Play(.1);
        }
        caster.Attack(caster.team!.FirstOtherRole!.heart!.Position.XY(), caster.GetSkillInfo(id, 0)!);
    }
}
