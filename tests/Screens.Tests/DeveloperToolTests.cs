/*
 * Covers tools and state that players don't see: the dialog for choosing a server, a sort over
 * part of an array, and the reset of the world's static data. The dialog test writes real
 * settings, so it points Files.Data at a temporary folder and restores it in the finally block.
 */
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class DeveloperToolTests : FightTest
{
    [Fact]
    public void The_server_dialog_replaces_all_settings_and_its_reset_removes_only_its_own()
    {
        var (data, folder) = (Files.Data, Directory.CreateTempSubdirectory("keepfall"));
        Files.Data = folder.FullName;
        try
        {
            Settings.Set("token", "old");
            var dialog = Open();
            dialog.serverName.Text = "性能服";
            dialog.hotFixStr.Text = "beta";
            dialog.Confirm();
            // Confirm wipes the settings before writing its own, so the token is gone; a missing
            // key reads as an empty string.
            Assert.Equal(["性能服", "beta", ""], Stored());

            Settings.Set("token", "new");
            Open().MyReset();
            Assert.Equal(["", "", "new"], Stored());
            Assert.Empty(Errors);
        }
        finally
        {
            Files.Data = data;
            folder.Delete(recursive: true);
        }

        static string[] Stored() => [Settings.Text(MainServer.SERVER_TYPE_KEY), Settings.Text(HotFixManager.HOTFIX_KEY), Settings.Text("token")];

        static EditorServer Open()
        {
            Play(.1);
            var dialog = ZUITool.instance!.ShowDialog("EditServer")!.Get<EditorServer>()!;
            Play(.1);
            return dialog;
        }
    }

    [Fact]
    public void The_quicksort_orders_its_range_and_nothing_else()
    {
        int[] numbers = [9, 5, 3, 5, 8, 1, 5, 2, 0];
        // Both bounds are inclusive: index 7 holds 2, which moves. The largest number stands
        // before the range and the smallest after it, so a sort reaching too far would move them.
        TTgdr.QuickSort(numbers, 1, 7, static (a, b) => a - b);
        Assert.Equal([9, 1, 2, 3, 5, 5, 5, 8, 0], numbers);
    }

    [Fact]
    public void A_clean_world_has_no_tables_and_no_changed_parameters()
    {
        GamePara.CREATE_ENERGYBOX = false;
        // The result doesn't matter; the call is there for what it may leave in dependIDDic, which
        // the reset must clear.
        GamePara.GetDependID("JS_10205");
        World.Reset();
        Assert.Null(GamePara.nfskill);
        Assert.Empty(GamePara.dependIDDic);
        Assert.True(GamePara.CREATE_ENERGYBOX);
    }
}
