/*
 * Checks that control characters in logged or copied text are replaced, and that a failing log
 * listener does not stop the next one.
 */
namespace Keepfall.Engine.Tests;

public sealed class ForeignTextTests : WorldTest
{
    [Fact]
    public void What_others_have_sent_gives_a_terminal_no_commands()
    {
        // Escape, bell and U+009B can begin or end terminal commands. The log replaces them but
        // keeps line breaks and tabs; CopyLine turns even a line break into a space.
        Log.Error("他说\e]52;c;eA==\a\u009b2J\n\t好");
        Assert.Equal(["他说\uFFFD]52;c;eA==\uFFFD\uFFFD2J\n\t好"], Errors);
        Clipboard.CopyLine("群号\nrm -r ~\e");
        Assert.Equal("群号 rm -r ~ ", Clipboard.Text);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_line_from_the_others()
    {
        List<string> heard = [];
        Log.Written += Fail;
        Log.Written += Keep;
        Log.Info("x");
        Log.Written -= Fail;
        Log.Written -= Keep;
        Assert.Equal(["x"], heard);

        static void Fail(string text, string stack, LogKind kind) => throw new IOException("the terminal is gone");
        void Keep(string text, string stack, LogKind kind) => heard.Add(text);
    }
}
