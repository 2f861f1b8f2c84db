/*
 * Plays a timed show for one castle level and closes in two stages. Load starts the slides and,
 * for a level-up, the counting rows, and collects their tweens in one list. Close looks at that
 * list: while any tween is active it completes them all, otherwise it fades the panel out and
 * raises closeEvent.
 */
namespace Keepfall.Game;

/// <summary>A castle level: the castle slides in, and after a level-up its values count up. The first click skips the show, the next closes.</summary>
public sealed class CastleLvUpPanel : QelSingleton<CastleLvUpPanel>
{
    const float SlideTime = .3f, RowGap = .1f, RollDelay = .6f;

    readonly List<Tween> show = [];
    bool closing;

    public Button closeBT = null!;
    public CanvasGroup bgGroup = null!;
    public CastlePicture castleIcon = null!;
    public Label nameText = null!;
    public UiRect medal = null!;
    public SceneObject lvUpTip = null!;
    public Particles castleShow = null!, castleLoop = null!;
    public CastleStatRow blood = null!, attack = null!, cost = null!;

    public event QelEvent? closeEvent;

    public void Load(int targetLevel, CastleLvUpType type)
    {
        var isLvUp = type == CastleLvUpType.LvUp;
        lvUpTip.Active = isLvUp;
        nameText.Text = $"{targetLevel}";
        // Without an open castle screen that has a grid, the picture is left as it is.
        if (CastleWidget.instance is { Grid: { } grid } screen) castleIcon.Show(grid.Layout, targetLevel, screen.PedestalSkin);
        bgGroup.FadeIn();
        ZSoundTool.PlaySound("Effect_lvunlock");
        SlideIn(castleIcon, 0, -1000).WhenDone(castleShow.Play);
        castleLoop.Play();
        SlideIn(medal, SlideTime, 1000).WhenStarted(PlayWhoosh);
        (CastleStatRow Row, Func<int, int> ValueAt)[] rows = [(blood, CastleTables.Health), (attack, CastleTables.Attack), (cost, CastleTables.ShownLimit)];
        foreach (var (index, (row, valueAt)) in rows.Index())
        {
            // The rows start at .5, .6 and .7 seconds, after the medal has set off at .3; each
            // count begins .6 later.
            var start = SlideTime + (index + 2) * RowGap;
            SlideIn(row, start, 1000).WhenStarted(PlayWhoosh);
            // Counts from the level before, so a level-up needs values for targetLevel - 1.
            if (isLvUp) show.Add(row.Roll(valueAt(targetLevel - 1), valueAt(targetLevel), start + RollDelay));
            else row.Show(valueAt(targetLevel), null);
        }
    }

    public void Close()
    {
        // Clicks during the fade must not raise closeEvent again.
        if (closing) return;
        if (show.Exists(static tween => tween.Active))
        {
            show.ForEach(static tween => tween.Stop(complete: true));
            // Comes after the tweens, so that a burst begun by the castle's arrival is cleared as
            // well.
            castleShow.Stop(clear: true);
            return;
        }
        closing = true;
        ZSoundTool.PlaySound("Panel_Close");
        bgGroup.FadeOut().WhenDone(Object.Destroy);
        closeEvent?.Invoke();
    }

    protected override void OnWake()
    {
        base.OnWake();
        closeBT.Clicked += Close;
    }

    static void PlayWhoosh() => ZSoundTool.PlaySound("Effect_Wordfly新");

    /// <summary>
    /// The item's place in the layout is its goal. It is shifted aside at once, so it waits out
    /// there during the delay; a negative offset comes from the left.
    /// </summary>
    Tween SlideIn(Component item, float delay, float from)
    {
        var rect = item.Object.Rect;
        var rest = rect.AnchoredPosition.X;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = rest + from };
        show.Add(rect.Tween(Prop.AnchoredX, rest, SlideTime).With(Ease.CircOut).After(delay));
        return show[^1];
    }
}
