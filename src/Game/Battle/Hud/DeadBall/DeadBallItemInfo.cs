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
        currentScore = 0;
        foreach (var pip in scoreImgs) pip.Color = pip.Color.WithAlpha(0);
        info.Show(img_head, img_headFrame, text_playerName);
        Close();
    }

    public void GetScoreShow()
    {
        if (currentScore == scoreImgs.Length) return;
        fanfare.Active = true;
        text_getScore.Text = currentScore == scoreImgs.Length - 1 ? "获胜" : "得分";
        foreach (var pip in scoreImgs.AsSpan(0, currentScore)) pip.Color = pip.Color.WithAlpha(1);
        scoreImgs[currentScore++].Tween(Prop.Alpha, 1, .5f).After(.5f);
    }

    public void Close() => fanfare.Active = false;
}
