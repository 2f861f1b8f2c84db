/*
 * Checks what GamePara answers about hero levels, growth, skills and skins, using tables small
 * enough to work out by hand. xUnit builds a new instance for each test, so the constructor fills
 * the store afresh and the facts then query that static store. Rows are chosen so that a wrong
 * filter, order or column gives a different answer.
 */
namespace Keepfall.Game.Tests;

public class HeroLookupTests : LookupTest
{
    public HeroLookupTests()
    {
        // The rates live in a static list, so it is emptied first to keep those of an earlier test
        // out. Hero 100001 has roletype 0 and grows by the entry that begins with 0.
        GamePara.lvUpeValueRates = [];
        Parameters(("shengji", "0,1,1.1,1.25|1,1,9"));
        Tables(
            ("zhanghao_level", "[{'level':1},{'level':2,'upexp':100,'need_fragments':4}]"),
            ("roletemplate", "[{'id':'100001','roletype':0,'hp':1000,'attack':33,'attackskill':11},{'id':'100002','roletype':1},{'id':'100003','roletype':2,'attackskill':12}]"),
            ("skilluiinfo", "[{'id':1,'skillid':11,'index':2,'value':'7'},{'id':2,'skillid':11,'index':1,'value':'10,20,30'}]"),
            ("skilltemp", """
                [{'id':'1','roleid':100001,'category':1,'unlock_level':9},{'id':'2','roleid':100001,'category':1,'is_hide':1},{'id':'3','roleid':100001,'category':1,'unlock_level':2},
                {'id':'4','roleid':100001,'category':3},{'id':'5','roleid':100002,'category':1}]
                """),
            ("roleskin", """
                [{'id':1,'roleid':100001,'defaultskin':1,'hide':1,'quality':5},{'id':2,'roleid':100001,'hide':0},{'id':3,'roleid':100001,'hide':1,'quality':1},
                {'id':4,'roleid':100002,'hide':1,'quality':3}]
                """));
    }

    [Fact]
    public void Experience_is_asked_for_until_the_highest_level()
    {
        // What a level asks for stands in the row of the next one: level 1 reads 100 and 4 from
        // row 2. Level 2 has no successor and gives 0, 0 and -1.
        Assert.Equal((100, 4, 100), (GamePara.GetHeroUpGradeNeedExp(1), GamePara.GetHeroUpGradeNeedDebris(1), GamePara.GetRoleNextLvExp(1)));
        Assert.Equal((0, 0, -1), (GamePara.GetHeroUpGradeNeedExp(2), GamePara.GetHeroUpGradeNeedDebris(2), GamePara.GetRoleNextLvExp(2)));
        Assert.Null(GamePara.GetUserLevel(3, canNull: true));
        Assert.EndsWith("lv = 3", Assert.Throws<KeyNotFoundException>(() => GamePara.GetUserLevel(3)).Message);
    }

    [Fact]
    public void Heroes_grow_with_their_level()
    {
        // The third rate is 1.25, so level 3 has 1000 * 1.25 = 1250, and level 9 stays at the last
        // rate. Attack is 33 * 1.25 = 41.25, cut to 41.
        Assert.Equal([1000, 1250, 1250], new[] { 1, 3, 9 }.Select(level => GamePara.GetRoleHp(level, 100001)));
        Assert.Equal(41, GamePara.GetRoleATK(3, 100001));
        // Attack comes from the row with index 1, although index 2 is listed first. Grade 3 takes
        // the third number, 30, and so does grade 5. Skill 12 has no row, hence 0 for hero 100003.
        Assert.Equal([10, 30, 30], new[] { 1, 3, 5 }.Select(grade => GamePara.GetHeroAttack(100001, grade)));
        Assert.Equal(0, GamePara.GetHeroAttack(100003, 1));
        Assert.Equal("没有配置信息:7", Assert.Throws<KeyNotFoundException>(() => GamePara.GetRoleHp(1, 7)).Message);

        GamePara.lvUpeValueRates = [];
        Parameters(("shengji", ""));
        Assert.Equal(1000, GamePara.GetRoleHp(3, 100001));
    }

    [Fact]
    public void Heroes_are_listed_with_their_own_skills()
    {
        Assert.Equal([100001, 100003], Ids(GamePara.GetHeroConfig()));
        Assert.Equal([100001], GamePara.GetHeroIdAll());
        // Skill 3 unlocks at 2 and so precedes skill 1 at 9. Skill 2 is hidden, 4 has another
        // category and 5 another hero.
        Assert.Equal([3, 1], Ids(GamePara.GetExclusiveSkillData(100001)));
        Assert.Equal("4", GamePara.GetKillSkillData(100001)!["id"]);
        Assert.Equal(("3001", "3002", "3004"), (GamePara.GetHead(100001), GamePara.GetHead(100702), GamePara.GetHead("YP_CastleCore_Enemy_19")));
    }

    [Fact]
    public void Skins_that_come_with_a_hero_or_are_hidden_are_left_out()
    {
        // Skin 1 is a default, 2 has hide 0 and 99 is unknown, so 4 and 3 remain, the higher
        // quality first. The variant without an argument answers in table order.
        Assert.Equal([4, 3], GamePara.WipeOffDefaultSkin([1, 2, 3, 99, 4]));
        Assert.Equal([3, 4], GamePara.WipeOffDefaultSkinAll());
        Assert.Equal([1, 2, 3], Ids(GamePara.GetHeroSkinConfig(100001)));
        Assert.Equal(1, GamePara.GetRoleDefultSkinId(100001));
        Assert.Equal(0, GamePara.GetRoleDefultSkinId(100002));
        Assert.Equal(["没有数据100002"], Errors);
    }
}
