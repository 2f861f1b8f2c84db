/*
 * Drives the arena's screen with made-up data and checks what it shows. The constructor makes the
 * player user 1, opens the widget and records what it reports. A test then opens an arena or only
 * its zone, lets the scene's time run with World.RunFor, and looks at positions, texts and
 * activity in the middle of a movement or after it. The last test instead compares the requests in
 * the panels' source code with the table of movements.
 */
using System.Collections;
using System.Text.RegularExpressions;
using DOzazuDezuded;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Screens.Tests;

public sealed partial class ArenaScreenTests : ScreenTest
{
    /// <summary>
    /// Load and Push both use the arena's number, so a pushed change concerns the arena that is
    /// open.
    /// </summary>
    const int Own = 1, Zone = 1, Arena = 101;

    readonly ArenaMatchWidget ring;
    /// <summary>
    /// Every type that the ring reports, in order. Together with the count of changes it shows
    /// whether updates were merged.
    /// </summary>
    readonly List<UserType> told = [];
    int changes;

    public ArenaScreenTests()
    {
        // With master 7 and challenger 8 in a row the player is therefore a spectator.
        ZUserData.instance!.userId = Own;
        Ui.OpenWidget<ArenaMatchWidget>();
        ring = ArenaMatchWidget.instance!;
        ring.OnSetCurrentType += told.Add;
        ring.OnUpdateArenaData += () => changes++;
    }

    static long Now => GamePara.GetServerTimeTick();

    /// <summary>
    /// Read anew at each use, so the fight has ended at the moment when the row is built.
    /// </summary>
    static (string, object) Ended => ("fightendtime", Now);

    /// <summary>
    /// A master (擂主) and a challenger (攻擂者) are known by the player's own id, and anybody else is a
    /// spectator (观众). He may challenge (可攻擂) only if the place is free and the master has rested:
    /// 15 seconds are too few, 25 are enough.
    /// </summary>
    [Theory]
    [InlineData(Own, 0, 0, UserType.擂主 | UserType.可攻擂)]
    [InlineData(7, Own, 0, UserType.攻擂者 | UserType.不可攻擂)]
    [InlineData(7, 8, 0, UserType.观众 | UserType.不可攻擂)]
    [InlineData(7, 0, 15, UserType.观众 | UserType.不可攻擂)]
    [InlineData(7, 0, 25, UserType.观众 | UserType.可攻擂)]
    public void What_the_player_may_do_follows_from_who_holds_the_arena_and_when_he_fought(int master, int challenger, int restedFor, UserType expected)
    {
        // A rest of 0 becomes an end time of 0 and not the present.
        ring.Open(Load(master, challenger, ("fightendtime", restedFor == 0 ? 0 : Now - restedFor)));
        // The mask leaves out flags that this test isn't about, such as the one for the size of
        // the chat.
        Assert.Equal(expected, ring.GetUserType() & (UserType.观众 | UserType.擂主 | UserType.攻擂者 | UserType.可攻擂 | UserType.不可攻擂));
    }

    [Fact]
    public void Changes_wait_until_no_panel_moves_and_are_then_told_as_one()
    {
        ring.Open(Load(7, 8));
        // Lets the panels come in first, so that their own reports don't count.
        World.RunFor(2);
        (changes, var before) = (0, told.Count);
        ring.SetMaskStatus(true, 5);
        // Set twice but lifted once below: the mask is a state and not a counter.
        ring.SetMaskStatus(true, 5);
        ring.SetBigTalk();
        ring.SetLittleTalk();
        Push(2, ("masterbet", 300));
        Push(2, ("challengerbet", 200));
        World.RunFor(.5);
        Assert.Equal((0, before), (changes, told.Count));
        ring.SetMaskStatus(false, 5);
        World.RunFor(.1);
        // Two pushes and two changes of the chat arrive as one update and one report, with the
        // last value of each.
        Assert.Equal((1, before + 1), (changes, told.Count));
        Assert.Equal((300, 200), (ring.arenaData!.masterBet, ring.arenaData.challengerBet));
        // The last data are those from before the stakes came in, when the challenger had none.
        Assert.Equal(0, ring.lastArenaData!.challengerBet);
        Assert.True(told[^1].HasFlag(UserType.小聊天框));
    }

    [Fact]
    public void The_zones_slide_in_and_the_chosen_one_stands_out()
    {
        ring.Open(ZoneOf());
        World.RunFor(1);
        Assert.Equal(UserType.未进入, told[^1]);
        var list = ring.Object.FindBelow<ArenaWidgetRankList>()!;
        var items = list.rankScrollRect.Content!.Object.FindAllBelow<ArenaWidgetRankItem>();
        Assert.Equal([1, 2, 3], items.Select(static item => item.zoneId));
        Assert.Equal(Zone, Assert.Single(items, static item => item.isSelect).zoneId);
        // Listening starts after the first zone was chosen on opening, so only the clicks below
        // can be recorded.
        List<int> chosen = [];
        list.selectRankItemEvent += chosen.Add;
        // A click on the zone that is already chosen tells nobody, which is why only 3 is
        // expected.
        list.ClickItem(Zone);
        list.ClickItem(3);
        World.RunFor(.3);
        Assert.Equal([3], chosen);
        Assert.Equal([0, 0, 24], items.Select(static item => (int)item.Object.Rect.AnchoredPosition.X));
    }

    /// <summary>
    /// Follows the backdrop through a whole fight. Both are active while the new one comes down,
    /// and the old one goes only when the new one has reached 0.
    /// </summary>
    [Fact]
    public void A_challengers_arrival_brings_down_the_backdrop_of_the_fight()
    {
        ring.Open(ZoneOf());
        World.RunFor(1);
        ring.Open(Load(7, 0));
        World.RunFor(2);
        var (between, fight) = (Backdrop(false), Backdrop(true));
        Assert.Equal((true, false), (between.Active, fight.Active));
        ring.Open(Load(7, 8));
        World.RunFor(.4);
        Assert.Equal((true, true), (between.Active, fight.Active));
        // After .4 it must be on its way, neither at its goal nor outside the range where it
        // starts.
        Assert.InRange(fight.Rect.AnchoredPosition.Y, 1, 760);
        Assert.True(ring.Masking);
        World.RunFor(1);
        Assert.Equal((false, true, 0f), (between.Active, fight.Active, fight.Rect.AnchoredPosition.Y));
        // The challenger 8 has won and is now the master with nobody against him, so the backdrop
        // between fights returns.
        ring.Open(Load(8, 0, Ended));
        World.RunFor(3);
        Assert.Equal((true, false), (between.Active, fight.Active));
        Assert.False(ring.Masking);
    }

    /// <summary>
    /// Checks each movement twice, once under way and once at its end, as a panel that simply
    /// jumped to its place would pass the second check alone.
    /// </summary>
    [Fact]
    public void Panels_come_in_with_the_player_and_go_when_he_leaves()
    {
        ring.Open(ZoneOf());
        World.RunFor(1);
        ring.Open(Load(7, 8));
        World.RunFor(.7);
        // The objects are kept because they are looked at again when they have become inactive.
        var (talk, stakes, banner) = (Panel<ArenaTalk_LittlePanel>(), Panel<ArenaPlaceABetPanel>(), Panel<ArenaTopMessagePanel>());
        Assert.InRange(talk.Rect.AnchoredPosition.Y, -89, -1);
        Assert.InRange(stakes.Rect.AnchoredPosition.Y, -159, -1);
        World.RunFor(1);
        Assert.Equal((0f, 0f, 1f), (talk.Rect.AnchoredPosition.Y, stakes.Rect.AnchoredPosition.Y, banner.Get<CanvasGroup>()!.Alpha));
        ring.Open(ZoneOf());
        World.RunFor(.1);
        Assert.InRange(banner.Get<CanvasGroup>()!.Alpha, .1f, .9f);
        World.RunFor(1);
        Assert.Equal((false, false, false), (talk.Active, stakes.Active, banner.Active));
    }

    [Fact]
    public void A_beaten_master_is_stamped_and_gives_way_to_the_challenger()
    {
        ring.Open(Load(7, 8));
        World.RunFor(2);
        var (master, challenger) = (Seat(0), Seat(1));
        // User 8 moves from challenger to master and the fight has an end time, which means that 7
        // has lost.
        ring.Open(Load(8, 0, Ended));
        World.RunFor(1);
        // For a while the old master stays in his seat with the stamp, and only then does the
        // winner take it over.
        Assert.Equal(("7", true, true), (NameOn(master), master.fialImage.Active, challenger.Object.Active));
        World.RunFor(3);
        Assert.Equal(("8", false, false), (NameOn(master), master.fialImage.Active, challenger.Object.Active));
        Assert.Equal(0, master.Object.Rect.AnchoredPosition.X);
        ring.Open(Load(8, 9));
        World.RunFor(2);
        // This time the master stays the same, so it is the challenger 9 who gets the stamp.
        ring.Open(Load(8, 0, Ended));
        World.RunFor(.5);
        Assert.Equal(("8", false, "9", true), (NameOn(master), master.fialImage.Active, NameOn(challenger), challenger.fialImage.Active));

        static string NameOn(ArenaHasUserPanel seat) => seat.person.playerName!.Text;
    }

    /// <summary>
    /// The challenger goes in both cases. Only a fresh end time tells a fight from somebody who
    /// just left.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_crowd_cheers_and_the_loser_is_stamped_only_after_a_fight(bool hasFought)
    {
        List<string> heard = [];
        SoundPlayer.Started += voice => heard.Add(voice.Clip.Name);
        ring.Open(Load(7, 8));
        World.RunFor(2);
        ring.Open(hasFought ? Load(7, 0, Ended) : Load(7, 0));
        World.RunFor(.5);
        Assert.Equal((hasFought, hasFought), (heard.Contains("crowd-cheer"), Seat(1).fialImage.Active));
    }

    /// <summary>
    /// The rest lasts 20 seconds: after 15 the button is off and 5 are left, after 25 it is on and
    /// the text is hidden.
    /// </summary>
    [Theory]
    [InlineData(15, false, "冷却时间:5秒")]
    [InlineData(25, true, "")]
    public void A_master_can_be_challenged_once_he_has_rested(int restedFor, bool allowed, string says)
    {
        ring.Open(Load(7, 0, ("fightendtime", Now - restedFor)));
        World.RunFor(.5);
        var panel = Panel<ArenaRightUser_ParticipationPanel>().Get<ArenaRightUser_ParticipationPanel>()!;
        Assert.Equal((allowed, says), (panel.participationButton.Interactable, panel.coolingText.Object.Active ? panel.coolingText.Text : ""));
    }

    /// <summary>
    /// Below 1000 the number stays whole. From there on it is divided by 1000 and keeps one decimal
    /// even if that is 0.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1.0K")]
    [InlineData(15300, "15.3K")]
    public void Large_stakes_are_shortened(int coins, string expected) => Assert.Equal(expected, ArenaPlaceABetPanel.Short(coins));

    /// <summary>
    /// Searches the source of the arena's panels for requests and looks each one up in the table,
    /// so that a renamed column or a deleted row is found without playing every movement.
    /// </summary>
    [Fact]
    public void Each_movement_that_a_panel_asks_for_has_a_row_with_its_values()
    {
        List<string> missing = [];
        var asked = 0;
        foreach (var file in Directory.GetFiles(Path.Combine(ProjectContent.Root, "src/Game/Modes/Arena"), "*.cs", SearchOption.AllDirectories))
            foreach (Match request in Request().Matches(File.ReadAllText(file)))
            {
                // What panels share, only some have a row for.
                if (Path.GetFileNameWithoutExtension(file) == nameof(ArenaObjElement_CheckUpdate)) continue;
                asked++;
                // The panel's name is the file's name up to the first dot, so a class split over
                // several files counts as one. It has to equal the type's name in the table.
                var (panel, moment, key) = (Path.GetFileNameWithoutExtension(file).Split('.')[0], request.Groups[1].Value, int.Parse(request.Groups[2].Value));
                // A negative key takes the panel's first row, whatever its key.
                var row = ring.GetDynamicEffectData(ArenaDynamicEffectType.Convert(moment)!)?.TableData!.Rows
                    .FirstOrDefault(row => ((SType)row["脚本类型"].Value!).Type!.Name == panel && (key < 0 || row["Key"].Value is int own && own == key));
                missing.AddRange(request.Groups[3].Captures.Select(static column => column.Value)
                    .Where(column => row is null || !row.Table.Columns.Contains(column) || row[column].Value is null)
                    .Select(column => $"{moment}: {panel} {column}"));
            }
        // Guards against a pattern that no longer matches the code, as the test would then find
        // nothing missing.
        Assert.InRange(asked, 10, int.MaxValue);
        Assert.Empty(missing);
    }

    /// <summary>
    /// Takes only requests with a literal key and at least one quoted column. For
    /// (ArenaDynamicEffectType.Enter, 2, "Y", "Time") the groups are Enter, 2 and the two captures
    /// Y and Time.
    /// </summary>
    [GeneratedRegex("""GetDynamicEffectData\(ArenaDynamicEffectType\.(\w+), (-?\d+)(?:, "(\w+)")+""")]
    private static partial Regex Request();

    /// <summary>
    /// An id of 0 means nobody and adds no user, so Load(7, 0) has a master alone. Names are the
    /// ids as text, which the tests read off the seats.
    /// </summary>
    static ArenaData Load(int master, int challenger, params (string Key, object Value)[] more)
    {
        var arena = new ArenaData();
        var users = new[] { master, challenger }.Where(static id => id > 0).Select(static id => new Hashtable { ["id"] = id, ["name"] = $"{id}" }).ToList();
        var row = new Hashtable { ["zoneid"] = Zone, ["arenaid"] = Arena, ["users"] = users };
        foreach (var (key, value) in more) row[key] = value;
        arena.Load(row);
        return arena;
    }

    /// <summary>
    /// Names a zone but no arena, which is how the tests show a player who hasn't entered one or
    /// has left it.
    /// </summary>
    static ArenaZoneData ZoneOf()
    {
        var zone = new ArenaZoneData();
        zone.Load(new Hashtable { ["zoneid"] = Zone });
        return zone;
    }

    /// <summary>
    /// Sends a single changed field, as against Load, which makes a whole row.
    /// </summary>
    void Push(int action, (string Key, object Value) more) =>
        ring.ReceiveArenaAction_Data(new() { ["arenaid"] = Arena, ["action_id"] = action, [more.Key] = more.Value });

    /// <summary>
    /// Finds inactive panels as well, so a test can tell a hidden panel from an active one.
    /// </summary>
    SceneObject Panel<T>() where T : Component => ring.Object.FindBelow<T>(inactiveToo: true)!.Object;

    /// <summary>
    /// Seat 0 is the master's and 1 the challenger's. Single throws unless exactly one panel fits.
    /// </summary>
    ArenaHasUserPanel Seat(int who) => ring.Object.FindAllBelow<ArenaHasUserPanel>(inactiveToo: true).Single(seat => (int)seat.arenaUserType == who);

    SceneObject Backdrop(bool ofFight) =>
        ring.Object.FindAllBelow<ArenaCurrentBGDynamicEffectPanel>(inactiveToo: true).Single(panel => panel.start == ofFight).Object;
}
