/*
 * Drives a hero's RoleSkeletonLayer, and in the last test a RoleAnimLayer, through queues, hurt
 * reactions, the burst form, injuries, ghosts, flashes and curve trimming. The constructor creates
 * the hero and keeps its view and first skeleton. A test gives the view a command, lets World run,
 * and compares the view's entry on a track with what the skeleton plays or wears. Many waits are
 * chosen to fall inside or after an animation, so a change of length in the rigs can fail a test
 * here.
 */
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.RoleSkeletonLayer;

namespace Keepfall.Screens.Tests;

public sealed class RoleViewTests : ViewTest
{
    readonly SceneObject hero;
    readonly RoleSkeletonLayer view;
    readonly Skeleton skeleton;

    public RoleViewTests()
    {
        hero = Hero();
        view = hero.Get<RoleSkeletonLayer>()!;
        skeleton = view.skeletonAnimas[0];
    }

    [Fact]
    public void A_queue_plays_in_order_and_completes_each_entry_once()
    {
        List<string?> completed = [];
        // SetPlayAnim starts the queue of track 5 and the other two calls append to it. The empty
        // entry completes with a null name and leaves the track without an animation.
        RoleBase.AnimStateStruct[] entries = [view.SetPlayAnim(5, "jump", false), view.AddPlayAnim(5, "Skill2", false), view.AddEmptyPlayAnim(5)];
        // The handlers are attached before time runs, so no completion can be missed.
        foreach (var entry in entries) entry.Complete += done => completed.Add(done.animName);
        World.RunFor(.6);
        Assert.Equal(["jump"], completed);
        Assert.Equal("Skill2", skeleton.Playing(5)!.Name);
        World.RunFor(1);
        Assert.Equal(["jump", "Skill2", null], completed);
        Assert.Null(skeleton.Playing(5));
    }

    [Fact]
    public void An_entry_alone_in_its_queue_holds_until_it_is_replaced()
    {
        var completions = 0;
        view.SetPlayAnim(5, "jump", false).Complete += _ => completions++;
        // The wait is longer than the jump, and still nothing completes: without a successor the
        // entry keeps its track. The completion comes from the SetPlayAnim below, at once and
        // without another frame.
        World.RunFor(2);
        Assert.Equal((0, "jump"), (completions, skeleton.Playing(5)!.Name));
        view.SetPlayAnim(5, "fly", true);
        Assert.Equal((1, "fly"), (completions, skeleton.Playing(5)!.Name));
    }

    [Fact]
    public void A_missing_animation_is_logged_once_and_the_queue_goes_on()
    {
        // The same bad request is made three times, so a log entry per attempt would fail
        // Assert.Single. "fly" must play although the name before it was not found.
        for (var i = 0; i < 3; i++)
        {
            view.AttackSequence(["nonsense", "fly"], endLoop: true, 0, 5);
            World.RunFor(.1);
        }
        Assert.StartsWith("无法找到动画(GetAnimationSkeleton):nonsense", Assert.Single(Errors));
        Assert.Equal("fly", skeleton.Playing(5)!.Name);
    }

    /// <summary>
    /// Level 2 is the heavy hit. It replaces a running level 1, but a second light hit leaves
    /// Gethit1 running, and nothing replaces a running Gethit2.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "Gethit2", true)]
    [InlineData(1, 1, "Gethit1", false)]
    [InlineData(2, 1, "Gethit2", false)]
    [InlineData(2, 2, "Gethit2", false)]
    public void Only_a_heavy_hit_interrupts_and_only_a_light_reaction(int first, int second, string shown, bool replaced)
    {
        view.SetHurt(first);
        var running = view.GetCurrentAnim(HurtTrack);
        World.RunFor(.1);
        view.SetHurt(second);
        // The entries are compared and not just the names, because after two heavy hits a
        // restarted Gethit2 would have the same name as one that runs on.
        Assert.Equal((shown, replaced), (skeleton.Playing(HurtTrack)!.Name, view.GetCurrentAnim(HurtTrack) != running));
    }

    [Fact]
    public void Closing_a_replaced_stay_animation_leaves_the_new_one()
    {
        // StayAttack returns the action that closes it. A caller may call it late, so it must end
        // its own entry and leave one that has taken over the track.
        var closeOld = view.StayAttack("charge", true)!;
        var closeNew = view.StayAttack("fly", true)!;
        closeOld();
        Assert.Equal("fly", view.GetCurrentAnim(StayTrack)!.animName);
        closeNew();
        Assert.Null(view.GetCurrentAnim(StayTrack));
    }

    /// <summary>
    /// The weight is not one straight line over the angle: 30 degrees from 45 to 15 add .25, the
    /// next 45 add .5, and the last 60 add .25.
    /// </summary>
    [Theory]
    [InlineData(45, 0)]
    [InlineData(15, .25f)]
    [InlineData(-30, .75f)]
    [InlineData(-90, 1)]
    public void The_aim_blends_the_two_arm_poses(float angle, float lowerWeight) => Assert.Equal(lowerWeight, view.GetResultAngle(angle), .001);

    [Fact]
    public void The_burst_form_replaces_poses_and_skills_until_the_burst_ends()
    {
        view.StartBoom();
        // Three seconds let the opening show pass, so that the skill is asked for in the burst
        // form. After EndBoom no time runs, so names and tracks must change back at once.
        World.RunFor(3);
        view.Attack("Skill1", 0, 1);
        Assert.Equal(("Standby_1", "skill_1"), (view.normalArmUp, skeleton.Playing(SkillTrack)!.Name));

        view.EndBoom();
        view.Attack("Skill1", 0, 1);
        Assert.Equal(("Standby", "Skill1"), (view.normalArmUp, skeleton.Playing(SkillTrack)!.Name));
        Assert.Null(view.GetCurrentAnim(BodyTrack));
    }

    [Theory]
    [InlineData(.1)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_burst_that_ends_during_its_show_leaves_the_normal_form(double endsAfter)
    {
        var look = hero.Get<RoleSkeletonBurstChangeRenderer>()!;
        // The three lists go by the same index: skeleton 0 starts as "knight" and bursts as "dark
        // guard".
        look.skeletonAnims = [skeleton];
        look.startSkeletonTextures = ["knight"];
        look.burstSkeletonTextures = ["dark guard"];
        view.StartBoom();
        World.RunFor(endsAfter);
        view.EndBoom();
        // The long wait gives a change of skin that the show may still have pending time to
        // happen. If EndBoom did not cancel it, the hero would end as "dark guard".
        World.RunFor(3);
        Assert.Equal(("Standby", "knight"), (view.normalArmUp, skeleton.SkinName));
    }

    [Fact]
    public void An_injury_takes_parts_off_when_its_animation_is_over()
    {
        // A hidden entry is a slot name, "^^" and a second name. The hat with "skeleton" is taken
        // off, while the cape with "another" must stay on.
        hero.Add(new HiddenBone { hiddenBoneNames = ["hat^^skeleton", "cape^^another"], showBoneName = ["plume"] });
        view.PlayInjured();
        World.RunFor(.5);
        // At .5 s the injury still plays, so the hat is on and the plume is missing; at 1.5 s they
        // have changed places.
        Assert.Equal(("hat", null), (skeleton.Slot("hat")!.Attachment, skeleton.Slot("plume")!.Attachment));
        World.RunFor(1);
        Assert.Equal((null, "plume", "cape"), (skeleton.Slot("hat")!.Attachment, skeleton.Slot("plume")!.Attachment, skeleton.Slot("cape")!.Attachment));
    }

    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 0)]
    public void A_ghost_grows_follows_or_stays_and_vanishes(bool solid, float expectedX)
    {
        var ghost = view.CloneGhost();
        ghost.Hidden();
        if (solid) ghost.SolidPlay("attack", false, null, .3f, false, .2f, .3f, 1, 3);
        else ghost.FollowPlay("attack", false, null, .3f, false, .2f, .3f, 3, Vector3.Zero);
        // The hero moves after the ghost has started: a following ghost goes along to 5, a solid
        // one stays at 0. At .4 s both have alpha .3 and scale 3, and by .9 s their visual is
        // gone.
        hero.Transform.Position = new(5, 0, 0);
        World.RunFor(.4);
        Assert.Equal((.3f, 3, expectedX), (ghost.Alpha, ghost.Transform.LocalScale.X, ghost.Transform.Position.X));
        World.RunFor(.5);
        Assert.Null(ghost.Object.FindBelow<SkeletonVisual>());
    }

    [Fact]
    public void A_flash_reaches_the_body_but_not_the_side_ring_and_ends_in_the_default_tint()
    {
        hero.Get<AddColorControl>()!.FlashWhite(160);
        World.RunFor(.12);
        // The material is kept in a variable, so the last check reads the same one that was
        // flashed.
        var body = skeleton.Get<SkeletonVisual>()!.Material!;
        Assert.True(body.Tint.R > 1.8f);
        Assert.Null(hero.Child("figure/ring/left")!.Get<Visual>()!.Material);
        World.RunFor(.5);
        Assert.Equal(Color.White, body.Tint);
    }

    [Fact]
    public void Trimming_drops_only_channels_that_no_animation_moves()
    {
        var rig = skeleton.Rig!;
        // A single key of zero: a channel that holds still within its own animation.
        RigCurve still = new([0], [0], [RigEase.Linear]);
        var (ground, head) = (rig.FindBone("ground"), rig.FindBone("head"));
        // The ground loses its keys in each animation, then both bones get a still channel in the
        // first one. The ground's may go, since nothing moves that bone. The head's must stay,
        // since other animations move the head and this one has to hold it in place.
        foreach (var animation in rig.Animations) animation.Bones = [.. animation.Bones.Where(keys => keys.Bone != ground)];
        rig.Animations[0].Bones = [new(ground, null, still, null), new(head, null, still, null)];
        view.TailoringData();
        Assert.Equal(head, Assert.Single(rig.Animations[0].Bones).Bone);
    }

    [Fact]
    public void An_animator_view_follows_its_injured_state_to_the_end()
    {
        var made = Assets.Load<Template>("fightroles", "kit", "animator-creature").Create();
        var animated = made.Get<RoleAnimLayer>()!;
        var ended = 0;
        animated.OnInjuredEnd += () => ended++;
        animated.PlayInjured();
        World.RunFor(.2);
        // At .2 s the state has begun and the event has not come; at 1.4 s it must have come
        // exactly once, which is why it is counted.
        Assert.Equal(("Injured", 0), (animated.playAnimator!.StateOf(2), ended));
        World.RunFor(1.2);
        Assert.Equal(1, ended);

        // An unknown action falls back to the "Attack" state without a warning, and the angle of
        // -15 arrives in the animator as .5.
        animated.Attack("no such action", -15, 1);
        World.RunFor(.1);
        Assert.Equal(("Attack", .5f), (animated.playAnimator.StateOf(1), animated.playAnimator.Get("TempAtkAngle")));
        Assert.Empty(Warnings);
    }
}
