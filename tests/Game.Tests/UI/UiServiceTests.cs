/*
 * Covers services of the UI manager that belong to no single dialog: quality colours, vibration,
 * shaking chests, rank stars and the hero's voice. Where player data matter, a test loads the game
 * tables, adds a ZUserData component and fills it before asking, because the static methods take
 * the player from shared state and not as an argument. Chests are driven by letting world time
 * pass.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class UiServiceTests : UiManagerTest
{
    /// <summary>
    /// Qualities 0 and 6 both give black in either palette, unlike 4, which has a colour in each.
    /// </summary>
    [Theory]
    [InlineData(0, "000000", "000000")]
    [InlineData(4, "FFE168", "FFEE7E")]
    [InlineData(6, "000000", "000000")]
    public void Qualities_have_colours(int quality, string color, string skill) =>
        Assert.Equal((Color.Parse(color), Color.Parse(skill)), (ZUITool.Quality2Color(quality), ZUITool.Quality2SkillLvTetxColor(quality)));

    [Fact]
    public void The_device_vibrates_only_if_the_player_wants_it()
    {
        // The device hook is static, so it is put back before the assertion, which may throw.
        var old = Device.Vibrate;
        var felt = 0;
        Device.Vibrate = milliseconds => felt += milliseconds;
        ZUITool.Vibrate(VibrateType.强);
        Settings.Set("shake", 1);
        ZUITool.Vibrate(VibrateType.弱);
        Device.Vibrate = old;
        Assert.Equal(30, felt);
    }

    [Fact]
    public void A_chest_shakes_every_few_seconds_until_it_is_forgotten()
    {
        var chest = new SceneObject("chest", new UiRect { AnchoredPosition = new(10, 20) }, Ui.ACanvas.Object).Rect;
        // The name isn't registered yet, so this call must do no harm.
        Ui.PlayBoxShakeAnimByName("chest", 1.3f, 10, 10);
        Ui.InitBoxShakeAnim("chest", chest);
        Ui.PlayBoxShakeAnimByName("chest", 1.3f, 10, 10);
        // The samples fall at 1.9, 2.4, 4.7 and 5.6 s: at rest, shaking, at rest, shaking.
        Assert.Equal("-+-+", string.Concat(new[] { 1.9, .5, 2.3, .9 }.Select(seconds => Shakes(seconds) ? '+' : '-')));
        Ui.RemoveBoxShareAnim("chest");
        // Leaves time for a shake under way to end before stillness is checked.
        World.RunFor(2);
        Assert.False(Shakes(3));
        Assert.Equal(new Vector2(10, 20), chest.AnchoredPosition);

        bool Shakes(double seconds)
        {
            // Every call moves time on as well as looking, so the order of the calls matters.
            World.RunFor(seconds);
            return Vector2.Distance(chest.AnchoredPosition, new(10, 20)) > .01f;
        }
    }

    [Fact]
    public void Ranks_show_their_stars_and_the_chests_to_claim()
    {
        GameTables.Load();
        var player = new SceneObject("player").Add<ZUserData>();
        player.SetUser(new Hashtable { ["weiwang"] = 68 });
        player.SetAwardStatus(new() { ["duanweiprized"] = "1||3" });
        // 33, 40, 66 are reached.
        Assert.Equal(1, ZUITool.GetCanGetRAItemCount());
        Assert.Equal((false, true), (ZUITool.CheckUpDuanWei(0, 99), ZUITool.CheckUpDuanWei(99, 100)));

        var stars = Enumerable.Range(0, 5).Select(_ => new SceneObject("star", new UiRect()).Rect).ToList();
        foreach (var star in stars) _ = new SceneObject("light", new UiRect(), star.Object);
        GamePara.duanweiunlocklist = [Step(0, 1), Step(10, 0), Step(20, 0), Step(30, 2)];
        // The rank that starts at 0 has steps at 0, 10 and 20, as the next rank begins at 30. That
        // makes three visible stars, and 15 points light the first two.
        ZUITool.ShowDuanweiStar(15, stars);
        Assert.Equal("110--", string.Concat(stars.Select(star => !star.Object.Active ? '-' : star.Object.Child(0).Active ? '1' : '0')));

        static Hashtable Step(int points, int rank) => new() { ["weiwang"] = points, ["jiewei"] = rank };
    }

    [Fact]
    public void The_hero_speaks_in_the_skin_he_wears()
    {
        GameTables.Load();
        var player = new SceneObject("player").Add<ZUserData>();
        player.SetUser(new Hashtable { ["nowformation"] = 100001, ["job_formation"] = 100002 });
        Assert.Equal("matched-deep", ZUITool.GetCurrentHeroSound("hero_matched"));
        // The formations stay the same; the match type alone changes which voice is chosen.
        player.matchType = "trophy";
        Assert.Equal("matched-young", ZUITool.GetCurrentHeroSound("hero_matched"));
        Assert.Null(ZUITool.GetCurrentHeroSound("hero_matched", 1));
    }
}
