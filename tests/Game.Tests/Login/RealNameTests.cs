/*
 * Takes a signed-in player through the real-name dialog while the server demands it. The number
 * ending in 1 instead of X leaves the dialog open and entry refused with 4; the full Number
 * destroys the dialog, sets isLogin and lets entry return 0. Afterwards Number may stand neither
 * in the log nor in a file below the servers' folder.
 */
namespace Keepfall.Game.Tests;

public sealed class RealNameTests() : AccountTest(realName: true)
{
    const string Number = "11010519491231002X";

    [Fact]
    public void Where_the_server_asks_for_it_nobody_plays_before_the_dialog_is_passed()
    {
        SignIn();
        Assert.False(ZUserData.instance!.isLogin);
        World.Find<ZGameDialog>()!.OnClickAffirmBtn();
        var dialog = World.Find<RealNameDialog>()!;

        Enter("110105194912310021");
        Assert.False(dialog.Destroyed || ZUserData.instance.isLogin);
        Hub.uid = "ann";
        Assert.Equal(4, TryToEnter());

        Enter(Number);
        Assert.True(dialog.Destroyed && ZUserData.instance.isLogin);
        Assert.Equal(0, TryToEnter());
        Assert.DoesNotContain(Logged, line => line.Contains(Number));
        Assert.DoesNotContain(Directory.GetFiles(Peers.Options.Folder, "*", SearchOption.AllDirectories), HoldsNumber);

        void Enter(string number)
        {
            var answered = false;
            // OnClose has to fire for a refused number too, or the first Enter would wait in vain.
            dialog.OnClose += _ => answered = true;
            dialog.myName.Text = "安小安";
            dialog.myId.Text = number;
            dialog.OnClickAffirm();
            Until(() => answered, "the answer");
        }
    }

    static bool HoldsNumber(string path)
    {
        // FileShare.ReadWrite lets a file be read while another handle still has it open for
        // writing.
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd().Contains(Number);
    }
}
