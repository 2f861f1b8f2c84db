/*
 * Checks how the level of the main building limits the others and how progress within those limits
 * is counted as stars. The tests share two tables: main_system holds a cap per building and level,
 * main_skill the special texts of single skill levels. The lower limit and the stars both follow
 * from comparing the caps of neighbouring levels.
 */
using static Keepfall.Game.MainSystemType;

namespace Keepfall.Game.Tests;

public class MainLevelTests : LookupTest
{
    public MainLevelTests() => Tables(
        ("main_system", "[{'level':1,'skill_lv':5,'special':'x'},{'level':2,'skill_lv':10,'coin_lv':0},{'level':3,'skill_lv':18,'coin_lv':6,'role_lv':1}]"),
        ("main_skill", "[{'level':6,'special':''},{'level':8,'special':'y'},{'level':11,'special':'z'}]"));

    [Fact]
    public void The_main_building_caps_the_others()
    {
        // Levels outside the table use the nearest row: 0 reads row 1 and 9 reads row 3.
        Assert.Equal([5, 5, 18, 18], new[] { 0, 1, 3, 9 }.Select(level => GamePara.GetMainSystem_MaxChildLevel(Skill, level)));
        // The minimum is the cap of the main level before, so level 3 gives 10, and level 1 gives
        // 0.
        Assert.Equal([0, 5, 10], new[] { 1, 2, 3 }.Select(level => GamePara.GetMainSystem_MinChildLevel(Skill, level)));
        // The main building is limited by its own level in both directions, and Door, without a
        // column, gets 0.
        Assert.Equal((3, 3, 0),
            (GamePara.GetMainSystem_MaxChildLevel(Main, 3), GamePara.GetMainSystem_MinChildLevel(Main, 3), GamePara.GetMainSystem_MaxChildLevel(Door, 3)));
        // Coin opens at 3, where its cap is 6 and no longer 0. Level 9 has no row, which shuts
        // Skill but not Main.
        Assert.Equal([true, true, false, false],
            new[] { (Main, 9), (Coin, 3), (Coin, 2), (Skill, 9) }.Select(pair => GamePara.GetMainSystem_UnlockChild(pair.Item1, pair.Item2)));
    }

    [Fact]
    public void Levels_that_one_more_level_allows_are_stars()
    {
        // Stars count from the previous cap: 12 - 10 = 2 of 18 - 10 = 8.
        Assert.Equal((2, 8, 5),
            (GamePara.GetMainSystem_ChildStar(Skill, 3, 12), GamePara.GetMainSystem_ChildMaxStar(Skill, 3), GamePara.GetMainSystem_ChildMaxStar(Skill, 1)));
        // Skill stands at its cap of 18 and earns the star; Coin has 4 of 6.
        Assert.Equal(1, GamePara.GetMainSystem_MainStar(3, new() { [Main] = 3, [Skill] = 18, [Coin] = 4, [Parts] = 0 }));
        Assert.Equal((3, 1, 0), (GamePara.GetMainSystem_MainMaxStar(3), GamePara.GetMainSystem_MainMaxStar(2), GamePara.GetMainSystem_MainMaxStar(9)));
    }

    [Fact]
    public void The_next_special_level_is_found_within_the_cap()
    {
        // With a cap of 10, skill level 5 passes the empty text of 6 and finds y at 8. From 8 the
        // next is 11, beyond the cap, so null.
        Assert.Equal(("x", "y", null),
            (GamePara.GetMainSystem_NearSpecial(Main, 1, 1), GamePara.GetMainSystem_NearSpecial(Skill, 5, 2), GamePara.GetMainSystem_NearSpecial(Skill, 8, 2)));
    }
}
