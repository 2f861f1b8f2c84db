/*
 * Shows a player's goals as a row of pips, with a short fanfare for each new one; Load resets
 * both, and GetScoreShow counts up by one.
 */
namespace Keepfall.Game;

/// <summary>One player's half of the goal board.</summary>
public sealed class DeadBallItemInfo : Component
{
    public Image img_head = null!, img_headFrame = null!;
    public Image[] scoreImgs = [];
    public Label text_playerName = null!, text_getScore = null!;

    /// <summary>Holds the score text and its trumpets.</summary>
    public SceneObject fanfare = null!;

    [RunTime] public int currentScore { get; private set; }

    public void Load(DeadBallInfo info)
    {
        SetScore(0);
        info.Show(img_head, img_headFrame, text_playerName);
        Close();
    }

    public void SetScore(int score)
    {
        currentScore = score;
        foreach (var (i, pip) in scoreImgs.Index()) pip.Color = pip.Color.WithAlpha(i < score ? 1 : 0);
    }

    public void GetScoreShow()
    {
        // With all pips lit there is no next one to index.
        if (currentScore == scoreImgs.Length) return;
        fanfare.Active = true;
        text_getScore.Text = currentScore == scoreImgs.Length - 1 ? "获胜" : "得分";
        // Hides the next pip, so that it fades in from nothing. With three pips and a score of 2,
        // pip 2 fades in and the score becomes 3.
        SetScore(currentScore);
        scoreImgs[currentScore++].Tween(Prop.Alpha, 1, .5f).After(.5f);
    }

    public void Close() => fanfare.Active = false;
}
