/*
 * Publishes the app into a temporary folder, plays the launch script with the program found there,
 * and compares the lists of files before and after. The lists hold sorted paths, so a new or
 * missing file is noticed but not a changed one.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Keepfall.ContentBuilder;

namespace Keepfall.Play.Tests;

/// <summary>The folder that players are given.</summary>
public sealed class PublishedFolderTests
{
    [Fact]
    public async Task It_plays_from_the_first_launch_to_home_without_SDK_or_sources_and_writes_nothing_beside_itself()
    {
        var place = Directory.CreateTempSubdirectory("keepfall-");
        try
        {
            // The space and the Chinese letters make the run try such a path too.
            var folder = place.CreateSubdirectory("城堡 Keepfall").FullName;
            var system = RuntimeInformation.RuntimeIdentifier;
            string[] publish = ["publish", "src/App", "-c", "Release", "-r", system, "-o", folder, "-p:BuildProjectReferences=false"];
            var (code, output) = await GameProcess.Run("", new ProcessStartInfo("dotnet", publish));
            Assert.True(code == 0, output);
            var given = Files();
            Assert.DoesNotContain(given, static file => file.EndsWith(".pdb", StringComparison.Ordinal));

            var launch = File.ReadAllText(Path.Combine(ProjectContent.Root, "tests/plays/launch.play"));
            var home = place.CreateSubdirectory("home").FullName;
            var start = new ProcessStartInfo(Path.Combine(folder, "Keepfall"), ["script", "-"]);
            // With no variables but HOME, the program can't find an SDK through PATH or
            // DOTNET_ROOT, and what it writes to the home folder lands in a temporary one.
            start.Environment.Clear();
            start.Environment["HOME"] = home;
            (code, output) = await GameProcess.Run(launch, start);
            Assert.True(code == 0, output);
            Assert.Equal(given, Files());

            string[] Files() => [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
        }
        finally
        {
            place.Delete(recursive: true);
        }
    }
}
