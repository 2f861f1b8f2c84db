/*
 * Starts real fights and looks at them through the hero's skeleton and the camera, covering poses,
 * framing of the castles, mirroring for the right team, the range mask and death. Start or
 * HeadlessFight.Start builds the fight, and Play advances it. What NFCamera.current, the heroes
 * and their views hold belongs to that fight, so they are read after the start.
 */
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.RoleSkeletonLayer;

namespace Keepfall.Screens.Tests;

/// <summary>The views in a real fight.</summary>
public sealed class FightViewTests : FightTest
{
    [Fact]
    public void A_heros_pose_follows_its_motion()
    {
        Start();
        // Time for the hero to come to rest, so that the first recorded pose is Standby.
        Play(2);
        var view = (RoleSkeletonLayer)Right.roleBase!;
        List<string?> poses = [];
        Watch(.3);
        // The right hero faces left, so a negative speed is its way forward and a positive one
        // backs off.
        Right.trans!.SetTargetSpeed(-1, 0);
        Watch(.3);
        Right.trans.SetTargetSpeed(1, 0);
        Watch(.3);
        Right.trans.SetTargetSpeed(0, 0);
        Watch(.3);
        Right.trans.Jump(0, Right.trans.mass * 17);
        Watch(3);
        Assert.Equal(["Standby", "Forward", "Back off", "Standby", "jump", "Fall", "To ground", "Standby"], poses);
        Assert.Empty(Errors);

        void Watch(double seconds)
        {
            // Steps frame by frame, because short poses such as the landing would be missed
            // between longer steps. The arms' track wins while it has weight, otherwise the body's
            // counts. A pose is added only when it differs from the last one, also across calls.
            for (; seconds > 0; seconds -= HeadlessFight.Frame)
            {
                Play(HeadlessFight.Frame);
                var shown = view.GetCurrentAnim(ArmUpTrack) is { current.Weight: > 0 } arms ? arms : view.GetCurrentAnim(BodyTrack);
                if (shown?.animName is { } name && name != poses.LastOrDefault()) poses.Add(name);
            }
        }
    }

    [Theory]
    [InlineData(960, 1080)]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    [InlineData(2322, 1080)]
    [InlineData(2560, 1080)]
    public void Both_castles_are_whole_in_view(int width, int height)
    {
        // Two parts far apart, one in a raised corner, used for both sides so that each castle
        // spans its full width.
        var corners = new Duelist(Castle: Castle("7000@0,2 7000@7,0"));
        Start(corners, corners);
        Screen.Resize(width, height);
        var seen = NFCamera.current!.cameraRange;
        foreach (var castle in (LoadMap[])[LeftCastle, RightCastle])
        {
            var outer = PartAt(castle, 0, 2)!.Transform.Position;
            // Sign moves the point away from the middle on either side, so it is the part's outer
            // edge that must be visible, not only its centre.
            Assert.True(seen.Contains(new(outer.X + MathF.Sign(outer.X) * .86f, outer.Y)), $"{outer} in {seen}");
            // A hero on a castle of twelve rows.
            Assert.True(seen.Contains(new(outer.X, outer.Y + 10 * .654f + 3)), $"{outer} in {seen}");
        }
    }

    [Fact]
    public void The_player_of_the_right_team_sees_himself_on_the_left_in_blue()
    {
        var setup = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_Test);
        // The teams are swapped before the start, so the player's hero stands at positive X, on
        // the right of the world. It must still appear in the left half of the picture, which
        // needs a camera on the other side.
        setup.users[Duelist.LeftUserId].team = FightDataStruct.UserData.RightTeam;
        setup.users[Duelist.RightUserId].team = FightDataStruct.UserData.LeftTeam;
        HeadlessFight.Start(setup);
        var own = NFController.current!.role!;
        var camera = NFCamera.current!;
        Assert.True(own.Transform.Position.X > 0 && camera.cam.WorldToViewport(own.Transform.Position).X < .5f);
        Assert.True(own.Object.Child("figure/ring/left")!.Active);
        Assert.True(Fight.allRoles.Single(role => role != own).Object.Child("figure/ring/right")!.Active);
        // Texts lie on the canvas, whose camera looks from the front.
        Assert.Equal(Vector3.UnitX, camera.canvas!.Camera!.Transform.Right);
    }

    [Theory]
    [InlineData(100, true, -517, 300)]
    [InlineData(600, false, 0, 0)]
    [InlineData(1300, true, 583.5f, 167)]
    public void The_range_mask_covers_the_side_on_which_the_pointer_has_left_the_range(float pointerX, bool shown, float middle, float width)
    {
        Start();
        var camera = NFCamera.current!;
        // The allowed range runs from x = 300 to 1167. For a pointer at 100 the mask covers 0 to
        // 300; with the origin in the middle of a width of 1334, its centre is 150 - 667 = -517.
        // For 1300 it covers 1167 to 1334, which is 167 wide and centred on 583.5.
        camera.ShowRangeMask(new(1167, 750), new(300, 0), new(pointerX, 200));
        Assert.Equal(shown, camera.rangeMaskActive);
        if (!shown) return;
        Assert.Equal(middle, camera.rangeMask!.AnchoredPosition.X, 1f);
        Assert.Equal(width, camera.rangeMask.Size.X, 1f);
        Assert.Equal(pointerX < 300, camera.rangeRight!.Active);
        // The mask isn't lasting: unless it is asked for again, it disappears within a tenth of a
        // second.
        Play(.1);
        Assert.False(camera.rangeMaskActive);
    }

    [Fact]
    public void A_fallen_hero_stays_in_view_in_its_death_pose()
    {
        Start(type: GamePara.FIGHT_TYPE_SINGLE);
        var (hero, view) = (Right, (RoleSkeletonLayer)Right.roleBase!);
        hero.Harm(NFHarmEvent.Create(1, 1, null, 1e6f, Left.GetInfo()!, hero.GetInfo()));
        // Waits for the death animation to start and then plays on, so the check isn't met merely
        // because the hero has only just fallen.
        PlayUntil(() => view.GetCurrentAnim(DeathTrack) is not null);
        Play(2);
        Assert.True(view.skeletonAnimas[0].Get<SkeletonVisual>()!.Running);
        Assert.Empty(Errors);
    }
}
