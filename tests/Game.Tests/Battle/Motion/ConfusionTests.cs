/*
 * Checks that NFA_Stupid moves a steered hero but not the foe, and that its tree goes on in both
 * cases once its time is over.
 */
namespace Keepfall.Game.Tests;

public class ConfusionTests : CastTest
{
    [Theory]
    [InlineData("hero", "0 -1")]
    [InlineData("foe", "")]
    public void Only_a_hero_that_this_client_steers_wanders_and_toward_the_middle_first(string name, string firstMoves)
    {
        NFFightSync.current!.startCountdown = 5;
        Fight.teamL.down = Platform(Fight.teamL, new(-9, -2, 10, 1));
        var hero = (NFRole)Named(name);
        List<int> moves = [];
        hero.OnMove += moves.Add;
        var tree = Build("1 NFA_Stupid opUnit=who time=2\n2 Stay\n-1>1\n1>2");
        tree.blackboard["who"] = hero.GetInfo();
        tree.MyStart();
        // 45 steps are 1.8 s, just short of the node's 2 s.
        Step(45);
        Assert.Equal((1, firstMoves), (tree.currentAction!.id, string.Join(' ', moves.Distinct().Take(2))));
        Step(170);
        Assert.Equal(2, tree.currentAction!.id);
    }
}
