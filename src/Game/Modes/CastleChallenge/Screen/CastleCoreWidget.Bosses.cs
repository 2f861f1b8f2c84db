namespace Keepfall.Game;

/// <summary>The health bars of bosses. They take the timeline's place; a click on them shows it for a while.</summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>Seconds for which the timeline shows over the bars.</summary>
    const float PeekTime = 5;

    int currentBossCount;
    float peekUntil;

    public CastleCoreBossHP bossHPTemplate = null!;
    public CanvasGroup bossHPParentRect = null!;

    /// <summary>Lies over the bars.</summary>
    public Button actionPanelButton = null!;

    /// <summary>The timeline.</summary>
    public CanvasGroup actionPanelCanvasGroup = null!;

    bool currentActionActive => currentBossCount == 0 || Time.Now < peekUntil;

    /// <summary>Puts up a health bar for a boss.</summary>
    public void SetBossUI(NFServant boss)
    {
        currentBossCount++;
        bossHPTemplate.CopyShown(bossHPParentRect.Object).Load(boss);
        boss.OnceDestroyed(() => currentBossCount--);
    }

    void OnClickActionPanel() => peekUntil = Time.Now + PeekTime;

    void ShowBosses()
    {
        var change = Time.Delta / PanelTime;
        actionPanelCanvasGroup.Alpha = Math.Clamp(actionPanelCanvasGroup.Alpha + (currentActionActive ? change : -change), 0, 1);
        bossHPParentRect.Alpha = 1 - actionPanelCanvasGroup.Alpha;
        actionPanelButton.Object.Active = !currentActionActive;
    }
}
