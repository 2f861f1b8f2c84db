using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The player's siege wagon on the expedition's map, with his head, his level and his stamina.</summary>
public sealed class BigMapPlayer : Component
{
    const string MoveMask = "BigMapPlayer.PlayerMoveTask";

    /// <summary>Of the plate, while a chest or a monster stands behind it.</summary>
    const float FaintAlpha = .3f;

    /// <summary>Seconds for a cell.</summary>
    public float playerSpeed = 1;

    public BigMapTiliController tiliController = null!;
    public BigMapPlayerAnima playerAnima = null!;
    public BigMapPlayerShoot shoot = null!;
    public PersonView face = null!;
    public Label level = null!;

    /// <summary>The plate over the wagon.</summary>
    public CanvasGroup canvasGroup = null!;

    /// <summary>Dust behind the wheels.</summary>
    public Particles movePs = null!;

    /// <summary>The cells that are still to come on the present way.</summary>
    readonly Queue<GridPos> ahead = new();

    static BigMapWidget Screen => BigMapWidget.instance!;

    public void Load(GridPos cell)
    {
        movePs.Object.Active = false;
        tiliController.Load();
        face.Load(Player.GetUser());
        level.Text = $"Lv.{Player.GetHeroGrade()}";
        Object.Rect.AnchoredPosition = BigMapWidgetTools.PlaceOf(cell);
        playerAnima.SetAnima(move: false);
        SetPlayerInfoShow(cell);
    }

    /// <summary>Lets what stands behind the plate show through it.</summary>
    public void SetPlayerInfoShow(GridPos cell) =>
        canvasGroup.Alpha = IsBehind(cell + new GridPos(-1, -1)) || IsBehind(cell + new GridPos(0, -1)) ? FaintAlpha : 1;

    /// <param name="way">Begins with the cell on which the wagon stands.</param>
    /// <param name="costs">The stamina for each cell.</param>
    public void PlayerMove(List<GridPos> way, Dictionary<GridPos, int> costs, Action done)
    {
        foreach (var cell in way.Skip(1)) ahead.Enqueue(cell);
        StartRoutine(PlayerMoveTask(costs, done));
    }

    /// <summary>Turns to a place in the world and fires a volley at it. The routine ends with the last hit.</summary>
    /// <param name="shakTrans">Shakes when it is hit.</param>
    public Routine Attack(Vector3 worldPos, UiRect? shakTrans)
    {
        var way = Object.Rect.Parent!.PointFromWorld(worldPos).XY() - Object.Rect.AnchoredPosition;
        return StartRoutine(AttackTask(new((int)way.X, -(int)way.Y), worldPos, shakTrans));
    }

    protected override void OnDestroy()
    {
        ZUITool.instance?.CloseWaitingMask(MoveMask);
        // The server has let the wagon arrive, whatever the player saw of it.
        while (ahead.Count > 0) Arrive();
        // What has happened is in the player's data, and what waits for his choice comes again.
        BigMapWidgetTools.PATH_MOVE_EVENT_DIC.Clear();
        BigMapWidgetTools.UpdateEndPhysicalPower();
    }

    static bool IsBehind(GridPos cell) =>
        GamePara.bigmap_lattices.At(cell)?.Thing is { latticeMapType: LatticeMapType.Box or LatticeMapType.Monster } thing && BigMapWidgetTools.IsThere(thing);

    IEnumerator PlayerMoveTask(Dictionary<GridPos, int> costs, Action done)
    {
        Ui.OpenWaitingMask(hiddenCycle: true, MoveMask);
        tiliController.StartMoveAnim();
        canvasGroup.Alpha = 1;
        movePs.Object.Active = true;
        var cell = Player.GetBigMapCurrentPos();
        if (!Screen.IsNearMiddle(cell)) yield return Screen.MoveToTargetPos(BigMapWidgetTools.PlaceOf(cell), 1);
        while (ahead.TryPeek(out var next))
        {
            foreach (var seen in BigMapWidgetTools.Uncover(next))
            {
                Screen.fogMask.Open(seen);
                if (GamePara.bigmap_lattices.At(seen) is { } thing) Screen.tipPanel.Reload(thing);
            }
            Screen.FlushScrollFunc();
            Screen.findPathPanel.RemoveFindPathTip(next);
            yield return new WaitSeconds(playerAnima.SetAnima(move: true, next - cell));
            tiliController.AddPhysicalPower(-costs[next]);
            ZSoundTool.PlaySound("walk");
            Object.Rect.Tween(Prop.Anchored, BigMapWidgetTools.PlaceOf(next), playerSpeed).With(Ease.Linear);
            yield return Screen.MoveToTargetPos(BigMapWidgetTools.PlaceOf(next), playerSpeed, Ease.Linear);
            cell = Arrive();
            Screen.showCantPassPos.Flush();
            if (BigMapWidgetTools.TriggerPathMoveEvent(cell) is not { } meeting) continue;
            playerAnima.SetAnima(move: false);
            Ui.CloseWaitingMask(MoveMask);
            yield return meeting;
            Ui.OpenWaitingMask(hiddenCycle: true, MoveMask);
        }
        playerAnima.SetAnima(move: false);
        movePs.Object.Active = false;
        SetPlayerInfoShow(cell);
        BigMapWidgetTools.UpdateEndPhysicalPower();
        tiliController.StopMoveAnim();
        Ui.CloseWaitingMask(MoveMask);
        done();
    }

    /// <summary>Notes that the wagon has reached the next cell of its way.</summary>
    GridPos Arrive()
    {
        var cell = ahead.Dequeue();
        BigMapWidgetTools.Uncover(cell);
        Player.UpdateBigMapPass(cell);
        Player.UpdateBigMapCurrentPos($"{cell.X},{cell.Y}");
        return cell;
    }

    IEnumerator AttackTask(GridPos way, Vector3 worldPos, UiRect? shakTrans)
    {
        const int Shells = 12;
        const float Pause = .1f, Spread = 24;
        yield return new WaitSeconds(playerAnima.SetAnima(move: false, way));
        List<Routine> flights = [];
        for (var i = 0; i < Shells; i++)
        {
            var aside = Vector2.Transform(new(Rng.Range(0f, Spread), 0), Matrix3x2.CreateRotation(Rng.Range(0f, MathF.Tau)));
            flights.Add(shoot.Shoot(worldPos, aside, shakTrans));
            yield return new WaitSeconds(Pause);
        }
        foreach (var flight in flights) yield return flight;
    }
}
