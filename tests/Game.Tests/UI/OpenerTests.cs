/*
 * Checks how Ui opens dialogs, invitations and screen masks. A test calls Ui, lets World run where
 * something takes time, then looks for the resulting components in World. Two tests also hang
 * handlers on events and compare what these gathered. Objects are destroyed by hand between steps
 * where the next step needs them gone.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class OpenerTests : UiManagerTest
{
    [Fact]
    public void A_dialog_that_is_not_built_yet_is_told_to_the_player_and_is_no_error()
    {
        Assert.Null(Ui.Open<Unbuilt>());
        Ui.ShowDialog("NobodyBuiltThis");
        Assert.Empty(Errors);
        Assert.Equal(["该功能暂未开放", "该功能暂未开放"], World.FindAll<BubbleTip>().Select(tip => tip.tipText.Text));
    }

    [Fact]
    public void An_invitation_shows_alone_or_goes_to_whoever_tests_fights()
    {
        GameTables.Load();
        var player = new SceneObject("player").Add<ZUserData>();
        player.SetUser(new Hashtable { ["fight"] = 1 });
        player.challengeData.AddRange([Offer(5), Offer(6)]);
        player.challengeData.ForEach(Ui.OpenFightDialog);
        World.RunFor(1);
        // Two offers were opened in turn, yet one dialog may exist, and it belongs to the first,
        // user 5.
        Assert.Equal(5, Assert.Single(World.FindAll<InviteWarDialog>()).userId);
        // The open invitation and the stored offers have to go, so that the offer of user 7 meets
        // neither.
        Ui.currentInviteWarDialog!.Object.DestroyNow();
        player.challengeData.Clear();

        var tested = 0;
        Ui.OnTestInvite += offer => tested = offer.GetVal("userid", 0);
        Ui.OpenFightDialog(Offer(7));
        // With a listener on OnTestInvite the offer goes to it, and no dialog is made.
        Assert.Equal((7, null), (tested, Ui.currentInviteWarDialog));

        static Hashtable Offer(int user) => new() { ["userid"] = user };
    }

    [Fact]
    public void The_first_dialog_to_open_and_the_last_to_close_are_told()
    {
        var heard = "";
        CheckChildrenHidden.current!.OnShowChildren += () => heard += "shown ";
        CheckChildrenHidden.current.OnHiddenChildren += () => heard += "hidden ";
        var (first, second) = (Ui.Open<SampleDialog>()!, Ui.Open<SampleDialog>()!);
        Ui.ShowMessage("toasts don't count");
        first.Object.DestroyNow();
        second.Object.DestroyNow();
        // Two dialogs and a toast still give one "shown", and "hidden" comes after the second
        // dialog is gone, not the first.
        Assert.Equal("shown hidden ", heard);
    }

    [Fact]
    public void Masks_cover_the_screen_while_they_are_needed()
    {
        Assert.False(Ui.CloseCloudMask());
        Ui.NoMoveOpenCloudMask();
        Ui.OpenBuildingMask(2);
        Ui.ShowStatusMask("");
        World.RunFor(.1);
        var (clouds, building, status) = (World.Find<CloudMask>()!, World.Find<BuildingMask>()!, World.Find<StatusMask>()!);
        Assert.Equal((0, false), (clouds.left.AnchoredPosition.X, status.img.Object.Active));
        Ui.ShowStatusMask("...");
        Assert.Equal((true, "..."), (status.img.Object.Active, status.text.Text));
        Assert.True(Ui.CloseCloudMask());
        Ui.HiddenStatusMask();
        World.RunFor(1.1);
        Assert.Equal((false, false, true), (clouds.Object.Active, status.Object.Active, building.IsLive()));
        // By now .1 + 1.1 = 1.2 of the mask's 2 seconds have passed, so the bar stands at .6, give
        // or take .05.
        Assert.Equal(.6f, building.slider.Transform.LocalScale.X, .05f);
        World.RunFor(1);
        Assert.False(building.IsLive());
    }

    sealed class Unbuilt : Component;
}
