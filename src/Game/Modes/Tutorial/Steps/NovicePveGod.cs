/*
 * Leads the player through waking a waystone, whose region must be explored in full. If the last
 * chest is still there, the stone is first opened to explain the condition, and the chest is then
 * taken to complete the exploration. Both ways meet at the second opening, where the stone is
 * activated. A monster that hasn't been killed yet then gives the player a next goal.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Wakes the first waystone: its region is explored but for one chest at most.</summary>
sealed class NovicePveGod : NoviceExploration
{
    const string LastChest = "56", NextMonster = "7";

    public override bool CanStart
    {
        get
        {
            if (Stone is not { } stone) return false;
            var (now, max) = NewPveMapData.RateOf(stone);
            // A chest counts only if it belongs to this stone's region. With a maximum of 100 and
            // 95 explored, a chest worth 5 lets the step start, and one worth 4 doesn't.
            return now >= max || ChestOf(LastChest) is { } chest && chest.godId == stone.id && now + chest.godRate >= max;
        }
    }

    /// <summary>The waystone in whose region the hero stands, while it sleeps.</summary>
    static PveGod? Stone => NewPveWidget.instance is null or { pveMap.loadComplete: true }
        && PveMap.Instance?.GetCurrentGod(HeroCell) is { } stone && !NewPveMapData.GodUnlock(stone.id) ? stone : null;

    public override IEnumerator MainTask()
    {
        yield return GoToMap();
        if (Stone is not { } stone) yield break;
        // With the chest already taken, the explanation is skipped along with reports 250002 to
        // 250004.
        if (ChestOf(LastChest) is { } chest && chest.godId == stone.id)
        {
            yield return Talk("前面有个祭坛，我们过去看看。$0$1");
            yield return Open(stone);
            Report(250002);
            yield return Talk("祭坛上面有些文字（眠在仔细的查看祭坛上的文字...）$0$1", GamePara.GetHeroConfig(Player.GetPlayedHero()).GetVal("name", ""));
            Find<NewPveDialogGod>()?.Close();
            yield return new WaitSeconds(.5f);
            Report(250003);
            yield return Explain(Screen.godInfoBg, "要想激活祭坛需要当前区域100%探索度。$0$1");
            yield return Talk("击杀区域内小怪与拾取资源可以增加探索度。$0$1");
            yield return Talk("我们先把这个祭坛激活看看。$0$1");
            yield return GetAsset(chest);
            Report(250004);
        }
        yield return Talk("探索度100%了，我们回去激活祭坛。$0$1");
        yield return Open(stone);
        Report(250005);
        yield return Press(Find<NewPveDialogGod>()!.jiHuoRect);
        // The stone is looked up by its id, since Stone turns null as soon as it is unlocked.
        yield return Until(() => NewPveMapData.GodUnlock(stone.id), 30);
        yield return WaitForMap();
        Report(250006);
        yield return Talk("激活祭坛可以获得大量的道具与资源奖励，同时可以获得更高的挂机奖励。$0$3");
        // If the next monster is already in the killed list, the task prize is left out too.
        if (NewPveMapData.KILLED_MONSTER_ID.Contains(IdOf(NextMonster))) yield break;
        yield return GetTaskPrize();
        Report(250007);
        if (MonsterOf(NextMonster) is { } monster) yield return PressOnMap(monster, static () => Find<NewPveDialogMonster>() is not null);
    }

    IEnumerator Open(PveGod stone)
    {
        yield return PressOnMap(stone, static () => Find<NewPveDialogGod>() is not null);
        yield return new WaitSeconds(.5f);
    }
}
