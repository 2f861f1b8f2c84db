/*
 * Plays the guided first levels with a scripted pupil and checks that the guide finishes, that the
 * parts end up in the expected cells and that the marked cells are right.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class CastleLessonTests : CastleChallengeTest
{
    [Theory]
    [InlineData(Novice.PVE, 1, "0,0 YP_02050|1,0 YP_02050|5,6 YP_07010|4,4 YP_07103", "4,6 6,6")]
    [InlineData(Novice.PVE2, 2, "0,0 YP_02050|1,0 YP_02050|2,0 YP_02050", "5,6 6,6 4,12 5,12")]
    [InlineData(Novice.PVE3, 3, "0,0 YP_02050|1,0 YP_07010|2,0 YP_02050|5,4 YP_02660", "")]
    public void A_level_starts_its_guide_which_leads_to_places_that_take_the_parts(int guide, int level, string built, string marked)
    {
        Player.userInfo!["maxweiwang"] = 0;
        // Every other guide is entered as done, which leaves this one to start.
        Player.userInfo["guide"] = string.Join('|', Novice.Steps.Keys.Where(id => id != guide));
        Novice.ClearGuideIdList();
        var pupil = new SceneObject("pupil").Add(new GuidePupil());
        // Loading the fight changes the scene, and the pupil has to live through it.
        pupil.Object.SurviveScenes();
        LoadingConfig.CastleCoreFight(level, [7007, 7010, 7012, 7013, 7109], selfCastleLevel: 1, skillItemDataStr: "");
        // Wait for the start first: before it, no guide is running either, and the next wait would
        // end at once.
        PlayUntil(static () => !Novice.JudgeNoviceIsNotRunning(), 30);
        PlayUntil(Novice.JudgeNoviceIsNotRunning, 90);

        Assert.Contains(guide, Novice.GetGuideIDList());
        Assert.All(built.Split('|').Select(static text => text.Split(' ')), static part => Assert.Equal(part[1], PartAt(part[0])));
        Assert.Equal(marked,
            string.Join(' ', LeftCastle.offsetTrans!.Object.FindAllBelow<PartGhost>().Select(static ghost => $"{ghost.cell.x},{ghost.cell.y}")));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Each drag rectangle covers several rows, so the row is divided down to its rectangle. Null
    /// if the text is no pair or the place is empty.
    /// </summary>
    static string? PartAt(string cell) => cell.Split(',') is [var x, var y]
        ? CastleCoreWidget.PartAt(CastleCoreWidget.instance!.castleDragRects[int.Parse(x), int.Parse(y) / CastleDragRect.Rows])?.templateId
        : null;
}
