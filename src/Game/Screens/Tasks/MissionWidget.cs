using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The battle pass of the season: its levels with their prizes, and the medals on the way to the next.</summary>
// PENDING(battle pass): its missions, the treasury for medals beyond the last level, and buying levels and the advanced pass.
public sealed class MissionWidget : ZWidget<MissionWidget>
{
    public WarMakeAwardTemp awardTemp = null!;
    public ScrollView levels = null!;
    public Label seasonName = null!, seasonTime = null!, levelText = null!, progressText = null!;
    public Slider progress = null!;
    public SceneObject advancedHint = null!;

    /// <summary>Where medals fly to.</summary>
    public UiRect warMedalIconTrans = null!;

    List<WarMakeAwardTemp> rows = [];
    DateTime seasonEnd;
    int secondsLeft;

    public override void Open()
    {
        base.Open();
        ZSoundTool.PlaySound("Form_Open");
        topUI!.Load(SystemType.战令);
        Show();
        ScrollTo(Player.GetTargetLevelCanGetLastAwardIndex(Player.warMakeLevel, GamePara.GetCurrentWarMakeSeasonNum()));
        // A season may have ended since the login.
        FlushWarData();
    }

    /// <summary>Reloads the pass, and the user record that it may have changed.</summary>
    public void FlushWarData()
    {
        Player.FlushWarMakeData();
        Player.FlushUserInfo();
        Player.FlushWarMakesStatus(() => this.Live()?.Show(), mask: false);
    }

    public void FlushMissionInfosStatus(int level) => rows.Find(row => row.Level == level)?.FlushStatus();

    public override RewardTarget? TargetOf(PrizeType type) => type == PrizeType.war_medal ? new(warMedalIconTrans) : base.TargetOf(type);

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += Ui.BackOrHome;
    }

    protected override void OnFrame()
    {
        var left = GamePara.SecondsUntil(seasonEnd);
        if (left == secondsLeft) return;
        secondsLeft = left;
        seasonTime.Text = $"结束倒计时：{left / 86400:00}天{WTool.GetTime(left % 86400)}";
        // The next season has begun.
        if (left == 0) FlushWarData();
    }

    void Show()
    {
        var season = GamePara.GetWarMakeCurrentSeason();
        seasonName.Text = season.GetVal("name", "");
        // The last second still belongs to the season.
        seasonEnd = season.GetVal<DateTime>("season_end").AddSeconds(1);
        levelText.Text = Player.warMakeLevel.ToString();
        var (medals, needed) = (Player.warMakeProgress, GamePara.missionWarMedalMax);
        if (Player.warMakeLevel >= GamePara.missionWarMedalMaxLevel) medals = needed;
        progress.Value = (float)medals / needed;
        progressText.Text = $"{medals}/{needed}";
        advancedHint.Active = Player.warMakeType == 1;

        List<Hashtable> configs = [.. GamePara.warMakeAwardConfigs.Values.Where(row => row.GetVal("season", 0) == season.GetVal("id", 1))];
        rows = levels.Content.Object.Fill(awardTemp, configs.Count);
        foreach (var (row, config) in rows.Zip(configs)) row.Load(config);
    }

    /// <summary>Brings a level to the middle of the strip.</summary>
    void ScrollTo(int level)
    {
        levels.Content.FlushSize();
        var (strip, view) = (levels.Content.Size.X, levels.Object.Rect.Size.X);
        var middle = (level - .5f) * strip / Math.Max(1, rows.Count);
        Prop.AnchoredX.Set(levels.Content, -Math.Clamp(middle - view / 2, 0, Math.Max(0, strip - view)));
    }
}
