
namespace Keepfall.Game.Tests;

/// <summary>Base of tests with a launcher and a data folder of their own.</summary>
public abstract class LaunchTest : WorldTest
{
    readonly string userData = Files.Data;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("keepfall").FullName;

    protected VLaunch Launcher { get; private set; } = null!;

    protected LaunchTest()
    {
        Files.Data = Path.Combine(Folder, "data");
        Settings.Set("lastInstallVersion", Device.Version);
        Launch();
    }

    /// <summary>Makes the launcher anew, as another start of the game does.</summary>
    protected void Launch() => Launcher = new SceneObject("launcher").Add<VLaunch>();

    public override void Dispose()
    {
        World.Reset();
        Files.Data = userData;
        Directory.Delete(Folder, recursive: true);
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}
