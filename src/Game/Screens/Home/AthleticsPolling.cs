using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The board on the home screen that shows the competitions that are open now, one after another. A click jumps there.</summary>
public sealed class AthleticsPolling : Component
{
    const int DuelText = 629, TournamentText = 630;

    public enum AthleticsType
    {
        Duel,
        JBS,
    }

    public SceneObject uiGroup = null!;
    public Label athletics_NameText = null!;
    public UiRect athletics_Trans = null!;
    public Image athletics_Image = null!;

    /// <summary>By <see cref="AthleticsType"/>: its picture and the board's colour.</summary>
    public Sprite[] sprites = [], grounds = [];
    public Image ground = null!;

    Routine? task;
    AthleticsType shown;

    /// <summary>Starts to show what is open; without anything the board stays away.</summary>
    public void Show()
    {
        if (task is not { Running: true }) task = StartRoutine(AthleticsTask());
    }

    public void StopAthletics()
    {
        uiGroup.Active = false;
        task?.Stop();
    }

    public void Click() => Ui.SkipWidget(shown == AthleticsType.Duel ? SystemType.巅峰对决 : SystemType.锦标赛);

    static List<AthleticsType> CheckAthletics() => [.. Enum.GetValues<AthleticsType>().Where(GetAthketicsIsStart)];

    static bool GetAthketicsIsStart(AthleticsType mode) => mode switch
    {
        AthleticsType.Duel => Player.SystemIsUnlock(SystemType.巅峰对决) && GamePara.JudgeDuelTime(),
        _ => Player.SystemIsUnlock(SystemType.锦标赛) && GamePara.CheckJbsActiveOpen() && !GamePara.TodayIsWeekDay(DayOfWeek.Sunday) && GamePara.IsJbsStartTime(),
    };

    IEnumerator AthleticsTask()
    {
        for (var i = 0; CheckAthletics() is [_, ..] open; i++)
        {
            if (i >= open.Count) i = 0;
            PlayAthletics(open[i]);
            yield return new WaitSeconds(Math.Max(1, GamePara.JINGJI_LUNBO_TIME));
        }
        uiGroup.Active = false;
    }

    /// <summary>Turns the board edge-on, changes its face and turns it back.</summary>
    void PlayAthletics(AthleticsType mode)
    {
        if (uiGroup.Active && mode == shown) return;
        athletics_Trans.Tween(Prop.ScaleX, 0, .25f).With(Ease.Linear).WhenDone(() =>
        {
            // Something else has taken its place meanwhile.
            if (task is not { Running: true }) return;
            shown = mode;
            athletics_Image.Sprite = sprites[(int)mode];
            ground.Sprite = grounds[(int)mode];
            athletics_NameText.Text = Language.Get(mode == AthleticsType.Duel ? DuelText : TournamentText);
            uiGroup.Active = true;
            athletics_Trans.Tween(Prop.ScaleX, 1, .75f).With(Ease.Linear);
        });
    }
}
