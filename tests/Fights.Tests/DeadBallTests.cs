/*
 * Checks the dead-ball mode: the shared configuration that its search changes, its cap on skill
 * levels and its score board. The first test compares a snapshot of global settings before
 * StartFight with one after each way out of the mode.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class DeadBallTests : FightTest
{
    /// <summary>
    /// The values are boxed as one tuple, so Assert.Equal compares them by value.
    /// </summary>
    static object Config => (GamePara.gameConfig["MapPos0"], GamePara.gameConfig["normalFightTime"], GamePara.CREATE_RUBIES, GamePara.CREATE_DEADBALL);

    [Theory]
    [InlineData("cancelled")]
    [InlineData("left")]
    [InlineData("ended")]
    [InlineData("another fight")]
    public void The_configuration_comes_back(string how)
    {
        var before = Config;
        var logic = new DeadballLogic();
        logic.StartFight();
        // The second start runs on settings already changed by the first, and the values from
        // before both must still come back.
        logic.StartFight();
        Assert.True(GamePara.CREATE_DEADBALL);
        if (how == "cancelled") MatchSuperDialog.OnCancalPipei!();
        else
        {
            LoadingConfig.StopMatch();
            Start(type: how == "another fight" ? GamePara.FIGHT_TYPE_Test : GamePara.FIGHT_TYPE_DEADBALL);
        }
        if (how == "left") Fight.Object.Destroy();
        if (how == "ended") Fight.StandaloneEnd(1);
        Play(.1);
        Assert.Equal(before, Config);
        Assert.NotEqual(GamePara.FIGHT_TYPE_DEADBALL, Player.matchType);
    }

    /// <summary>
    /// Level 12 is lowered to 9, while 5 lies under the cap and stays.
    /// </summary>
    [Theory]
    [InlineData(12, 9)]
    [InlineData(5, 5)]
    public void Skill_levels_are_capped_also_in_a_game_without_a_search(int level, int capped)
    {
        var setup = Duelist.Setup(new(Deck: "0,20010") { CardLevel = level }, new(), GamePara.FIGHT_TYPE_DEADBALL);
        LoadingConfig.StartFight(setup);
        Assert.Equal(capped, setup.userSkills[Duelist.LeftUserId].Single(skill => skill.skillid == 20010).skilllv);
    }

    [Fact]
    public void The_third_goal_wins_and_its_board_stays_its_full_time()
    {
        var board = Assets.Load<Template>("ui", "fight", "dead-ball-tips")!.Create(null).Get<DeadBallTips>()!;
        board.Load(new(null, null, "a"), new(null, null, "b"));
        List<string> said = [];
        for (var goal = 0; goal < 3; goal++)
        {
            board.ShowInfo(selfGetScore: false);
            Play(3);
            Assert.True(board.otherInfo.fanfare.ActiveInScene);
            said.Add(board.otherInfo.text_getScore.Text);
        }
        Assert.Equal(["得分", "得分", "获胜"], said);
        Assert.All(board.otherInfo.scoreImgs, pip => Assert.Equal(1, pip.Color.A));
        Assert.All(board.selfInfo.scoreImgs, pip => Assert.Equal(0, pip.Color.A));
        // The board still shows 3 seconds after the last goal and must be gone after 4.5.
        Play(1.5);
        Assert.False(board.Object.Active);
    }
}
