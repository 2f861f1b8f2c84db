using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The stand on the home screen that shows who is fighting now, and leads to that duel.</summary>
public sealed class MWWatchTV : Component
{
    /// <summary>Seconds until the server is asked again. A duel that shows may end at any moment.</summary>
    const float FLUSH_TIME = 60, DuelFlushTime = 10;

    const float MoveSeconds = .4f;

    public WatchData left = null!, right = null!;
    public UiRect booth = null!;

    /// <summary>Takes the stand's place while nobody fights.</summary>
    public AthleticsPolling competitions = null!;

    /// <summary>When the server was last asked, in unscaled seconds.</summary>
    [OfPlayer] static float asked;

    Routine? flushCoro;
    bool shown;

    /// <summary>One of the two players. A click on him shows the duel from his side.</summary>
    [Authored]
    public sealed class WatchData
    {
        public Image img_role = null!;
        public Button btn_watch = null!;
        internal int userId;
    }

    /// <summary>Shows the duel that the server reports, and asks again as long as the home screen lives.</summary>
    public void Launch()
    {
        if (flushCoro is not { Running: true }) flushCoro = StartRoutine(FlushTask());
    }

    protected override void OnWake()
    {
        foreach (var side in (WatchData[])[left, right]) side.btn_watch.Clicked += () => Ui.WatchFight(side.userId);
    }

    static bool IsOn(Hashtable duel) => duel.GetVal("count", 0) != 0;

    static QelRequest Ask()
    {
        asked = Time.UnscaledNow;
        return Player.FlushWatchTvData();
    }

    IEnumerator FlushTask()
    {
        while (Player.GetWatchTvData(canNull: true) is null) yield return null;
        // A duel may have ended or begun while another screen or a fight was open.
        if (IsOn(Player.GetWatchTvData()!) || Time.UnscaledNow - asked > FLUSH_TIME) yield return Ask();
        while (true)
        {
            Show(Player.GetWatchTvData()!);
            yield return new WaitSeconds(shown ? DuelFlushTime : FLUSH_TIME);
            yield return Ask();
        }
    }

    void Show(Hashtable duel)
    {
        var isOn = IsOn(duel);
        if (isOn)
        {
            Load(left, duel.GetVal("left_id", 0), duel.GetVal("left_head", 0));
            Load(right, duel.GetVal("right_id", 0), duel.GetVal("right_head", 0));
        }
        if (isOn) competitions.StopAthletics();
        else competitions.Show();
        if (isOn == shown) return;
        shown = isOn;
        var (home, above) = (booth.AnchoredPosition.Y, booth.Size.Y + 80);
        if (isOn)
        {
            booth.Object.Active = true;
            booth.SlideFrom(new(0, above), MoveSeconds).With(Ease.BackOut);
        }
        else booth.Tween(Prop.AnchoredY, home + above, MoveSeconds).With(Ease.BackIn).WhenDone(() =>
        {
            booth.Object.Active = false;
            booth.SetAnchoredPosY(home);
        });
    }

    static void Load(WatchData side, int userId, int hero)
    {
        side.userId = userId;
        side.img_role.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(hero));
    }
}
