/*
 * Plays two small animations on a hand-made rig and checks bones, slots, notices and followers.
 * The constructor puts a fresh Skeleton into the test world with Mix 0, so animations replace each
 * other at once unless a test asks for a fade. Tests start playbacks on numbered tracks, step the
 * world by .02 s a frame and then read bone places or the told list, which notices and events fill
 * in the order they come. Expected values come from the rig's keys: walk moves the body 20 units a
 * second, swing turns the arm 90 degrees a second.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class SkeletonTests : WorldTest
{
    readonly Skeleton skeleton;
    readonly List<string> told = [];

    public SkeletonTests()
    {
        skeleton = new() { Rig = MakeRig(), Mix = 0 };
        new SceneObject("man").Add(skeleton);
    }

    /// <summary>A body at height 10 that carries an arm; "swing" turns the arm by 90 degrees in a second, "walk" moves the body.</summary>
    static RigData MakeRig()
    {
        // The second value is the parent's index in this same array, -1 for none, so the order of
        // the bones matters to the slots, points and animation tracks that refer to them by index
        // too.
        RigBone[] bones =
        [
            new("body", -1, new(0, 10), 0, Vector2.One, 0),
            new("arm", 0, new(0, 5), 0, Vector2.One, 0),
        ];
        // Position keys hold two numbers per time, angle keys one. The slot keys of swing index
        // Attachments: 1 is "fist" from the start, -1 is nothing from .5 s on.
        RigAnimation[] animations =
        [
            new("walk", .5f, true, [new(0, "left"), new(.26f, "right")],
                [new(0, new([0, .5f], [0, 0, 10, 0], [RigEase.Linear, RigEase.Linear]), null, null)], []),
            new("swing", 1, false, [new(.5f, "hit")],
                [new(1, null, new([0, 1], [0, 90], [RigEase.Linear, RigEase.Linear]), null)],
                [new(0, null, new([0, .5f], [1, -1]), null)]),
        ];
        return new()
        {
            Name = "man", Bones = bones, Slots = [new("hand", 1, 0)], Attachments = ["open", "fist"], Animations = animations,
            View = new Dictionary<string, string>(),
            Skins = [new() { Name = "plain", Bones = bones, Colors = [Color.White], Parts = [null, null], Points = [new("tip", 1, new(3, 0))],
                Animations = animations.ToDictionary(a => a.Name) }],
        };
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.RunFrame(.02);
    }

    /// <summary>
    /// Handlers are attached after Play has returned, so told gets "started" only from playbacks
    /// that waited in a queue.
    /// </summary>
    Playback Listen(Playback? playback)
    {
        var name = playback!.Name;
        playback.Started += _ => told.Add($"{name} started");
        playback.Passed += _ => told.Add($"{name} passed");
        playback.Ended += _ => told.Add($"{name} ended");
        return playback;
    }

    /// <summary>
    /// Reads the turn from the first row of the bone's matrix, so it includes what the parents add,
    /// and wraps it before comparing.
    /// </summary>
    float ArmAngle() => Angles.Wrap(MathF.Atan2(skeleton.Bone("arm")!.Place.M12, skeleton.Bone("arm")!.Place.M11) * 180 / MathF.PI);

    [Fact]
    public void Higher_tracks_change_only_what_they_touch_and_hold_until_something_follows()
    {
        skeleton.Play(0, "walk", loop: true);
        var swing = Listen(skeleton.Play(3, "swing"));
        // After .6 s the looping walk is .1 s into its second pass: .1 * 20 = 2. Swing leaves the
        // body alone and has turned the arm by .6 * 90 = 54.
        Frames(30);
        Assert.Equal(2, skeleton.Bone("body")!.Place.M31, .01f);
        Assert.Equal(54, ArmAngle(), .01f);
        swing.Weight = .5f;
        // Swing is over at 1 s but nothing follows it, so it holds 90 degrees, halved by its
        // weight. It has passed without having ended.
        Frames(40);
        Assert.Equal(45, ArmAngle(), .01f);
        Assert.Equal(["swing passed"], told);
        // Queued emptiness counts as a follower: it ends the held swing in the next frame and
        // gives the arm back to its rest pose.
        skeleton.QueueNothing(3);
        Frames(1);
        Assert.Equal(0, ArmAngle(), .01f);
        Assert.Equal(["swing passed", "swing ended"], told);
        Assert.Null(skeleton.Playing(3));
    }

    [Fact]
    public void What_waits_follows_the_pass_or_after_its_delay()
    {
        Listen(skeleton.Play(0, "swing"));
        Listen(skeleton.Queue(0, "walk", loop: true));
        // With a delay the wait counts from the start of the walk before it: .2 s, ten frames,
        // although the looping walk needs .5 s for a pass.
        Listen(skeleton.Queue(0, "swing", delay: .2f));
        Frames(49);
        Assert.Empty(told);
        Frames(1);
        Assert.Equal("swing passed, swing ended, walk started", string.Join(", ", told));
        Frames(10);
        Assert.Equal("walk ended, swing started", string.Join(", ", told[^2..]));
        skeleton.Queue(0, "walk");
        skeleton.Play(0, "walk");
        // Four seconds are far beyond the half second of this unlooped walk, so Playing still
        // names a playback that has run out.
        Frames(200);
        Assert.Equal("walk", skeleton.Playing(0)!.Name);
    }

    [Fact]
    public void Notices_may_play_and_clear()
    {
        // The handler plays on the very track that is just being emptied, and its new walk must
        // survive that. The next one clears its own track while it is being advanced.
        skeleton.Play(1, "swing")!.Ended += _ => skeleton.Play(1, "walk", loop: true);
        skeleton.QueueNothing(1);
        Frames(51);
        Assert.Equal("walk", skeleton.Playing(1)?.Name);
        skeleton.Play(2, "swing")!.Advanced += p => skeleton.Clear(2);
        Frames(2);
        Assert.Null(skeleton.Playing(2));
    }

    [Fact]
    public void Events_come_once_a_pass_and_backwards_not_at_all()
    {
        skeleton.Happened += (name, _) => told.Add(name);
        skeleton.Play(0, "walk", loop: true);
        // In 1.1 s the walk meets left at 0, .5 and 1 and right at .26 and .76.
        Frames(55);
        Assert.Equal("left right left right left", string.Join(' ', told));
        told.Clear();
        skeleton.Clear(0);
        var back = Listen(skeleton.Play(0, "swing"));
        (back.Speed, back.Time) = (-1, 1);
        // Running back from 1 s, half a second leaves .5 * 90 = 45 degrees. Event names go into
        // the same list as the notices, so the check below also shows that "hit" stayed silent.
        Frames(25);
        Assert.Equal(45, ArmAngle(), .01f);
        Frames(30);
        Assert.Equal(["swing passed"], told);
        Assert.Equal(0, ArmAngle(), .01f);
    }

    [Fact]
    public void One_animation_fades_into_another()
    {
        skeleton.Mix = .2f;
        skeleton.Play(0, "swing")!.Time = 1;
        Frames(10);
        // Walk doesn't touch the arm, and Speed 0 stops its own time but not the fade: halfway
        // through the .2 s, half of swing's 90 degrees is left.
        skeleton.Play(0, "walk")!.Speed = 0;
        Frames(5);
        Assert.Equal(45, ArmAngle(), .01f);
        // This begins while the first fade is still running, so only a range is checked on the
        // way; after eleven frames the .2 s are over and the track is empty.
        skeleton.PlayNothing(0, .2f);
        Frames(3);
        Assert.InRange(ArmAngle(), 1, 40);
        Frames(8);
        Assert.Equal(0, ArmAngle(), .01f);
        Assert.Null(skeleton.Playing(0));
    }

    [Fact]
    public void Slots_keep_what_code_sets_until_an_animation_sets_it_and_obey_switch_and_force()
    {
        var hand = skeleton.Slot("hand")!;
        hand.Attachment = null;
        skeleton.Play(0, "walk", loop: true);
        Frames(3);
        Assert.Null(hand.Attachment);
        skeleton.Play(1, "swing");
        Frames(3);
        Assert.Equal("fist", hand.Attachment);
        hand.Forced = "open";
        Assert.Equal("open", hand.Attachment);
        // Visible wins over Forced, and both only cover the attachment beneath, which comes back
        // as "fist" once they are reset.
        hand.Visible = false;
        Assert.Null(hand.Attachment);
        (hand.Visible, hand.Forced) = (true, null);
        Assert.Equal("fist", hand.Attachment);
        // By now swing is at .66 s, past its key at .5 that empties the slot.
        Frames(30);
        Assert.Null(hand.Attachment);
        hand.Attachment = "open";
        skeleton.Clear(1);
        Assert.Equal("open", hand.Attachment);
    }

    [Fact]
    public void Followers_go_with_a_point_or_lead_a_bone()
    {
        skeleton.Transform.LocalAngles = new(0, 180, 0);
        skeleton.Transform.LocalScale = new(2);
        var tip = new SceneObject("tip", skeleton.Object);
        tip.Add(new BoneFollower { Point = "tip" });
        // No frame has run: a follower takes its place when it is added. The tip at (3, 15) is
        // doubled and, by the half turn, mirrored to x -6.
        Near(new(-6, 30, 0), tip.Transform.Position);
        var arm = new SceneObject("arm", skeleton.Object);
        var follower = arm.Add(new BoneFollower { Bone = "arm" });
        skeleton.Play(0, "walk", loop: true);
        skeleton.Play(1, "swing")!.Time = 1;
        Frames(10);
        // Walk has moved the body by 4 and the arm points up: (4, 15 + 3), doubled and mirrored,
        // is (-8, 36).
        Near(new(-8, 36, 0), tip.Transform.Position);
        Assert.Equal(90, arm.Transform.LocalAngles.Z, .01f);

        // A leading follower gives the bone its turn and scale, while its position still comes
        // from the rig, as the arm's x of -16 shows.
        follower.Leading = true;
        arm.Transform.LocalAngles = new(0, 0, 180);
        Frames(10);
        Near(new(-16 + 6, 30, 0), tip.Transform.Position);
        Near(new(-16, 30, 0), arm.Transform.Position);
        arm.Transform.LocalScale = Vector3.Zero;
        Frames(1);
        Assert.Equal(0, skeleton.Bone("arm")!.Place.GetDeterminant());
        follower.Leading = false;
        Frames(1);
        Assert.Equal(90, arm.Transform.LocalAngles.Z, .01f);
        Assert.Equal(1, arm.Transform.LocalScale.X, .01f);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-3f, $"expected {expected}, got {actual}");

    [Fact]
    public void It_gathers_time_when_it_moves_less_often_and_stands_still_at_speed_0()
    {
        // This is static and so holds for every skeleton. Up to four frames may be waiting when
        // the angle is read, hence the tolerance of 90 * .08.
        Skeleton.UpdateInterval = 5;
        skeleton.Play(0, "swing");
        Frames(25);
        Assert.Equal(45, ArmAngle(), .01f + 90 * .08f);
        var before = ArmAngle();
        skeleton.Speed = 0;
        // Time gathered before the stop may still be applied once; after that the angle must be
        // exactly the same.
        Frames(5);
        Assert.InRange(ArmAngle() - before, 0, 90 * .08f + .01f);
        before = ArmAngle();
        Frames(20);
        Assert.Equal(before, ArmAngle());
    }

    [Fact]
    public void An_unknown_animation_is_logged_and_leaves_the_track_alone()
    {
        skeleton.Play(0, "walk");
        Assert.Null(skeleton.Play(0, "dance"));
        Assert.Equal("walk", skeleton.Playing(0)!.Name);
        Assert.Equal("man: rig man has no animation 'dance'", Assert.Single(Errors));
    }

    [Fact]
    public void Many_move_without_allocating()
    {
        for (var i = 0; i < 50; i++)
        {
            var unit = new Skeleton { Rig = skeleton.Rig };
            new SceneObject("unit").Add(unit);
            unit.Play(0, "walk", loop: true);
            unit.Play(3, "swing", loop: true);
            new SceneObject("tip", unit.Object).Add(new BoneFollower { Point = "tip" });
        }
        // A second of running in lets one-time allocations happen before the measuring starts.
        Frames(50);
        Assert.Equal(0, GarbageOf(() => Frames(100)));
    }
}
