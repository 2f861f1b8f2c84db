namespace Keepfall.Game.Tests;

public sealed class DownLoadTests : LaunchTest
{
    const string Date = "Fri, 18 Dec 2026 08:00:00 GMT", OtherDate = "Sat, 19 Dec 2026 08:00:00 GMT";
    static readonly string Ticks = new DateTime(2026, 12, 18, 8, 0, 0).Ticks.ToString();

    string Target => Path.Combine(Folder, "bundles", "ui");

    /// <summary>What there was of the download, the server's answers, which first bytes were asked for in turn, and what lies there in the end.</summary>
    public static TheoryData<string, string[], string, string> Courses => new()
    {
        { "", [Answer("200 OK", "abcdef")], "0", "abcdef" },
        { "abc", ["HTTP/1.1 304 Not Modified\r\n\r\n", Answer("206 Partial Content", "def")], "3 3", "abcdef" },
        { "abc", [Answer("206 Partial Content", "def")], "3", "abcdef" },
        { "abc", [Answer("206 Partial Content", "456", OtherDate), Answer("206 Partial Content", "123456", OtherDate)], "3 0", "123456" },
        { "abc", [Answer("200 OK", "123456", OtherDate)], "3", "123456" },
        { "abcdef", [Answer("416 Range Not Satisfiable", ""), Answer("200 OK", "abcdef")], "6 0", "abcdef" },
    };

    [Theory]
    [MemberData(nameof(Courses))]
    public void A_download_goes_on_where_it_stopped_unless_the_file_is_another_by_now(string before, string[] answers, string from, string after)
    {
        using var server = new ScriptedWeb(answers);
        Interrupted(before);
        Assert.Null(Load(server.Address));
        Assert.Equal(after, File.ReadAllText(Target));
        Assert.False(File.Exists(Target + ".download"));
        Assert.Equal(from, string.Join(' ', server.Requests.Select(head => head.Split("bytes=")[1].Split('-')[0])));
    }

    [Fact]
    public void What_came_before_the_line_broke_is_kept()
    {
        using var server = new ScriptedWeb($"HTTP/1.1 200 OK\r\nLast-Modified: {Date}\r\nContent-Length: 6\r\n\r\nabc",
            "HTTP/1.1 304 Not Modified\r\n\r\n", Answer("206 Partial Content", "def"));
        Assert.Equal("网络连接中断", Load(server.Address));
        Assert.Equal("abc", File.ReadAllText(Target + ".download"));
        Assert.Null(Load(server.Address));
        Assert.Equal("abcdef", File.ReadAllText(Target));
    }

    [Theory]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n", "网络错误:NotFound")]
    [InlineData("nonsense\r\n\r\n", "无法连接服务器")]
    [InlineData("damage", "文件校验失败")]
    [InlineData("full disk", "存储空间不足")]
    public void A_download_that_fails_says_why_and_leaves_the_old_file(string answer, string message)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Target)!);
        File.WriteAllText(Target, "old");
        if (answer == "full disk") File.CreateSymbolicLink(Target + ".download", "/dev/full");
        using var server = new ScriptedWeb(answer switch
        {
            "damage" => Answer("200 OK", "abcdex", hash: "6AtQFwmJUPxYqtg8jBSXjg=="),
            "full disk" => Answer("200 OK", "abcdef"),
            _ => answer,
        });
        Assert.Equal(message, Load(server.Address));
        Assert.Equal("old", File.ReadAllText(Target));
    }

    [Fact]
    public void An_aborted_download_leaves_its_file_to_the_next_one()
    {
        using var server = new ScriptedWeb(Answer("200 OK", "abcdef"));
        var load = DownLoad.StartLoad(server.Address + "ui", Target, Launcher, 0);
        while (!load.isDone && new FileInfo(Target + ".download") is not { Exists: true, Length: 6 })
        {
            World.RunFrame(.02);
            SpinWait.SpinUntil(static () => !Background.IsBusy);
        }
        DownLoad.Abort();
        Until(() => load.isDone, "the download");
        Assert.Equal("网络连接中断", load.msg);
        Assert.Equal("abcdef", File.ReadAllText(Target + ".download"));
    }

    static string Answer(string status, string body, string date = Date, string hash = "") =>
        $"HTTP/1.1 {status}\r\nLast-Modified: {date}\r\nContent-Length: {body.Length}\r\n{(hash.Length > 0 ? $"Content-MD5: {hash}\r\n" : "")}\r\n{body}";

    void Interrupted(string part)
    {
        if (part.Length == 0) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Target)!);
        File.WriteAllText(Target + ".download", part);
        Settings.Set(Target, Ticks);
    }

    string? Load(string address)
    {
        var load = DownLoad.StartLoad(address + "ui", Target, Launcher, 0);
        Until(() => load.isDone, "the download");
        Assert.Equal(1, load.progress);
        return load.msg;
    }
}
