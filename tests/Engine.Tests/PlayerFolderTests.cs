
/*
 * Checks how PlayerFolder keeps a player's secrets, settings and logs on disk. Creating one opens
 * the folder and disposing it ends that run, so a second one on the same path acts as the next
 * start of the program. Settings, Secrets, Log and Files are static and follow the folder that is
 * open, which is why a test disposes one before it opens another.
 */
namespace Keepfall.Engine.Tests;

public sealed class PlayerFolderTests : WorldTest
{
    readonly string path = Directory.CreateTempSubdirectory("keepfall").FullName;
    readonly string data = Files.Data;

    public override void Dispose()
    {
        // An opened folder redirects Files.Data, so the value from before the test is put back.
        Files.Data = data;
        Directory.Delete(path, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void A_secret_outlives_the_program_in_a_file_that_only_its_owner_reads()
    {
        using (new PlayerFolder(path)) Secrets.Set("token", "sesame");
        // Once the folder is closed the secret is gone from memory, so the later read must come
        // from the file.
        Assert.Equal("", Secrets.Text("token"));
        var holder = Directory.GetFiles(path, "*", SearchOption.AllDirectories).Single(file => File.ReadAllText(file).Contains("sesame"));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(holder));

        using var next = new PlayerFolder(path);
        Assert.Equal("sesame", Secrets.Text("token"));
        Secrets.DeleteAll();
        Assert.False(File.Exists(holder));
    }

    [Fact]
    public void One_program_has_the_folder_at_a_time_and_logs_there()
    {
        using (new PlayerFolder(path))
        {
            Log.Info("first run");
            Assert.Contains("正在使用", Assert.ThrowsAny<IOException>(() => new PlayerFolder(path)).Message);
            Log.Info("still writing");
        }
        using var next = new PlayerFolder(path);
        // Opening the folder again has moved the earlier log here. Its two lines show that the
        // refused second opening neither wrote to it nor cut it off.
        Assert.Equal(2, File.ReadAllLines(Path.Combine(path, "keepfall.previous.log")).Length);
    }

    [Fact]
    public void A_joined_server_gets_nothing_of_the_player_but_his_devices_settings()
    {
        using (var folder = new PlayerFolder(path))
        {
            Settings.Set("music", 0);
            Settings.Set("device_id", "mine");
            Secrets.Set("token", "sesame");
            folder.Join("stranger,7460", null, ["music", "sound"]);
            // The player's 0 comes along because music is on the list; device_id is not, and the
            // secret stays behind.
            Assert.Equal((0, false, ""), (Settings.Int("music", 1), Settings.Has("device_id"), Secrets.Text("token")));
            Settings.Set("music", 1);
            Settings.Save();
            Assert.Equal((path, Path.Combine(path, "joined", "stranger,7460")), (Files.Home, Files.Data));
        }
        using var next = new PlayerFolder(path);
        Assert.Equal(("sesame", null), (Secrets.Text("token"), Files.Home));
        next.Join("stranger,7460", "unknown,1", ["music"]);
        // The player's own value is 0, so this 1 is what the first visit saved in the server's
        // folder.
        Assert.Equal(1, Settings.Int("music"));
    }

    [Fact]
    public void A_folder_that_takes_no_files_is_named()
    {
        // A file in the place of a directory makes creating the folder fail whatever rights the
        // user has.
        File.WriteAllText(Path.Combine(path, "file"), "");
        var inside = Path.Combine(path, "file", "folder");
        Assert.Contains("无法写入，进度无法保存：\n" + inside, Assert.Throws<IOException>(() => new PlayerFolder(inside)).Message);
    }
}
