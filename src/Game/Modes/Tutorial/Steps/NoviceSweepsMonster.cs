/*
 * Teaches sweeping on one fixed monster: the player opens its dialog on the map, presses the sweep
 * entry, and is told afterwards that the monster comes back.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Sweeps a monster that has come back.</summary>
sealed class NoviceSweepsMonster : NoviceExploration
{
    const string Place = "14";

    public override bool CanStart => Monster is not null;

    /// <summary>
    /// Null unless the monster is on the map, has been killed before, isn't hidden and is
    /// affordable. Stamina equal to the cost is enough.
    /// </summary>
    static PveMonster? Monster => PveMap.Instance?.GetMonster(IdOf(Place)) is { } monster
        && NewPveMapData.KILLED_MONSTER_ID.Contains(monster.id) && !NewPveMapData.HIDDEN_MONSTER_ID.Contains(monster.id)
        && Player.exploreTiLi.GetVal("tili", 0) >= monster.costTiLi ? monster : null;

    public override IEnumerator MainTask()
    {
        yield return WaitForMap();
        yield return Talk("随着对这片大陆的深入，怪物的能力也变强了。$0$1");
        yield return Talk("当遇到难度较高的怪物时，我们可以回到前面获取资源，走！我们去试试。$0$1");
        // Read afresh after the talk, so that the conditions hold for the monster about to be
        // pressed.
        if (Monster is not { } monster) yield break;
        yield return PressOnMap(monster, static () => Find<NewPveDialogMonster>() is not null);
        Report(280001);
        yield return new WaitSeconds(.5f);
        yield return Talk("已经击杀的怪物可以进行扫荡，扫荡也会消耗体力。$0$1");
        yield return Press(Find<NewPveDialogMonster>()!.costTiLi1.Object.Parent!);
        Report(280002);
        yield return WaitForMap();
        yield return Talk("扫荡后怪物会重新刷新，不需要战斗，遇到无法击败的怪物，记得用这种方式提升。$0$1");
    }
}
