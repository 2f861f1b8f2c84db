/*
 * Fills a dialog from one challenge level: story, hero picture, prizes and numbered tasks. Load
 * stores the level that the start button reads, so it must run before a click on that button. The
 * click hands the fight to LoadingConfig and leaves a callback in MainUIManager.openWidget, which
 * refreshes the challenges and then goes to their screen.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What to know and to do in a level of the hero challenge. Starts its fight.</summary>
public sealed class ChallengeDialog : OnceDialog
{
    /// <summary>How the rows part their lines: a backslash and an n.</summary>
    const string LineEnd = @"\n";

    const string Indent = "     ";

    public CLItem taskItem = null!;
    public AwardTemp item = null!;
    public Label text_title = null!, text_description = null!;
    public Button btn_close = null!, btn_startChallenge = null!;
    public Image img_roleShow = null!;
    public SceneObject group = null!, taskGroup = null!;

    ChallengeLevelData level = null!;

    public void Load(ChallengeLevelData data)
    {
        level = data;
        var row = data.clientLevelData;
        text_title.Text = row.GetVal("story", "");
        text_description.Text = Indent + row.GetVal("story2", "");
        img_roleShow.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.guanqia, $"{ChallengeLevelData.HeroOf(row)}_2");
        foreach (var (tile, prize) in group.Fill(item, data.Prizes()))
        {
            tile.Load(prize, showCount: true);
            tile.AlreadyGet(data.IsPassed);
        }
        var tasks = row.GetVal("quest", "").Split(LineEnd, StringSplitOptions.RemoveEmptyEntries);
        // Empty parts are dropped before the numbering, so they leave no gap; index 0 is shown as
        // 1.
        foreach (var (index, (line, task)) in taskGroup.Fill(taskItem, tasks).Index())
        {
            line.text_number.Text = $"{index + 1}";
            line.Load(task);
        }
        // StopGlitter is called right here; what it returns is run on closing.
        OnClose += CastleChallengeTopUI.StopGlitter();
        FadeIn();
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_close.Clicked += Close;
        btn_startChallenge.Clicked += ClickStartChallenge;
    }

    void ClickStartChallenge()
    {
        // The level's own id starts the fight, while the id of the hero's challenge chooses what
        // is selected on return.
        var (id, challenge) = (level.clientLevelData.GetVal("id", 0), level.hero.levelId);
        Player.challengeID = id;
        LoadingConfig.NoviceTrainingSession(ChallengeLevelData.HeroOf(level.clientLevelData), id);
        MainUIManager.openWidget = () =>
        {
            ChallengeWidget.SELECT_LEVEL = challenge;
            Player.FlushAllChallenges(static () => Ui.SkipWidget(SystemType.英雄挑战));
        };
    }
}
