/*
 * Walks the player to a star prize: it waits for the map, presses the star box until the prize
 * dialog is open, and then has a ready prize claimed.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Takes the first prize for stars.</summary>
sealed class NoviceNewPveAchievementBox : NoviceExploration
{
    public override bool CanStart => GamePara.pve_star_prize.Values.Any(static row =>
        row.GetVal("map_id", 0) == NewPveMapData.MAP_ID && row.GetVal("level_id", 0) == NewPveMapData.LEVEL_ID
        && row.GetVal("star_num", 0) <= NewPveMapData.HAS_STAR && !NewPveMapData.HAS_BOX.Contains(row.GetVal("id", 0)));

    public override IEnumerator MainTask()
    {
        yield return WaitForMap();
        yield return Talk("达成击杀怪物的条件可以获得星星，星数足够就可以获得奖励哦！$0$3");
        yield return PressUntil(Screen.StarBox, static () => NewPveStarPrizeDialog.current is not null);
        yield return new WaitSeconds(.5f);
        // Without a dialog or a prize in the Ready state the step ends here without a press.
        if (NewPveStarPrizeDialog.current?.Items.Find(static prize => prize.status == NewPveStarPrizeItem.Ready) is { } ready) yield return Press(ready.claim);
    }
}
