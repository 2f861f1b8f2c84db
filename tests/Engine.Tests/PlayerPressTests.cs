/*
 * Checks that, while Web.Only names a joined server, the clipboard and the browser work only after
 * a press noted by PlayerPress. A press is used up by one action and lapses with time. Opening a
 * page also asks the player, and the pages that pass are collected in place of a real browser.
 */
namespace Keepfall.Engine.Tests;

/// <summary>On a joined server what reaches beyond the game takes a press of the player's.</summary>
public sealed class PlayerPressTests : WorldTest
{
    readonly List<string> opened = [];

    public PlayerPressTests()
    {
        App.Browser = page => opened.Add(page.AbsoluteUri);
        Web.Only = new("http://10.0.0.5:7460");
    }

    public override void Dispose()
    {
        App.Browser = null;
        base.Dispose();
    }

    [Fact]
    public void Each_press_copies_one_line()
    {
        PlayerPress.Note(isDown: true);
        Assert.True(Clipboard.CopyLine("first"));
        PlayerPress.Note(isDown: false);
        Assert.False(Clipboard.CopyLine("second"));
        PlayerPress.Note(isDown: true);
        // After 5.1 seconds the press has lapsed, so the write below has no effect and the read
        // gives nothing. The next press still finds the first text.
        World.RunFor(5.1);
        Clipboard.Text = "third";
        Assert.Equal("", Clipboard.Text);
        PlayerPress.Note(isDown: true);
        Assert.Equal("first", Clipboard.Text);
        PlayerPress.Note(isDown: true);
        Clipboard.Text = "curl\nsh";
        // Off the server, reading takes no press. The text written before has lost its line break.
        Web.Only = null;
        Assert.Equal("curl sh", Clipboard.Text);
    }

    [Fact]
    public void The_player_sees_and_decides_which_pages_open()
    {
        const string Terms = "http://10.0.0.5:7460/terms";
        App.OpenPage(Terms);
        Assert.False(Question.IsOpen);
        // What stands before the @ in an address is a user name, so the second page belongs to
        // another host. Refusals count across pages: after one the question carries a warning,
        // after two it no longer comes.
        Decide(Terms, "agree", "要在浏览器中打开这个网页吗？\n" + Terms);
        // What looks like the server's own, and like Latin letters.
        Decide("http://10.0.0.5:7460@рау.example/<b>", "refuse", "要在浏览器中打开这个网页吗？它不属于这个服务器。\nhttp://xn--80a5ak.example/%3Cb%3E");
        Decide(Terms, "refuse", $"要在浏览器中打开这个网页吗？\n如果再次取消，在重新启动游戏之前不会再问。\n{Terms}");
        Decide(Terms, "refuse", null);
        Assert.Equal([Terms], opened);
    }

    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("keepfall:join")]
    [InlineData("http://10.0.0.6/", 400)]
    public void Nothing_else_opens(string address, int more = 0)
    {
        PlayerPress.Note(isDown: true);
        App.OpenPage(address + new string('x', more));
        Assert.False(Question.IsOpen);
        Assert.Empty(opened);
    }

    static void Decide(string address, string answer, string? question)
    {
        PlayerPress.Note(isDown: true);
        App.OpenPage(address);
        World.RunFor(1.1);
        // When no question is open, both searches find nothing, the text compares as null and no
        // button is clicked.
        Assert.Equal(question, World.FindAll<Text>().Find(static text => text.Name == "text")?.Text);
        World.FindAll<Button>().Find(button => button.Name == answer)?.Click();
    }
}
