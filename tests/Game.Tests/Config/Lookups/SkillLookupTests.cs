/*
 * Checks which skill slots a grade opens, which heroes may use a skill and what unlocks, costs or
 * describes it. Tables and parameters are loaded anew for each test, and the two static
 * dictionaries are emptied first. The values include near misses, such as a type list of 14 where
 * 4 is sought.
 */
namespace Keepfall.Game.Tests;

public class SkillLookupTests : LookupTest
{
    public SkillLookupTests()
    {
        (GamePara.typeDic, GamePara.SKILL_TIP_INFO_DIC) = ([], []);
        Parameters(("skill_init_info", "1,3"), ("skilltype", "1,a|2,b"), ("skillTip", "10001,tip,more||10002"));
        Tables(
            ("zhanghao_level", "[{'level':1,'slot':1,'skill_pos':1},{'level':2,'slot':1,'skill_pos':1,'unlockskill':'11,12'},{'level':3,'slot':2,'skill_pos':1},{'level':4,'slot':4,'skill_pos':1}]"),
            ("roletemplate", "[{'id':'100001','skilltype':'1,4'},{'id':'100002','skilltype':'14'},{'id':'100003','skilltype':'4'},{'id':'100004'}]"),
            ("skilltemp", "[{'id':'11','roleid':100003,'category':1},{'id':'12','category':2,'type':4},{'id':'13','category':5},{'id':'14','category':3}]"),
            ("skilllvconfig", "[{'lv':2,'quality':1,'coin':7}]"),
            ("pve_map_info", "[{'map_id':'1_1','skillids':''},{'map_id':'1_2','skillids':'20010,20015'}]"),
            ("duanweiunlock", "[{'weiwang':0},{'weiwang':30,'skillids':'11|12'}]"));
    }

    [Fact]
    public void Slots_open_with_the_hero_grade()
    {
        // A grade has slot + skill_pos slots: grade 3 has 2 + 1 = 3 and is the first to reach slot
        // 3. No grade reaches 9, hence 0.
        Assert.Equal([3, 0], new[] { 3, 9 }.Select(GamePara.GetSkillSlotUnlockGrade));
        // Here slot alone counts, from index 0: index 1 needs 2 and finds level 3, index 2 needs 3
        // and finds level 4.
        Assert.Equal([1, 3, 4, 4, 0], Enumerable.Range(0, 5).Select(GamePara.GetSkillSlotLevel));
        Assert.Equal(3, GamePara.GetGradeSkillSlotCount(3));
        Assert.Equal([1, 0, 2, 4, 3, 5, 5], new[] { 0, 1, 2, 3, 4, 5, -1 }.Select(GamePara.GetSkillIndex));
        Player.heroGrade = 2;
        // Slot 9 is taken as open, because its unlock grade of 0 is not above 2. In the
        // championship the grade 10 replaces the player's own, which opens slot 3.
        Assert.Equal([true, false, true], new[] { 2, 3, 9 }.Select(GamePara.SlotIsUnlock));
        (ZWidgetBase.opensFor, GamePara.championshipsHeroGrade) = (nameof(JBSWidget), 10);
        Assert.True(GamePara.SlotIsUnlock(3));
    }

    [Fact]
    public void Skills_belong_to_a_hero_to_a_type_or_to_all()
    {
        // Skill 11 names its hero. Skill 12 has none and goes by type 4, which matches whole
        // entries, so 14 of hero 100002 does not fit. Skill 13 has neither: its list is empty, yet
        // the next line shows that any hero may use it.
        Assert.Equal([[100003], [100001, 100003], [], [], []], new[] { 11, 12, 13, 14, 99 }.Select(GamePara.GetRoleIDBySkillID));
        Assert.All([(12, 100001), (11, 100003), (13, 100004)], pair => Assert.True(GamePara.CheckSkillBelone(pair.Item1, pair.Item2)));
        Assert.All([(12, 100002), (11, 100001), (12, 100004)], pair => Assert.False(GamePara.CheckSkillBelone(pair.Item1, pair.Item2)));
    }

    [Fact]
    public void What_unlocks_a_skill_what_it_costs_and_what_is_said_about_it()
    {
        // The same skill is found in lists of different form, parted by commas in the level and
        // stage tables and by bars in the rank table.
        Assert.Equal((2, 30, "1_2"),
            (GamePara.GetUnLockSkillConfigByRoleLv(12)!["level"], GamePara.GetUnLockSkillConfigByRank(12)!["weiwang"],
                GamePara.GetUnLockSkillConfigByPve(20015)!["map_id"]));
        Assert.Null(GamePara.GetUnLockSkillConfigByRoleLv(13));
        // A level of 0 becomes the initial level 3 of quality 1, while a real level is kept.
        Assert.Equal((4, 3), (GamePara.GetShowSkillLv(4, 1), GamePara.GetShowSkillLv(0, 1)));
        Assert.Equal("缺少技能升级的信息level:99, quality:1", Assert.Throws<KeyNotFoundException>(() => GamePara.GetSkillLvConfig(99, 1)).Message);
        Assert.Equal(("b", "tip", null), (GamePara.GetSkillType(2), GamePara.GetSkillTipById("10001"), GamePara.GetSkillTipById("10002")));
    }
}
