/*
 * Checks the two small languages a tree evaluates: arithmetic formulas, which read numbers from
 * the tree, and logical expressions, which ask its condition nodes. The evaluating tests build a
 * tree first and then pass it a text, while malformed logical texts must already fail in Parse,
 * with no tree at all. Probe's static sets say which conditions hold and record the order in which
 * they were asked.
 */
namespace Keepfall.Game.Tests;

public class ExpressionTests : BattleTest
{
    /// <summary>
    /// Values are a=2, b=3, c=4 and ab=7; null means the text must be refused. Equal operators
    /// group from the left, so c-b-a is (4-3)-2 = -1. Blanks vanish inside a formula, so "a b+1"
    /// reads ab and gives 7+1 = 8. An unclosed bracket is tolerated, a doubled one is not.
    /// </summary>
    [Theory]
    [InlineData("a+b*c", 14f)]
    [InlineData("a*b+c", 10f)]
    [InlineData("c-b-a", -1f)]
    [InlineData("c/a/b", 4 / 2f / 3)]
    [InlineData("a*(1+b/c)", 3.5f)]
    [InlineData("((a+b))*c", null)]
    [InlineData("(a + b) * c", 20f)]
    [InlineData("a*(b", 6f)]
    [InlineData("a b+1", 8f)]
    [InlineData("-5", -5f)]
    [InlineData("1e-1", .1f)]
    [InlineData("a/0", float.PositiveInfinity)]
    [InlineData("speed*0.5", 1.5f)]
    [InlineData("2*-5", null)]
    [InlineData("a+*b", null)]
    [InlineData("a+", null)]
    [InlineData("a b", null)]
    [InlineData("a b c", null)]
    [InlineData("()", null)]
    [InlineData(" ", null)]
    [InlineData("unknown+1", null)]
    public void Formulas_read_the_values_of_their_tree(string text, float? value)
    {
        var tree = Build("""
            = a NFCL_CustomInt val=2
            = b NFCL_CustomFloat val=3
            = ab NFCL_CustomInt val=7
            """);
        tree.CreateP<float>("c");
        tree.SetP("c", 4f);
        if (value is { } right) Assert.Equal(right, tree.GetExpressionVal(text));
        else Assert.Throws<QelException>(() => tree.GetExpressionVal(text));
    }

    [Fact]
    public void Trees_share_what_was_read_of_a_text_but_not_the_values()
    {
        var (one, two) = (Build("= a NFCL_CustomInt val=1"), Build("= a NFCL_CustomInt val=2"));
        Assert.Equal((2, 4), (one.GetExpressionVal("a*2"), two.GetExpressionVal("a*2")));
        one.SetP("a", 5f);
        Assert.Equal((10, 4), (one.GetExpressionVal("a*2"), two.GetExpressionVal("a*2")));
        // Each name is listed once, in order of first appearance, although b occurs twice.
        Assert.Equal(["b", "a", "c"], new NFExpressionItem("b*a+b-c", _ => () => 0).needPropertys);
    }

    /// <summary>
    /// There is no precedence: a|b&amp;c runs left to right, so a true a skips b but still asks c.
    /// Bracketed groups are asked before the rest and the last group first, hence "c d a b".
    /// </summary>
    [Theory]
    // Text, what holds, result, what is asked.
    [InlineData("a|b&c", "a", false, "a c")]
    [InlineData("a&!b", "", true, "a")]
    [InlineData("a&(!b)", "", false, "b a")]
    [InlineData("<TRUE>", "", true, "")]
    [InlineData("<FALSE>&a", "a", false, "")]
    [InlineData("a|<TRUE>", "", true, "a")]
    [InlineData("a&b&c", "b c", false, "a")]
    [InlineData("(a&b)|(c&d)", "a b c d", true, "c d a b")]
    [InlineData("a&(b|c)", "b", false, "b a")]
    [InlineData("a | a", "", false, "a a")]
    [InlineData("! a & b", "b", true, "a b")]
    [InlineData("a|missing", "a", true, "a")]
    public void Logical_expressions_ask_only_what_counts(string text, string holds, bool result, string asked)
    {
        var tree = Build("""
            ? a Probe
            ? b Probe
            ? c Probe
            ? d Probe
            """);
        Probe.True.UnionWith(holds.Split(' '));
        // The second pass must ask the same nodes again, so no answer may be remembered between
        // evaluations.
        for (var i = 0; i < 2; i++)
        {
            Probe.Asked.Clear();
            Assert.Equal(result, tree.GetLogicalExpreVal(text));
            Assert.Equal(asked, string.Join(' ', Probe.Asked));
        }
    }

    [Theory]
    [InlineData("a&")]
    [InlineData("!")]
    [InlineData("(a")]
    [InlineData("a&(b")]
    [InlineData("a b")]
    [InlineData("()")]
    [InlineData("  ")]
    [InlineData("a)")]
    [InlineData("")]
    public void Malformed_logical_expressions_are_refused_at_once(string text) =>
        Assert.StartsWith("错误的表达式:", Assert.Throws<QelException>(() => NFLogicalExpreItem.Parse(text)).Message);
}
