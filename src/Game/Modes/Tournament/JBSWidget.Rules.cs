/*
 * Shows the format of the day with its forbidden skills or heroes, and those that are required or
 * lent. ShowMainView calls ShowRules at each refresh; ShowGroup fills either half of the board in
 * the same way. ShowRules also changes state: it may replace the player's chosen hero.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The board with the rules of the day.</summary>
public sealed partial class JBSWidget
{
    /// <summary>The format that has a match entry of its own.</summary>
    public const int BallGame = 9;

    const int SkillRests = 623, SkillNeeded = 624, HeroRests = 625, HeroOnTrial = 733;

    public Label formatName = null!, playingMethodTitle_text = null!;

    /// <summary>What is forbidden, and what is required or lent.</summary>
    public SceneObject forbid_group = null!, must_group = null!;
    public Label forbidText = null!, mustText = null!;
    public JBSRuleTile[] forbid_images = [], must_images = [];

    void ShowRules()
    {
        formatName.Text = Player.TrophyConfig.GetVal("name", "");
        playingMethodTitle_text.Text = "今日玩法：" + Player.TrophyConfig.GetVal("info", "");
        var (skills, heroes, required, trial) = (Player.forb_skill_Ids, Player.forb_hero_Ids, Player.must_skill_Ids, GamePara.GetTryoutHero());

        // Heroes take the place of skills.
        ShowGroup(forbid_group, forbidText, "限制", forbid_images, heroes.Count > 0 ? heroes : skills, heroes.Count > 0 ? HeroRests : SkillRests);
        // A hero on trial takes the place of the required skills, so the board shows one or the
        // other.
        if (trial != 0) ShowGroup(must_group, mustText, "试用", must_images, [trial], HeroOnTrial);
        else ShowGroup(must_group, mustText, "必用", must_images, required, SkillNeeded);

        var hero = Player.GetPlayedHero();
        // A hero that isn't unlocked may stay chosen only while he is the one on trial. Otherwise
        // the free hero steps in, so that the player doesn't keep one he can't use.
        if (hero != trial && !Player.GetRole(hero).GetVal("is_unlock", false)) Player.SetPlayedHero(GamePara.FreeHero);
    }

    static void ShowGroup(SceneObject group, Label label, string title, JBSRuleTile[] tiles, List<int> ids, int explanation)
    {
        group.Active = ids.Count > 0;
        // The title below reads the first id, so an empty list must end here.
        if (ids.Count == 0) return;
        // The first id names the whole group, so a list mustn't mix heroes and skills.
        label.Text = title + (Prize.GetTypeById(ids[0]) == PrizeType.role ? "英雄" : "技能");
        foreach (var (i, tile) in tiles.Index())
        {
            tile.Object.Active = i < ids.Count;
            if (i < ids.Count) tile.Load(ids[i], explanation);
        }
    }
}
