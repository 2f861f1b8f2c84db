/*
 * Runs the lookups over the tables that GameTables.Load reads, to find rows that refer to
 * something missing. The tests walk over ids or rows and follow their references through other
 * tables, often there and back. A failure here can come from the data as well as from the code.
 * The check in Dispose adds that no lookup may log an error on the way.
 */
namespace Keepfall.Game.Tests;

/// <summary>The lookups answer from the project's own tables for everything that is in them.</summary>
public class ProjectTableTests : LookupTest
{
    /// <summary>
    /// The four static collections are emptied before loading, so that entries left by another test
    /// cannot hide a gap in the tables. The player needs a creation date and points for lookups
    /// that depend on them.
    /// </summary>
    public ProjectTableTests()
    {
        (GamePara.typeDic, GamePara.SKILL_TIP_INFO_DIC, GamePara.lvUpeValueRates, GamePara.CASTLE_PARTS_DEFAULT_SKIN) = ([], [], [], []);
        GameTables.Load();
        User(("createtime", Time("2026-03-01")), ("weiwang", 0));
    }

    /// <summary>
    /// xUnit calls this after each test, which makes a logged error fail a test whose own
    /// assertions passed. Errors is read before the base class cleans up.
    /// </summary>
    public override void Dispose()
    {
        Assert.Empty(Errors);
        base.Dispose();
    }

    [Fact]
    public void Heroes_have_all_that_makes_them() => Assert.All(GamePara.GetHeroIdAll(), hero =>
    {
        // The hero row names its skill in bigskill, while GetKillSkillData searches the skills by
        // hero and category; both ways must lead to the same id.
        Assert.Equal(GamePara.GetHeroConfig(hero).GetVal("bigskill", 0), GamePara.GetKillSkillData(hero).GetVal("id", 0));
        Assert.NotEmpty(GamePara.GetExclusiveSkillData(hero));
        Assert.NotNull(GamePara.GetAwakenSkillData(hero));
        Assert.NotEqual(0, GamePara.GetRoleDefultSkinId(hero));
        Assert.True(GamePara.GetHeroAttack(hero, 2) > GamePara.GetHeroAttack(hero, 1));
        Assert.True(GamePara.GetRoleHp(GamePara.heroMaxGrade, hero) > GamePara.GetRoleHp(1, hero));
    });

    /// <summary>
    /// Hidden skills are passed over, so they may lack level, attribute or item rows.
    /// </summary>
    [Fact]
    public void Skills_can_be_got_raised_and_read_about() => Assert.All(GamePara.nfskill.Values.Where(skill => !skill.GetVal("is_hide", false)), row =>
    {
        var (id, quality, type) = (row.GetVal("id", 0), row.GetVal("quality", 0), row.GetVal("type", 0));
        // Level 0 is replaced by the initial level of the quality, and GetSkillLvConfig throws if
        // that level has no row.
        Assert.NotNull(GamePara.GetSkillLvConfig(GamePara.GetShowSkillLv(0, quality), quality));
        Assert.NotEmpty(GamePara.GetAttributeDatas(id));
        Assert.NotEmpty(GamePara.GetToolName(GamePara.GetSkillSynthesisQualityItemId(id)));
        // A skill of type 0 is held to the checks above and spared those of type, heroes and rank.
        if (type == 0) return;
        Assert.NotEmpty(GamePara.GetSkillType(type));
        // The two directions must agree: each hero listed for the skill must also pass the test of
        // belonging.
        Assert.All(GamePara.GetRoleIDBySkillID(id), hero => Assert.True(GamePara.CheckSkillBelone(id, hero)));
        Assert.NotNull(GamePara.GetUnLockSkillConfigByRank(id));
    });

    [Fact]
    public void Each_skill_slot_has_a_grade_of_its_own()
    {
        // Slots are numbered from 1 here. If grade 1 had 2 slots and the highest grade 5, slots 2
        // to 5 would be asked for.
        var (first, last) = (GamePara.GetGradeSkillSlotCount(1), GamePara.GetGradeSkillSlotCount(GamePara.heroMaxGrade));
        var grades = Enumerable.Range(first, last - first + 1).Select(GamePara.GetSkillSlotUnlockGrade).ToArray();
        Assert.Equal(1, grades[0]);
        // Comparing with the sorted, distinct list proves strictly rising grades: two slots
        // opening at one grade would shorten it.
        Assert.Equal(grades.Distinct().Order(), grades);
        // This lookup counts from 0, unlike GetSkillSlotUnlockGrade.
        Assert.All(Enumerable.Range(0, 6), slot => Assert.NotEqual(0, GamePara.GetSkillSlotLevel(slot)));
    }

    [Fact]
    public void Castle_parts_can_be_raised_and_have_a_skin()
    {
        // Part 7999 is left out of the loop below, so its level, skin and items are not checked
        // here.
        const int Core = 7999;
        Assert.All(GamePara.castle_parts.Keys.Where(part => part != Core), part =>
        {
            Assert.NotNull(GamePara.GetCastleLevel(GamePara.GetCastleDefaultLevel(part), GamePara.GetCastleParts(part).GetVal("quality", 0)));
            // The way from part to default skin and back must end at the same part, which fails if
            // two parts share a default skin.
            Assert.Equal(GamePara.GetCastleParts(part), GamePara.GetCastlePartsBySkinId(GamePara.GetCastlePartsDefaultSkinByCastleId(part)));
            Assert.NotEmpty(GamePara.GetNCAttributeDatas(part));
            Assert.NotEmpty(GamePara.GetToolName(GamePara.GetPartSynthesisQualityItemId(part)));
        });
        Assert.All(GamePara.castle_level.Keys, level =>
            Assert.All(GamePara.GetUpGradeCastleMaterials(level), goods => Assert.NotEmpty(GamePara.GetToolName(goods.GetVal("id", 0)))));
    }

    [Fact]
    public void Screens_find_what_is_on()
    {
        // The date is fixed so that the result does not change with the day of the run. It has to
        // lie within a season of the tables.
        At("2026-03-02");
        Assert.NotNull(GamePara.GetCurrentSeason());
        Assert.NotNull(GamePara.GetWarAwardConfig(1, -1));
        Player.currentUnlockSevenDayTaskDay = 1;
        Assert.All(GamePara.activityDataDictionary.Values, activity =>
        {
            // Recurring activities are asked one hour after their round begins, the others at
            // 01:00 on 2 March. The system is then unlocked for the player, since the time alone
            // does not open it.
            GamePara.SetServerTime((activity.every > 0 ? activity.At(new(2026, 3, 2)).showTime : new(2026, 3, 2)).AddHours(1));
            Player.systemUnlockDatas[activity.systemType] = new() { ["isUnlock"] = true };
            Assert.True(GamePara.JudgeActivityOpenByActivitySystemType(activity.systemType), activity.activityName);
        });
        // This call fills collectPrizeDatas, which the next line goes through.
        GamePara.InitCollectData();
        Assert.All(Player.collectPrizeDatas.Keys, hunt => Assert.True(GamePara.GetCollectCost(hunt) > 0));
        Assert.Equal(GamePara.bigmap_PlanHts.Count, GamePara.bigmap_latticeHts.Count);
        Assert.All(GamePara.shopconfig.Keys, goods => Assert.NotEmpty(GamePara.GetShopNameById(goods, judgeRMB: false)!));
    }
}
