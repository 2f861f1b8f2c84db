
/*
 * Checks the list of challenge levels that GamePara derives from castlecore_conf, then the lookups
 * of prizes and rates, and at last the project's own tables. Each entry of the list holds an id,
 * its wave, whether another level follows it, and its stars. Levels start from lastid 0 and are
 * followed from one to the next.
 */
namespace Keepfall.Game.Tests;

public class CastleChallengeTests : WorldTest
{
    static void Levels(string rows)
    {
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(("castlecore_conf", rows)), false);
        // The list is kept once built; null makes the next read build it from the new rows.
        GamePara.pveLevelInfos = null;
    }

    [Fact]
    public void Levels_are_listed_wave_by_wave_those_that_lead_on_first()
    {
        Levels("[{'id':1,'lastid':0},{'id':2,'lastid':0},{'id':3,'lastid':1},{'id':4,'lastid':1}]");
        // Levels 3 and 4 both follow level 1, so 1 comes before 2 within the first wave.
        Assert.Equal([(1, 1, true, 0), (2, 1, false, 0), (3, 2, false, 0), (4, 2, false, 0)], GamePara.pveLevelInfos!);
    }

    [Fact]
    public void Levels_with_stars_come_later()
    {
        Levels("[{'id':1,'lastid':0},{'id':2,'lastid':1}]");
        new SceneObject("player").Add<ZUserData>().CastleChallageLevelStarsNumber[1] = 3;
        // Stars outweigh the wave: level 2 without stars comes before level 1 with three.
        Assert.Equal([(2, 2, true, 0), (1, 1, true, 3)], GamePara.pveLevelInfos!);
    }

    [Fact]
    public void Hidden_kinds_end_their_branch_and_a_circle_ends_at_all()
    {
        // Type 4 hides level 1 and with it level 2. Levels 3 and 4 name each other, so neither is
        // listed.
        Levels("[{'id':1,'lastid':0,'type':4},{'id':2,'lastid':1},{'id':3,'lastid':0},{'id':4,'lastid':3},{'id':3,'lastid':4}]");
        Assert.Empty(GamePara.pveLevelInfos!);
        // A row with id 0 would lead back to the start; 5 and 6 are still listed just once.
        Levels("[{'id':5,'lastid':0},{'id':6,'lastid':5},{'id':0,'lastid':6}]");
        Assert.Equal([5, 6], GamePara.pveLevelInfos!.Select(level => level.Id));
    }

    [Fact]
    public void Prizes_and_rates_of_a_level()
    {
        // Both stores are static and could still hold entries from an earlier test.
        GamePara._PVE_LV_YAZHI_CATCH.Clear();
        GamePara.PVE_SETTING_SPECIAL_CARD_PRIZE.Clear();
        GamePara.LoadConfigsCallBack(ConfigFiles.Parameters(("pve_special_card_prize", "99001,1,20|99002,0,10")), true);
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(
            ("castlecore_prize", "[{'level':1},{'level':3},{'level':2}]"),
            ("pve_lv_yazhi", "[{'quality':1,'level_start':1,'level_end':5,'param':0.5,'top':2,'bottom':1}]")), false);
        Assert.Equal(2, GamePara.GetCastleChallengePrize(2)["level"]);
        // Past the last prize the highest level counts, 3 here, although its row isn't the last.
        Assert.Equal(3, GamePara.GetCastleChallengePrize(9)["level"]);
        // The range includes its end: level 5 finds the row, level 6 throws.
        Assert.Equal((0.5f, 2, 1), GamePara.GetPveLvYaZhi(5, 1));
        Assert.Equal("压制系数不存在, skillLv:6, skillQuality:1", Assert.Throws<KeyNotFoundException>(() => GamePara.GetPveLvYaZhi(6, 1)).Message);
        Assert.Equal([99002, 0, 10], GamePara.GetSpecialCardPrizeById(99002)!);
        Assert.Null(GamePara.GetSpecialCardPrizeById(1, isNull: true));
    }

    [Fact]
    public void The_projects_own_configuration_is_complete()
    {
        GameTables.Load();
        Assert.Empty(Errors);
        Assert.Equal(12, GamePara.nfrole.Count);
        Assert.NotEmpty(GamePara.pveLevelInfos!);
        // A skill row alone isn't enough; its tree must be found too and hold at least one action.
        foreach (var skill in GamePara.nfskill.Keys) Assert.NotEmpty(ConfigFile.GetTree(skill).actions);
    }
}
