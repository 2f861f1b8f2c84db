namespace Keepfall.Play.Tests;

/// <summary>Whichever way leads out of the deck and the castle editor, the next run of the game still shows what was changed there.</summary>
public sealed class UnsavedWorkTests : IDisposable
{
    const string Duel = "bob: invite 10001; click InviteWarDialog/acceptBtn; wait GameWidget 60", Again = "restart; bob: restart; home; bob: home";

    const string Raid = "bob: click btn_invite; wait SecondRightDialog; wait 1; click SecondRightDialog/btn_yes; wait DBWidget/btn_zhunbei; click backBT";

    const string RaidRoom = """
        bob: home; skip 16:00; restart; bob: restart; home; bob: home
        call ApplyAddFriend 10002 ""; bob: call AgreeFriend 10001; bob: back
        bob: click playModeBut; bob: click worldBossBut; bob: click btn_creatRoom; bob: click panel_creatRoom/page/btn_creatRoom
        """;

    const string Throne = """
        skip 12:00; skip 24h; restart; home; back; click playModeBut; click duelBut; wait arenaRow[4]; wait 1
        drag zonePanelRect 0,-700; drag zonePanelRect 0,-700; click "登上宝座"; wait arenaNameInput; click selectRoleButton; wait HeroWidget
        """;

    const string Look = """
        home; back
        click skillBut; wait main2/"扇羽箭"; click partTab/switchBut; wait PartWidget; wait 1
        wait 7000@*; absent 7013@*; absent 7002@*
        """;

    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;

    /// <summary>The name, the ways out of the deck and of the editor, and what goes before.</summary>
    public static TheoryData<string, string, string, string> Exits => new()
    {
        { "back", "click backBT", "click backBT; click ZGameDialog/\"保存\"; wait MainWidget", "" },
        { "Esc", "key Escape", "key Escape; wait ZGameDialog; wait 1; key Escape; wait MainWidget", "" },
        { "jump", "click addGemBT; wait ShopWidget", "click pedestalSkinBut; click skip_Get_But; wait ShopWidget", "give points 600; restart; home; back" },
        { "duel with a friend", $"{Duel}; {Again}", Duel, "bob: home" },
        { "raid with a friend", Raid, Raid, RaidRoom },
        { "arena", "", "skip 91s; wait 1; skip 16s; wait GameWidget 60", Throne },
        { "lost line", "logout; home", "logout", "" },
        { "closed window", "", "", "" },
        { "kill", "restart; home", "restart", "" },
    };

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory, MemberData(nameof(Exits))]
    public async Task Changes_outlive(string exit, string fromDeck, string fromEditor, string before)
    {
        // Only a player who lacks a pedestal is offered the way to get it.
        var player = exit == "jump" ? "new" : "veteran";
        // From the throne the tabs of the screens lead on, as there is no home.
        var throne = before == Throne;
        var withFriend = before.Contains("bob: ");
        await Play(player, withFriend, $"""
            home
            {before}
            click {(throne ? "skillTab/switchBut" : "skillBut")}; wait SkillWidget; wait 1
            drag main1 main2; wait main2/"扇羽箭"
            {fromDeck}
            {(throne ? "" : "back")}
            click {(throne ? "partTab/switchBut" : "partBut")}; wait PartWidget; wait 1
            click clearBut; click confirmBut; drag part7000 6_6 0.3; wait 7000@*
            {fromEditor}
            {(withFriend ? "restart; " + Look : "")}
            """);
        if (!withFriend) await Play(player, withFriend, Look);
    }

    /// <param name="withFriend">Bob plays as well, on a server that both have joined. The lines without a name are Ann's.</param>
    async Task Play(string player, bool withFriend, string lines)
    {
        var file = Path.Combine(folder, "lines.play");
        var steps = lines.Split([';', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        await File.WriteAllLinesAsync(file, steps.Select(step => withFriend && !step.StartsWith("bob: ", StringComparison.Ordinal) ? "ann: " + step : step));
        string[] clients = withFriend ? ["--clients", "ann,bob"] : [];
        var (code, output) = await GameProcess.Run("", ["script", file, "--data", folder, "--player", player, "--seed", "1", .. clients]);
        Assert.True(code == 0, output);
    }
}
