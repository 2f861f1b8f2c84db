using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chest that a won fight has brought. It drops in; a click opens it, and another one puts the prizes away.</summary>
public sealed class FightBoxShow : Component
{
    public enum ShowBoxStatus { Null, ShowBox, WaitOpen, OpenBox, WaitClose }

    const int BoxText = 393, PrizeText = 403;

    /// <summary>Where the open chest stands in canvas units, and its size.</summary>
    const float _BoxPosyOpen = 40, OpenSize = .7f;

    const float FadeTime = .3f, MoveTime = .2f, FlightTime = .6f;

    static readonly WaitRealSeconds moment = new(.1f), pause = new(.3f), flight = new(FlightTime);

    /// <summary>Tiles of cards, items and currencies, and below them those of castle parts.</summary>
    public SceneObject skillParent = null!, castleParent = null!;
    public AwardTemp prizeTemp = null!;
    public CanvasGroup canvasGroup = null!;

    /// <summary>Holds the chest.</summary>
    public UiRect boxPos = null!;
    public BoxSkeletonAnim chest = null!;

    public Label showBoxTip = null!, showPrizeTip = null!;

    /// <summary>What lies behind the tiles.</summary>
    public SceneObject band = null!;

    List<Prize> _prizes = [];
    ShowBoxStatus _status;
    Tween _shakeBox;

    /// <summary>Completes when the show closes.</summary>
    public QelRequest mainTask { get; } = new(nameof(FightBoxShow));

    /// <param name="boxId">The look of the chest.</param>
    public static FightBoxShow? OpenFightBoxShow(string boxId, List<Prize> prizes)
    {
        var show = Ui.Open<FightBoxShow>();
        show?.Load(boxId, prizes);
        return show;
    }

    public void ClickBtn()
    {
        if (_status == ShowBoxStatus.WaitOpen) StartRoutine(Open());
        if (_status != ShowBoxStatus.WaitClose) return;
        Object.Destroy();
        Ui.ShowPrizeTip(_prizes, showSpecial: false);
    }

    protected override void OnDestroy()
    {
        ZUITool.instance?.newAddPrize2.RemoveAll(_prizes.Contains);
        mainTask.Complate(0, null);
    }

    void Load(string boxId, List<Prize> prizes)
    {
        _prizes = prizes;
        // The counters leave them out until they are put away.
        Ui.newAddPrize2.AddRange(prizes);
        (showBoxTip.Text, showPrizeTip.Text) = (Language.Get(BoxText), Language.Get(PrizeText));
        chest.Load(boxId);
        chest.Hidden();
        StartRoutine(ShowBox());
    }

    IEnumerator ShowBox()
    {
        _status = ShowBoxStatus.ShowBox;
        canvasGroup.FadeIn(FadeTime);
        yield return pause;
        ZSoundTool.PlaySound("Form_Open");
        yield return chest.Show();
        Shake();
        showBoxTip.Object.Active = true;
        _status = ShowBoxStatus.WaitOpen;
    }

    void Shake() => _shakeBox = boxPos.Shake(Prop.Anchored, new(10, 10), 1.3f, 10).After(2).WhenDone(Shake);

    IEnumerator Open()
    {
        _status = ShowBoxStatus.OpenBox;
        showBoxTip.Object.Active = false;
        _shakeBox.Stop(complete: false);
        boxPos.Tween(Prop.Anchored, new(0, _BoxPosyOpen), MoveTime);
        boxPos.Tween(Prop.Zoom, OpenSize, MoveTime);
        yield return new WaitRealSeconds(MoveTime);
        ZSoundTool.PlaySound("Effect_lvunlock");
        yield return chest.Open();
        yield return pause;
        var specials = ZUITool.GetSpecials(_prizes);
        yield return Ui.ShowSpecial(specials);

        List<AwardTemp> tiles = [.. Fill(skillParent, parts: false), .. Fill(castleParent, parts: true)];
        band.Active = true;
        // The rows lay out their tiles in the next frame.
        yield return null;
        foreach (var tile in tiles)
        {
            tile.SetNew(specials.Exists(special => special.Prize == tile.data && special.IsNew));
            StartRoutine(FlyIn(tile));
            yield return moment;
        }
        showPrizeTip.Object.Active = true;
        _status = ShowBoxStatus.WaitClose;
    }

    IEnumerable<AwardTemp> Fill(SceneObject row, bool parts)
    {
        foreach (var (tile, prize) in row.Fill(prizeTemp, _prizes.FindAll(prize => prize.type == PrizeType.plugin == parts)))
        {
            tile.Load(prize, showCount: true);
            Prop.Zoom.Set(tile.Transform, 0);
            yield return tile;
        }
    }

    /// <summary>A spark flies from the chest to the prize's place, and leaves the prize there.</summary>
    IEnumerator FlyIn(AwardTemp tile)
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        if (ZResTool.ShowEffect("UI_MapCollect_Trail", Object)?.Transform is { } spark)
        {
            var goal = tile.Transform.Position;
            spark.Position = chest.trans_light.Position;
            spark.Tween(Prop.X, goal.X, FlightTime).With(Ease.Linear);
            spark.Tween(Prop.Y, goal.Y, FlightTime).With(Ease.BackIn);
            yield return flight;
            spark.Object.Destroy();
        }
        ZResTool.ShowEffect("UI_PVE_Reward01", tile.Object);
        Prop.Zoom.Set(tile.Transform, 1);
        yield return moment;
        ZResTool.ShowEffect("UI_PVE_Reward02", tile.Object);
    }
}
