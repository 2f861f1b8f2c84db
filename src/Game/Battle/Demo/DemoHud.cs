/*
 * Shows the time left and counts hits on the enemy's hero for as long as they follow each other
 * closely. OnFrame drives both clocks: the fight's time comes from QelFixedUpdateManager, the
 * combo's from the frames since the last hit. Count hears of hits through Fighter.Hit, and
 * BeginAgain restarts the fight's clock and builds both castles.
 */
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows the fight's time and the hits in a row. When time is up, all begins again.</summary>
public sealed class DemoHud : Component
{
    const int FightTime = 180;
    const float ComboTime = 2.5f;

    int combo;
    float sinceHit;

    public DemoFighter Fighter { get; set; } = null!;

    public GWTopTimeController TopTimeController { get; set; } = null!;

    public UiRect ImgLeftComboBg { get; set; } = null!;

    public Text TextLeftComboNumber { get; set; } = null!;

    public Button ExitBtn { get; set; } = null!;

    // Who fights: names and titles.
    public Text LeftText { get; set; } = null!;
    public Text LeftTitle { get; set; } = null!;
    public Text RightText { get; set; } = null!;
    public Text RightTitle { get; set; } = null!;

    protected override void OnStart()
    {
        var player = ZUserData.instance!.GetUser();
        (LeftText.Text, LeftTitle.Text) = (player.GetVal("name", ""), GamePara.GetTitle(player.GetVal("title", 0)));
        (RightText.Text, RightTitle.Text) = (GamePara.npcNameConf[Rng.Range(0, GamePara.npcNameConf.Count)].GetVal("name", ""), GamePara.GetTitle(0));
        ExitBtn.Clicked += static () => ZUITool.instance?.DialogOpen("确定要离开战斗吗？", static () => Scenes.Load("mainScene"), cancelBtn: true, affirmText: "离开");
        // Scaled to nothing until the first hit lets it grow.
        ImgLeftComboBg.LocalScale = default;
        Fighter.Hit += Count;
    }

    protected override void OnFrame()
    {
        // Rounded up, so the last .3 seconds still show 1, and 0 comes only with the end.
        TopTimeController.ShowTime((int)MathF.Ceiling(FightTime - QelFixedUpdateManager.time));
        if (QelFixedUpdateManager.time >= FightTime) BeginAgain();
        // The time since a hit grows only while a combo runs, because the first test cuts off the
        // second.
        if (combo > 0 && (sinceHit += Time.Delta) > ComboTime) EndCombo();
    }

    void BeginAgain()
    {
        // The clock must begin from zero here, or the next frame would find the time up again.
        QelFixedUpdateManager.current!.MyStop();
        QelFixedUpdateManager.current.MyStart();
        Fighter.Castle.Build();
        Fighter.Enemy.Castle.Build();
    }

    /// <summary>Stones don't count: a single blast hits a dozen.</summary>
    void Count(NFHarmableUnit unit, float harm)
    {
        if (unit != Fighter.Enemy.Hero.Role) return;
        sinceHit = 0;
        // Only the first hit opens the panel; later ones just change the number.
        if (++combo == 1) ImgLeftComboBg.Tween(Prop.Scale, Vector3.One, .3f).With(Ease.BackOut);
        TextLeftComboNumber.Text = combo.ToString("00", CultureInfo.InvariantCulture);
        // Ends the last punch first, so that quick hits don't add up to a number that stays too
        // large.
        TextLeftComboNumber.Transform.StopTweens(complete: true);
        TextLeftComboNumber.Transform.Punch(Prop.Scale, new Vector3(.35f, .35f, 0), .3f, 2);
    }

    void EndCombo()
    {
        // Set at once, so that OnFrame doesn't end it twice and the next hit opens the panel
        // again.
        combo = 0;
        ImgLeftComboBg.Tween(Prop.Scale, Vector3.Zero, .2f).With(Ease.BackIn);
    }
}
