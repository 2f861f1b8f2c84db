/*
 * Fills the player's own card from the saved user record, slides hero and banner in, and lets the
 * hero speak once the banner has arrived.
 */
namespace Keepfall.Game;

/// <summary>The player's own card on the match screen.</summary>
public sealed class MatchingTemp : PlayerCard
{
    const float Pause = .5f, SlideTime = .3f;

    public void Load(ZUserData player)
    {
        var record = player.GetUser();
        var user = FightDataStruct.UserData.FromHt(record!);
        var inTournament = player.matchType == GamePara.FIGHT_TYPE_TROPHY;
        // Show prints jbsWins in a tournament, so it is filled here; the hero likewise comes from
        // the tournament's own formation below.
        if (inTournament) user.jbsWins = player.TrophyData.GetVal("win", 0);
        user.rankNum = player.Max_MainRank_ALL_RANKING;
        var hero = record.GetVal(inTournament ? "job_formation" : "nowformation", 0);
        Show(user, hero, player.GetHeroWearSkin(hero));
        SlideIn(roleImgParent_Rect, SlideTime).After(Pause);
        SlideIn(userUIparent_Rect, SlideTime).With(Ease.BackOut).After(Pause + .05f).WhenDone(static () =>
        {
            if (ZUITool.GetCurrentHeroSound("hero_matchedself") is { Length: > 0 } line) ZSoundTool.PlayHeroSound(line, type: ZSoundTool.SoundType.ui);
        });
    }
}
