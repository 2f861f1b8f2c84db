/*
 * Runs a whole game and times how long its screens take to open again. Measure enters home, then
 * takes each entry of Screens through repeated openings, and SlowestFrameOf times the frames after
 * each one. Between openings the game goes back to the main screen. The result is the worst
 * screen's time as a share of one frame, so 1 means that a frame was used up exactly.
 */
using System.Diagnostics;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// Opens screens that were open before, as a veteran with the real servers. The figure is the slowest frame of any opening, up to its quads,
/// against the time that one frame has. It runs the whole game, which a process can do only once.
/// </summary>
sealed class SecondOpening : IFigure, IPictureOutput
{
    const int Repeats = 7, FramesWatched = 5;
    const int Archer = 100005, ExplodingArrow = 20012, Catapult = 7008;

    /// <summary>
    /// The actions look up Ui only when they are called, so this table can be built before the game
    /// has a ZUITool.
    /// </summary>
    public static readonly (string Name, Action Open)[] Screens =
    [
        ("heroes", static () => Ui.SkipWidget(SystemType.英雄)),
        ("deck", static () => Ui.SkipWidget(SystemType.技能)),
        ("hero-level-up", static () => Ui.Open<HeroLvUpPanel>()!.Open(Archer, 8)),
        ("skill-info", static () => Ui.OpenSkillInfoDialog(ExplodingArrow, isOtherView: false, CardInfoToolType.Skill)),
        ("part-info", static () => Ui.OpenSkillInfoDialog(Catapult, isOtherView: false, CardInfoToolType.Castle)),
        ("skill-level-up", static () => Ui.Open<SkillLvUpPanel>()!.Open(CardState.OfSkill(ExplodingArrow))),
        ("share", static () => Ui.OpenSharePanel(ShareType.个人详情分享, isCheckTime: false)),
        ("synthesis", static () => Ui.SkipWidget(SystemType.合成)),
        ("shop-deals", static () => Ui.SkipWidget(SystemType.每日特惠)),
        ("shop-packs", static () => Ui.SkipWidget(SystemType.优惠礼包)),
        ("shop-chests", static () => Ui.SkipWidget(SystemType.道具宝箱)),
        ("shop-gems", static () => Ui.SkipWidget(SystemType.购买资源, "2")),
        ("shop-fund", static () => Ui.SkipWidget(SystemType.成长基金)),
        ("shop-top-up", static () => Ui.SkipWidget(SystemType.累充礼包)),
        ("shop-privileges", static () => Ui.SkipWidget(SystemType.尊享权益)),
        ("draws", static () => Ui.SkipWidget(SystemType.寻宝)),
        ("battle-pass", static () => Ui.SkipWidget(SystemType.战令)),
        ("turntable", static () => Ui.Open<TurntablePanel>()!.Open()),
        ("special-offers", static () => Ui.Open<SpecialOffersDialog>()!.Open()),
        ("chest-dialog", static () => Ui.PVPBoxDialogOpen(new() { ["boxid"] = 39 })),
        ("exploration", static () => Ui.SkipWidget(SystemType.关卡)),
        ("islands", static () => Ui.SkipWidget(SystemType.关卡, $"{(int)PveGoal.Levels}")),
        ("star-prizes", static () => Ui.ShowDialog(nameof(NewPveStarPrizeDialog))),
        ("chest-opening", static () => Ui.OpenBox([new(1000100, 500)], 0, 39, null)),
    ];

    static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 60.0);

    public double Limit => 1;

    static ZUITool Ui => ZUITool.instance!;

    public double Measure()
    {
        var slowest = 0.0;
        var code = GameHost.Run(new GameOptions { Player = PlayerKind.Veteran, Seed = 1 }, async game =>
        {
            await game.EnterHome();
            foreach (var (name, open) in Screens)
            {
                // The first opening isn't counted. Of the others the quickest is the one that the machine disturbed least.
                var best = TimeSpan.MaxValue;
                // Eight openings with Repeats at 7: number 0 only warms up, and numbers 1 to 7
                // count.
                for (var i = 0; i <= Repeats; i++)
                {
                    var taken = await SlowestFrameOf(game, open);
                    if (i > 0 && taken < best) best = taken;
                    // Each opening has to start from the main screen, or the next one would find
                    // the widget still there and measure less than an opening.
                    Ui.ClearSCanvas();
                    Ui.SkipWidget(SystemType.主界面);
                    await game.Wait(1);
                }
                // A best time of 25 ms gives 25 / 16.67, printed as 1.50.
                Console.Error.WriteLine($"  {name} {best / frame:0.00}");
                slowest = Math.Max(slowest, best / frame);
            }
        });
        // A run that ended with an error may have skipped screens, so its partial maximum isn't
        // given as a figure.
        return code == 0 ? slowest : double.NaN;
    }

    void IPictureOutput.Draw(Camera camera, QuadBuffer quads) { }

    async Task<TimeSpan> SlowestFrameOf(GameHost game, Action open)
    {
        var (output, slowest) = (Pictures.Output, TimeSpan.Zero);
        // Only the watched frames go to the empty Draw; afterwards the former output gets its
        // pictures again.
        Pictures.Output = this;
        var watch = Stopwatch.StartNew();
        open();
        for (var i = 0; i < FramesWatched; i++)
        {
            await game.Frame;
            // The first reading covers the open action together with the wait for the next frame.
            // Later ones cover a frame each, as the watch restarts.
            if (watch.Elapsed > slowest) slowest = watch.Elapsed;
            watch.Restart();
        }
        Pictures.Output = output;
        return slowest;
    }
}
