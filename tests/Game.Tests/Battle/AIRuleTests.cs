/*
 * Checks the computer player's arithmetic on plain numbers: weighing answers, lines against boxes,
 * curves of throws, and ways between platforms. No fight is started, so the tests share nothing
 * but Hero, the jumping powers used by the two tests of ways. Parse turns short texts into the
 * platforms for these.
 */
using System.Numerics;
using static Keepfall.Game.WeightType;

namespace Keepfall.Game.Tests;

/// <summary>The computer player's rules that need no fight.</summary>
public class AIRuleTests
{
    /// <summary>
    /// By the usual formula he rises 19 * 19 / (2 * 50) = 3.61 at most, which is why a platform 4
    /// higher is out of reach below and one 3 higher isn't.
    /// </summary>
    static readonly Mobility Hero = new(JumpSpeed: 19, JumpMoveSpeed: 3.6f, Gravity: 50);

    [Fact]
    public void An_answer_loses_weight_while_it_is_repeated_and_goes_last()
    {
        var answers = new WeightController([]).GetWeightCollection(AISkillTool.DAMAGE, AISkillTool.SINGLE)!;
        answers.Sort(answers.GetWeightByType(Dodge)!);
        answers.Sort(answers.GetWeightByType(Dodge)!);
        // Choosing Dodge twice halves its factor twice, 1 to .5 to .25, and puts it last.
        Assert.Equal([(Defend, 1), (Attack, 1), (Dodge, .25f)], answers.weights.Select(answer => (answer.Type, answer.Factor)));
        answers.Sort(answers.GetWeightByType(Defend)!);
        // Another choice resets Dodge to 1, while Defend is halved and takes the last place.
        Assert.Equal([(Dodge, 1), (Attack, 1), (Defend, .5f)], answers.weights.Select(answer => (answer.Type, answer.Factor)));
    }

    [Theory]
    [InlineData(-1, 1, 3, 1, true, true)]
    [InlineData(-2, 1, -1, 1, false, true)]
    [InlineData(-1, 1, -2, 1, false, false)]
    [InlineData(-1, 1, 0, 1, true, true)]
    [InlineData(-1, 3, 3, 2.1f, false, false)]
    public void Lines_and_rays_touch_a_box(float x0, float y0, float x1, float y1, bool line, bool ray)
    {
        var (from, to, box) = (new Vector2(x0, y0), new Vector2(x1, y1), new Area(0, 0, 2, 2));
        // The ray starts like the line but doesn't stop at its end: from -2 to -1 the line falls
        // short of the box and the ray goes on into it. Touching the edge at x = 0 counts.
        Assert.Equal((line, ray), (NFAITool.IsLineInRect(from, to, box), NFAITool.IsRayInRect(from, to - from, box)));
    }

    [Fact]
    public void A_throw_and_three_of_its_points_give_the_same_curve()
    {
        var thrown = AIParabola.GetEquationBySpeedAndGravity(new(-4, 6), 2, new(10, 1));
        // From (10, 1) with speed (-4, 6), x = 2 is reached after 2 seconds, at 1 + 6 * 2 - 2 * 2
        // * 2 / 2 = 9. After 6 seconds the throw is at (-14, 1), the other point used below.
        Assert.Equal(9, AIParabola.GetParabolaY(2, thrown), .001f);
        var fitted = AIParabola.GetEquationByThreePoints(new(2, 9), new(-14, 1), new(10, 1))!.Value;
        Assert.Equal(AIParabola.GetParabolaY(-5, thrown), AIParabola.GetParabolaY(-5, fitted), .001f);
        // Two points share x = 2, and no curve of this kind passes through both, so the answer is
        // null.
        Assert.Null(AIParabola.GetEquationByThreePoints(new(2, 9), new(2, 1), new(10, 1)));
    }

    /// <param name="platforms">Each "left,right,top". The way leads from the first to the second.</param>
    [Theory]
    [InlineData("0,10,0 4,6,2", "JumpLeft JumpRight Jump")]
    [InlineData("0,10,0 4,6,4", "")]
    [InlineData("0,10,0 4,6,2 3,5,3 5,7,2.6", "")]
    [InlineData("0,10,0 4,6,2 3,5.5,3", "JumpLeft JumpRight Jump")]
    [InlineData("4,6,2 0,10,0", "MoveLeft MoveRight")]
    [InlineData("4,6,2 0,10,0 1,4,1", "MoveRight")]
    [InlineData("4,6,2 7.5,10,0", "JumpRight")]
    [InlineData("4,6,2 12,14,0", "")]
    public void A_way_needs_reach_and_room_to_land(string platforms, string ways)
    {
        var plans = Parse(platforms);
        // The whole list goes in too, since further platforms can block a way or the landing. No
        // way at all gives null, which becomes the empty text.
        Assert.Equal(ways, string.Join(' ', FindWayRelationStruct.Between(plans[0], plans[1], Hero, plans)?.CanPathWays ?? []));
    }

    [Fact]
    public void A_path_takes_the_fewest_steps_and_at_most_four()
    {
        var stairs = Parse("0,2,0 2,4,1 3,5,3 5,7,6 7,9,9 9,11,12 11,13,15");
        // The platform at 1 is skipped because 3 can be reached in one jump from 0. That makes
        // four steps to 12; going on to 15 would take a fifth, so the next search finds nothing.
        Assert.Equal([0, 3, 6, 9, 12], FindWayPathStruct.SearchPath(new(1, 0), new(10, 12), stairs, Hero)!.findWayPlanStructs.Select(plan => plan.PlanTop));
        Assert.Null(FindWayPathStruct.SearchPath(new(1, 0), new(12, 15), stairs, Hero));
    }

    /// <summary>
    /// The given height is the top, so the box starts .25 lower and is .25 thick: "4,6,2" becomes x
    /// 4, y 1.75, width 2.
    /// </summary>
    static FindWayPlanStruct[] Parse(string platforms) =>
        [.. platforms.Split(' ').Select(text => ZMethodTool.Split(text, ',', 0f))
            .Select(n => new FindWayPlanStruct(new(n[0], n[2] - .25f, n[1] - n[0], .25f)))];
}
