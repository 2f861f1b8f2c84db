/*
 * Follows configuration files from a local content server through ConfigFile.LoadConfigs into the
 * static GamePara store. Each test gets a temporary folder that holds both the published files and
 * the player's data. The constructor publishes a newer version whose coins have another name, so
 * Name tells whether the program's own files or the downloaded ones were loaded. Load waits for
 * the callback; a test loads the main file first and the parameters after it.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ConfigFileTests : WorldTest
{
    const string Newer = "1.0.9";
    const int Coins = 1000100;

    /// <summary>The main file by the name that coins have in it.</summary>
    static readonly Dictionary<string, byte[]> renamed = [];

    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    /// <summary>
    /// Field initializers run before the constructor's body, so this keeps the old path for Dispose
    /// to put back.
    /// </summary>
    readonly string userData = Files.Data;
    readonly LocalPeers peers;

    public ConfigFileTests()
    {
        GameTables.Open();
        Files.Data = Path.Combine(folder, "data");
        peers = new LocalPeers(new LocalPeersOptions(folder, "key", Path.Combine(folder, "published")));
        OVD_DateBase.CDN_PATH = peers.ContentAddress;
        var launcher = new SceneObject("launcher");
        launcher.Add<VLaunch>();
        launcher.Add<OVD_DateBase>();
        Publish(Newer, "新金币");
    }

    public override void Dispose()
    {
        // The path is static and must be put back for other tests. The server stops before its
        // folder is deleted.
        Files.Data = userData;
        peers.Dispose();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void The_programs_own_files_need_nothing_else()
    {
        // Nothing is expected to answer at this address, so a load that needed the network would
        // fail.
        OVD_DateBase.CDN_PATH = "http://localhost:1/";
        Assert.Equal(0, Load(Device.Version, updated: false));
        Assert.Equal("金币", Name());
        Assert.Equal(0, Load(Device.Version, updated: false, isPara: true));
        Assert.Equal("20", GamePara.gameConfig["maxSkillLv"]);
        Assert.Equal("普攻", ConfigFile.GetTree("10201").name);
        // Both clients number a unit's trees by their order in the file.
        Assert.Equal(["结阵", "放箭", "随主人", "存活", "结束"], ConfigFile.GetExt("Range_32080").actiontrees!.Keys);
        // Loading the program's own files must not write anything to the player's data.
        Assert.False(Directory.Exists(Files.Data));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_newer_version_is_downloaded_once()
    {
        Assert.Equal(0, Load(Newer));
        Assert.Equal(0, Load(Newer, isPara: true));
        Assert.Equal("新金币", Name());
        // The versions are noted only after both files are in place; a failed download leaves them
        // empty.
        Assert.Equal((Newer, Newer, Newer), (Settings.Text("para_version1"), Settings.Text("para_version2"), Settings.Text("para_version3")));

        // With the store emptied and the server out of reach, the new name can only come from the
        // files saved by the first two loads.
        GamePara.toolConfig.Clear();
        OVD_DateBase.CDN_PATH = "http://localhost:1/";
        Assert.Equal(0, Load(Newer));
        Assert.Equal(0, Load(Newer, isPara: true));
        Assert.Equal("新金币", Name());
        Assert.Equal("NFA_SimpleShoot", ConfigFile.GetTree("10201").actions[1].className);
        Assert.Equal("hit-flash", ConfigFile.GetExt("JS_10201").effects![NFResType.Hit]["default"]);
        // The id of a tree is no unit's definition, and an id with a path in it is refused; both
        // throw instead of giving null.
        Assert.Throws<InvalidDataException>(() => ConfigFile.GetExt("10201"));
        Assert.Throws<InvalidDataException>(() => ConfigFile.GetTree("../config.vyr"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_copied_folder_has_not_been_tampered_with()
    {
        Load(Newer);
        // Arguments are evaluated from left to right: the first is still the old path, the second
        // changes Files.Data and passes on the new one. ConfigFile.PATH has to follow it.
        Directory.Move(Files.Data, Files.Data += "-moved");
        // Neither the folder's place nor the time of its files may count in the check, since
        // copying changes both.
        foreach (var part in Directory.GetFiles(ConfigFile.PATH)) File.SetLastWriteTime(part, DateTime.Now.AddHours(8));
        Assert.True(ConfigFile.CheckAllFile());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("Configs/10201")]
    [InlineData("Configs/MainConfig")]
    [InlineData("config.vyr")]
    public void What_is_damaged_is_thrown_away_and_downloaded_again(string file)
    {
        Load(Newer);
        // The same version now has another name for coins, so finding that name proves a new
        // download and not a repair from saved files.
        Publish(Newer, "再来");
        var path = Path.Combine(Files.Data, file);
        // Keeps the first 100 bytes, so the file still exists but is cut short.
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..100]);
        // The main file goes too, so that the load can't do without the damaged config.vyr.
        if (file == "config.vyr") File.Delete(ConfigFile.PATH + ConfigFile.MAIN_FILE);
        Assert.Equal(0, Load(Newer));
        Assert.Equal("再来", Name());
        Assert.NotEmpty(Errors);
        Errors.Clear();
        // The second load must find everything whole again and report nothing.
        Assert.Equal(0, Load(Newer));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("../../escaped")]
    [InlineData("..")]
    [InlineData("")]
    public void A_row_whose_id_is_no_file_name_writes_nothing(string id)
    {
        // Puts the bad id into the first skill row and replaces the file published by the
        // constructor. From data/Configs the id ../../escaped would lead to the test's own folder,
        // where its absence is checked below.
        var tables = GameTables.Read(ConfigFile.WHOLE_FOLDER, "config");
        ((Hashtable)((object[])tables["skilltemp"]!)[0]!)["id"] = id;
        File.WriteAllBytes(Path.Combine(peers.Options.Published, $"config{Newer}.vyr"), ConfigFile.ToBytes(tables));
        Assert.Equal(0, Load(Newer));
        Assert.Equal("金币", Name());
        // One bad id rejects the whole download: no part is written, and the program's own files
        // are loaded.
        Assert.False(Directory.Exists(ConfigFile.PATH));
        Assert.False(File.Exists(Path.Combine(folder, "escaped")));
        Assert.NotEmpty(Errors);
        Errors.Clear();
    }

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5000\r\n\r\nhalf")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 13\r\n\r\n<html></html>")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n")]
    public void After_a_download_that_fails_the_programs_own_files_serve(string answer)
    {
        // The three answers are a body shorter than its stated length, a complete body that is no
        // configuration, and a missing file.
        using var server = new ScriptedWeb(answer);
        OVD_DateBase.CDN_PATH = server.Address;
        Assert.Equal(0, Load(Newer));
        Assert.Equal(0, Load(Newer, isPara: true));
        Assert.Equal("金币", Name());
        // Load had set this to true, so the loader itself takes it back when the download fails.
        Assert.False(ConfigFile.configUpdated);
        Assert.Equal(("", "", ""), (Settings.Text("para_version1"), Settings.Text("para_version2"), Settings.Text("para_version3")));
        Assert.False(Directory.Exists(Files.Data));
    }

    [Fact]
    public void The_content_server_tells_the_newest_version_and_gives_no_other_files()
    {
        // 1.0.9 is published already. As text it would sort after 1.0.10, so the server has to
        // compare numbers.
        Publish("1.0.10", "新");
        // The file lies one level above the published folder, just where both encoded paths point.
        File.WriteAllText(Path.Combine(folder, "secret"), "");
        var versions = HashtableTool.JsonToHashtable(Get("assetbundle_version.txt").Text)!;
        Assert.Equal("1.0.10", versions.GetVal<Hashtable>("default").GetVal<Hashtable>("config_version").GetVal<string>("default"));
        Assert.Equal(404, Get("%2e%2e/secret").Status);
        Assert.Equal(404, Get("..%2fsecret").Status);
    }

    /// <summary>
    /// A version with fewer numbers is the older one, and an empty text is older than any number.
    /// </summary>
    [Theory]
    [InlineData("1.0.10", "1.0.9", 1)]
    [InlineData("1.0", "1.0.1", -1)]
    [InlineData("1.0.1", "1.0.1", 0)]
    [InlineData("1.0.1", "", 1)]
    [InlineData("", "1.0.1", -1)]
    public void Versions_are_compared_number_by_number(string first, string second, int order) => Assert.Equal(order, VLaunch.CheckVersion(first, second));

    static string Name() => GamePara.toolConfig[Coins].GetVal("name", "");

    /// <summary>Gives the content server the project's files, with another name for coins.</summary>
    void Publish(string version, string coins)
    {
        // Reading and writing all tables is slow, so the bytes are kept for each coin name. The
        // version appears only in the file name and needs no part in the key.
        if (!renamed.TryGetValue(coins, out var bytes))
        {
            var tables = GameTables.Read(ConfigFile.WHOLE_FOLDER, "config");
            foreach (Hashtable item in (object[])tables["item_conf"]!)
                if (item.GetVal("id", 0) == Coins) item["name"] = coins;
            bytes = renamed[coins] = ConfigFile.ToBytes(tables);
        }
        Directory.CreateDirectory(peers.Options.Published);
        File.WriteAllBytes(Path.Combine(peers.Options.Published, $"config{version}.vyr"), bytes);
        // The parameters are published unchanged, under the same version as the main file.
        File.WriteAllBytes(Path.Combine(peers.Options.Published, $"gamepara{version}.vyr"),
            Assets.Load<DataFile>(ConfigFile.BUNDLE, ConfigFile.WHOLE_FOLDER, "gamepara").Bytes.ToArray());
    }

    /// <summary>Loads a file as the launcher does, and gives the callback's code.</summary>
    int Load(string version, bool updated = true, bool isPara = false)
    {
        // Only the main file sets the flag; a later load of the parameters works with what the
        // main load left.
        if (!isPara) ConfigFile.configUpdated = updated;
        // A code the tests never expect, so a callback that wasn't called can't pass for the 0 of
        // success.
        var code = -9;
        var load = ConfigFile.LoadConfigs(version, (c, _) => code = c, isPara);
        Until(() => load.isDone);
        return code;
    }

    WebAnswer Get(string name)
    {
        var answer = Web.Get(peers.ContentAddress + name, 5);
        Until(() => !answer.KeepWaiting);
        return answer;
    }
}
