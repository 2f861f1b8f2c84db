/*
 * Tests two tabs of the user dialog, the fight records and the seasons. Open logs the player in as
 * Own and opens the dialog, then each test casts the panel it needs out of infoPanels, which is
 * indexed by UserInfoType, and hands it made-up server data.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class ProfileTests : ScreenTest
{
    const int Own = 1, Other = 10002, Resident = 9006;

    /// <summary>
    /// Rows run from the last record to the first, and Own is moved to the left with the result
    /// turned to match. The record (Other, Own, 0) was lost by its left side, so it reads 胜败 for
    /// Own. A leftwin of 2 is a draw.
    /// </summary>
    [Fact]
    public void Records_have_their_owner_at_the_left_and_the_newest_on_top()
    {
        var dialog = Open(UserInfoType.Battle);
        var panel = (BattleInfoPanel)dialog.infoPanels[(int)UserInfoType.Battle];
        Assert.True(panel.noInfoObj.Active);
        panel.SetFightLogData([Fight(Own, Resident, 1), Fight(Resident, Own, 1), Fight(Other, Own, 0), Fight(Other, Own, 2)]);
        var rows = panel.Object.FindAllBelow<BattleInfoPanelItem>();
        Assert.Equal(["平平", "胜败", "败胜", "胜败"], rows.Select(row => row.leftUserInfo.title.Text + row.rightUserInfo.title.Text));
        Assert.All(rows, row => Assert.Equal($"{Own}", Person(row.leftUserInfo).playerName!.Text));
        // A record without frames still tells computer players from people.
        Assert.Equal([4001, 4001, 4010, 4010], rows.Select(row => int.Parse(Person(row.rightUserInfo).headFrame!.Sprite!.Name)));
        Assert.Empty(Errors);

        Hashtable Fight(int left, int right, int leftWin) => new() { ["leftwin"] = leftWin, ["leftdata"] = Side(left), ["rightdata"] = Side(right) };
        static PersonView Person(Component side) => side.Get<PersonView>()!;
        static Hashtable Side(int id) => new() { ["userid"] = id, ["name"] = id.ToString(), ["roleid"] = 100005 };
    }

    /// <summary>
    /// Seasons are sorted, newest first, and that one starts open. A click on another closes it,
    /// and a second click on the open one leaves none open. Two wins in three fights give 66.7%.
    /// </summary>
    [Fact]
    public void Of_the_seasons_only_one_shows_its_fights()
    {
        var panel = (BaseInfoPanel)Open(UserInfoType.Battle).infoPanels[(int)UserInfoType.Base];
        panel.Object.Active = true;
        panel.SetUser(new() { ["season_info"] = new[] { Season(2), Season(4), Season(3) } });
        World.RunFor(.1);
        var tickets = panel.Object.FindAllBelow<UserinfoHistorySeasonItem>();
        Assert.Equal(("S4赛季", "66.7%"), (tickets[0].season.Text, tickets[0].heroWinRate.Text));
        Assert.Equal([true, false, false], Opened());
        tickets[2].seasonBut.Click();
        World.RunFor(.5);
        Assert.Equal([false, false, true], Opened());
        tickets[2].seasonBut.Click();
        World.RunFor(.5);
        Assert.Equal([false, false, false], Opened());
        Assert.Empty(Errors);

        // A ticket is open when it is wider than its left part. The sizes are read anew at each
        // call.
        IEnumerable<bool> Opened() => tickets.Select(ticket => ticket.Object.Rect.Size.X > ticket.left.Size.X);
        static Hashtable Season(int id) => new() { ["id"] = id, ["role_id"] = 100005, ["role_win_num"] = 2, ["role_fight_num"] = 3 };
    }

    /// <summary>
    /// The id must be set before the dialog opens, because it decides whose profile is shown.
    /// </summary>
    static NewUserInfoDialog Open(UserInfoType tab)
    {
        ZUserData.instance!.userId = Own;
        Ui.MyUserInfo(tab);
        World.RunFor(.5);
        return NewUserInfoDialog.current!;
    }
}
