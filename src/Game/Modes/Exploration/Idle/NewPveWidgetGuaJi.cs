using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>While the player does nothing, the hero shows how the idle chest fills: he goes about, fights and gathers. Nothing of it is real.</summary>
public sealed class NewPveWidgetGuaJi : Component, IPointerDown
{
    const int Steps = 5, ShownCoins = 10;

    /// <summary>Seconds of a coin's flight, and from one to the next.</summary>
    const float FlightTime = .7f, CoinGap = .08f;

    /// <summary>From the glow to what appears there, until the hero sets out, and between two rounds.</summary>
    static readonly WaitSeconds moment = new(.3f), sight = new(.5f), pause = new(1);

    /// <summary>Says that the show is on.</summary>
    public TextJump caiJiZhongBig = null!;

    /// <summary>Says beside the chest that it fills, while the show is off.</summary>
    public TextJump caiJiZhong = null!;

    /// <summary>A coin, and where it flies to.</summary>
    public UiRect coin = null!, chest = null!;

    /// <summary>Catches the touch that ends the show.</summary>
    public TouchArea _graphic = null!;

    float waitTime, _lastTouchTime;
    GridPos _startPos;
    LoopData? _monsterLoopData;
    Particles? _fightEffect;

    /// <summary>A round is under way.</summary>
    public bool isPlayAnima { get; private set; }

    bool Plays => _graphic.Enabled;

    static NewPveMap Map => NewPveWidget.instance!.pveMap!;

    /// <summary>Lets the show begin sooner.</summary>
    public void ResetTime() => _lastTouchTime = waitTime - GamePara.fristInOnHookSecond;

    public void Play()
    {
        _graphic.Enabled = true;
        caiJiZhongBig.Object.Parent!.Active = true;
        caiJiZhongBig.Play();
        caiJiZhong.Stop();
        StartRoutine(PlayTask());
    }

    /// <summary>Puts everything back in its place.</summary>
    public void Stop()
    {
        _graphic.Enabled = isPlayAnima = false;
        _lastTouchTime = 0;
        StopRoutines();
        TakeAway();
        ShowHero();
        Map.player.Walk(default);
        caiJiZhongBig.Stop();
        caiJiZhongBig.Object.Parent!.Active = false;
        caiJiZhong.Play();
    }

    public void OnPointerDown(PointerEvent e) => Stop();

    /// <summary>A way of so many steps that the hero could go by chance, from where he stood at first.</summary>
    public List<GridPos> GetRandomPath(int step)
    {
        List<GridPos> path = [_startPos];
        while (path.Count <= step)
        {
            var next = AStarFindPath.CONNECTED_DIRECTED.Select(way => path[^1] + way).Where(cell => !path.Contains(cell) && NewPveMapData.CanPass(cell))
                .ToList();
            if (next.Count == 0) break;
            path.Add(ZMethodTool.GetRandom(next));
        }
        return path;
    }

    protected override void OnWake()
    {
        waitTime = GamePara.gameConfig.GetVal("guaji_donghua_time", 0f);
        _graphic.Enabled = false;
        caiJiZhongBig.Object.Parent!.Active = false;
        if (NewPveWidget.addRateData is not null) ResetTime();
    }

    protected override void OnFrame()
    {
        var isTouched = Keys.AnyDown || Pointer.WentDown(PointerButton.Left);
        if (Plays)
        {
            // The buttons lie over the area that catches touches.
            if (isTouched) Stop();
            return;
        }
        _lastTouchTime += Time.Delta;
        if (isTouched || !Novice.JudgeNoviceIsNotRunning() || Map.moveTask is not null) _lastTouchTime = 0;
        else if (_lastTouchTime > waitTime && Map.loadComplete && Player.SystemIsUnlock(SystemType.关卡挂机宝箱) && Ui.IsAllSCanvasHidden()) Play();
    }

    IEnumerator PlayTask()
    {
        _startPos = Map.player.GetPos();
        while (true)
        {
            isPlayAnima = true;
            yield return PlayOneTask();
            isPlayAnima = false;
            yield return pause;
        }
    }

    IEnumerator PlayOneTask()
    {
        yield return new WaitSeconds(Map.MoveCenter(Map.player.GetPos(), animation: true));
        var path = GetRandomPath(Steps);
        if (path.Count == 1) yield break;
        var copy = CopyOfAny();
        copy.pos = path[^1];
        if (Map.mapGrid.GetGird(copy.pos)?.gridTemp is { } cell) ZResTool.ShowEffect("UI_MapMonster_Glow", cell.Object)?.Object.Destroy(.5f);
        yield return moment;
        _monsterLoopData = Map.mapItem.ShowItem(copy);
        yield return sight;
        yield return Map.Stroll(copy is PveMonster ? path[^1] : path[^2]);
        if (copy is PveMonster) yield return Fight();
        else
        {
            (_monsterLoopData.ShowItem?.Behaviour as NewPveMapItemTemp)?.ShowCaiJiZhong("采集中");
            yield return pause;
        }
        TakeAway();
        for (var i = 0; i < ShownCoins; i++) Fly(coin.Copy(Object), i * CoinGap);
    }

    /// <summary>Lets a coin fly from the hero into the chest.</summary>
    void Fly(UiRect one, float delay)
    {
        one.Position = Map.player.playerItem.GetCenterPos();
        one.Tween(Prop.Position, chest.GetCenterPos(), FlightTime).With(Ease.QuadIn).After(delay)
            .WhenStarted(() => one.Object.Active = true).WhenDone(one.Object.Destroy);
    }

    /// <summary>Something of the map that isn't really there.</summary>
    static PveItemBase CopyOfAny()
    {
        var map = PveMap.Instance!;
        var one = ZMethodTool.GetRandom<PveFind>(
        [
            .. map.monsters.Where(static monster => monster.GetModel().gridCount.X == 1),
            .. map.assets.Where(static asset => asset.id != PveAsset.Prism),
        ]);
        PveItemBase copy = one is PveMonster ? new PveMonster() : new PveAsset();
        copy.CloneFrom(one!);
        return copy;
    }

    IEnumerator Fight()
    {
        Map.player.player.Object.Active = false;
        _fightEffect = ZResTool.ShowEffect("FX_Autofight_MapSmoke", Map.player.playerItem.Object);
        yield return new WaitSeconds(2);
        ShowHero();
    }

    void ShowHero()
    {
        _fightEffect.Live()?.Object.Destroy();
        _fightEffect = null;
        Map.player.player.Object.Active = true;
    }

    void TakeAway()
    {
        if (_monsterLoopData is not null) Map.mapItem.HiddenItem(_monsterLoopData);
        _monsterLoopData = null;
    }
}
