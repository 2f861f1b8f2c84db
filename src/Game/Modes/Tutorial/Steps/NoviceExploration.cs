using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the guides over the exploration's map share: the way there, to a thing on it, and through a fight.</summary>
abstract class NoviceExploration : NoviceBase
{
    /// <summary>Seconds until the map has come to rest at least.</summary>
    const float ScrollTime = .3f;

    /// <summary>Most pictures are larger than their cell, and figures than what takes their touches.</summary>
    static readonly Vector2 PictureMargin = new(30, 50), FigureMargin = new(20, 25);

    public override bool OutlivesFight => true;

    protected static NewPveWidget Screen => NewPveWidget.instance!;

    /// <summary>Where the hero stands, also while the map is closed.</summary>
    protected static GridPos HeroCell => new(NewPveMapData.SERVER_DATA.GetVal("pos_x", 0), NewPveMapData.SERVER_DATA.GetVal("pos_y", 0));

    static NewPveMap Map => Screen.pveMap!;

    /// <summary>Whether the idle chest is open and holds something.</summary>
    protected static bool IdleChestHasPrizes => Player.SystemIsUnlock(SystemType.关卡挂机宝箱)
        && Player.exploreTiLi.GetVal("start_hold_on_time", 0L) is > 0 and var start
        && (GamePara.GetServerTime() - GamePara.TimeStampToTime(start)).TotalSeconds >= GamePara.onHookUpRewardSecond;

    /// <summary>From home leads to the map.</summary>
    protected IEnumerator GoToMap()
    {
        if (MainWidget.instance is { levelBut: { } exploration })
        {
            yield return WaitMainWightShowEnd();
            yield return PressFor<NewPveWidget>(exploration);
        }
        yield return WaitForMap();
    }

    /// <summary>Waits until the map has shown all that it shows by itself. The player can answer it.</summary>
    protected IEnumerator WaitForMap() => WaitUntilFree(IsMapFree, static () => MainWidget.instance is not null);

    static bool IsMapFree() => NewPveWidget.instance is { Running: true, IsBusy: false } && !Player.isPlayStory && Ui.IsAllSCanvasHidden();

    /// <summary>A monster that is there for a script's number, if it isn't beaten yet and the hero can fight it.</summary>
    protected static PveMonster? MonsterOf(string place) => Reachable(PveMap.Instance?.notDefeatMonsters, place);

    /// <inheritdoc cref="MonsterOf"/>
    protected static PveAsset? ChestOf(string place) => Reachable(PveMap.Instance?.notCollectAssets, place);

    /// <summary>What stands on the map for a script's number.</summary>
    protected static string IdOf(string place) =>
        GamePara.gameConfig.GetVal("guide_places", "")!.Split('|').Select(static pair => pair.Split(',')).First(pair => pair[0] == place)[1];

    static T? Reachable<T>(List<T>? left, string place) where T : PveFind
    {
        if (left?.Find(find => find.id == IdOf(place)) is not { } find || Player.exploreTiLi.GetVal("tili", 0) < find.costTiLi) return null;
        return find.IsBeside(PveMap.Instance!.Reach(HeroCell, static item => !item.GetGridPosList().Any(NewPveMapData.OBSTACLES.Contains)).Keys) ? find : null;
    }

    /// <summary>Has the player press a thing on the map. First the mist draws back from it, and the map scrolls there if it can't be seen whole.</summary>
    protected IEnumerator PressOnMap(PveItemBase item, Func<bool> done)
    {
        Map.Uncover(item);
        if (Figure() is not { IsInSight: true } shown || !shown.IsReachable())
            yield return new WaitSeconds(Math.Max(ScrollTime, Map.MoveCenter(item.pos, animation: true)));
        yield return Until(() => Figure() is not null);
        yield return PressUntil(Figure()!, done);

        // Waystones tower above their cell.
        GuideTarget? Figure() => Map.mapItem.ViewOf(item) is not { } view ? null
            : view.Object.FindBelow<NewPveItemTemplate>() is { } figure ? new(figure.touch.Transform, margin: FigureMargin)
            : new(view.Transform, Vector2.Max(default, item.GetModel().offset), PictureMargin);
    }

    /// <summary>Leads into the fight with a monster and back to the map, again after a defeat.</summary>
    /// <param name="lesson">Played in the first fight.</param>
    /// <param name="advice">Given before it.</param>
    protected IEnumerator FightMonster(string place, Func<IEnumerator>? lesson = null, Func<IEnumerator>? advice = null)
    {
        var steps = FightSteps(place);
        for (var isFirst = true; MonsterOf(place) is { } monster; isFirst = false)
        {
            yield return PressOnMap(monster, static () => Find<NewPveDialogMonster>() is not null);
            yield return new WaitSeconds(.5f);
            Report(steps.Dialog);
            if (isFirst && advice is not null) yield return advice();
            yield return Press(Find<NewPveDialogMonster>()!.fightBut);
            Report(steps.Fight);
            yield return Until(static () => NFFight.current is not null && GameWidget.instance is { Running: true });
            Mask(false);
            if (isFirst && lesson is not null) yield return lesson();
            Mask(false);
            yield return Until(static () => NFFight.current is null, float.PositiveInfinity);
            yield return WaitForMap();
        }
        if (steps.Won > 0) Report(steps.Won);
    }

    static (int Dialog, int Fight, int Won) FightSteps(string place) => place switch
    {
        "1" => (200001, 200002, 0),
        "2" => (170002, 170003, 170006),
        "3" => (180004, 180005, 180007),
        "4" => (230001, 230002, 0),
        "5" => (240001, 240002, 0),
        _ => (210001, 210002, 0),
    };

    /// <summary>Has the player open a chest.</summary>
    protected IEnumerator GetAsset(PveAsset chest)
    {
        yield return PressOnMap(chest, () => NewPveMapData.HIDDEN_BOX_ID.Contains(chest.id) || Screen.IsBusy);
        yield return WaitForMap();
    }

    /// <summary>Has the player take the main task's prize, if it is ready.</summary>
    protected IEnumerator GetTaskPrize()
    {
        if (Screen.task is not { Object.ActiveInScene: true, status: NewPveTask.Done } task) yield break;
        yield return Press(task.getPrizeRect);
        yield return new WaitSeconds(.3f);
        yield return WaitForMap();
    }

    /// <summary>Has the player empty the idle chest, if there is something in it.</summary>
    /// <param name="opened">Reported as the chest shows what it holds.</param>
    /// <param name="taken">Reported once the player has taken it.</param>
    protected IEnumerator GetIdlePrizes(int opened = 0, int taken = 0)
    {
        if (!IdleChestHasPrizes) yield break;
        yield return PressUntil(Screen.guaJiBt!, static () => NewPVEOnHookRewardDialog.current is not null);
        if (opened > 0) Report(opened);
        yield return Press(NewPVEOnHookRewardDialog.current!.confirmBut);
        if (taken > 0) Report(taken);
    }

    /// <summary>An open dialog that is made anew each time.</summary>
    protected static T? Find<T>() where T : OnceDialog => Ui.SCanvas.Object.FindBelow<T>();
}
