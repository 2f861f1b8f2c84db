/*
 * Runs the program on scripts against a temporary folder and checks what the player is shown. One
 * test damages the files between two runs; the other lets several runs meet one running server.
 */
namespace Keepfall.Play.Tests;

/// <summary>The whole program and its folder.</summary>
public sealed class SaveTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task After_damage_to_every_file_the_player_reads_what_happened_and_is_still_the_same()
    {
        const string SamePlayer = "home\nexpect \"玩家10001\"";
        await Play(SamePlayer, "--data", folder);
        // The first run has made these files. Now the settings are broken JSON, the player's key
        // is gone and the database is set to 5000 bytes, yet the same player must come back.
        File.WriteAllText(Path.Combine(folder, "settings.json"), "{ half");
        foreach (var key in Directory.GetFiles(folder, "player.key*")) File.Delete(key);
        using (var save = File.OpenWrite(Path.Combine(folder, "servers", "save.db"))) save.SetLength(5000);

        await Play($"""
            wait "设置文件已损坏*"
            click "确认"
            wait "存档已损坏*已恢复*"
            click "确认"
            {SamePlayer}
            """, "--data", folder);
    }

    [Fact]
    public async Task Players_join_a_server_by_its_address_alone_but_cannot_share_its_folder()
    {
        using var server = GameProcess.Serve(folder, out var address);
        try
        {
            // Neither run names a folder, and the server takes each for a new player, hence 10001
            // and then 10002.
            await Play("home\nexpect \"玩家10001\"", "--server", address);
            await Play("home\nexpect \"玩家10002\"", "--server", address);
            // The server still holds the folder, so this run must end with code 1 and say that it
            // is in use.
            var (code, output) = await GameProcess.Run("home", "script", "-", "--data", folder);
            Assert.Equal((1, true), (code, output.Contains("正在使用")));
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }

    static async Task Play(string script, params string[] options)
    {
        var (code, output) = await GameProcess.Run(script, ["script", "-", .. options]);
        Assert.True(code == 0, output);
    }
}
