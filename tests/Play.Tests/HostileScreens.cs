/*
 * Builds a changed copy of the game's content and serves it. The constructor does it all in order:
 * it copies the sources, adds lines to templates, builds the bundles they belong to, publishes
 * these and starts the peers on the given port. The folder must not hold an earlier copy, since
 * File.Copy doesn't overwrite.
 */
using System.Net;
using System.Reflection;
using Keepfall.ContentBuilder;
using Keepfall.LocalServer;

namespace Keepfall.Play.Tests;

/// <summary>A server whose owner has added something to the game's screens.</summary>
sealed class HostileScreens : IDisposable
{
    readonly LocalPeers peers;

    /// <param name="additions">Lines for the end of templates, by the templates' paths.</param>
    public HostileScreens(string folder, int port, Dictionary<string, string> additions)
    {
        var (sources, bundles, published) = (Path.Combine(folder, "content"), Path.Combine(folder, "bundles"), Path.Combine(folder, "published"));
        foreach (var file in Directory.GetFiles(ProjectContent.Sources, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(sources, Path.GetRelativePath(ProjectContent.Sources, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        foreach (var (template, lines) in additions)
        {
            var file = Path.Combine(sources, template + ".xml");
            var text = File.ReadAllText(file);
            // The lines go before the last closing tag, so they end up inside the root element:
            // <a><b/></a> with <c/> becomes <a><b/><c/></a>.
            File.WriteAllText(file, text.Insert(text.LastIndexOf("</", StringComparison.Ordinal), lines));
        }
        Directory.CreateDirectory(bundles);
        // The first part of a template's path names its bundle, and two templates of one bundle
        // build it once.
        foreach (var bundle in additions.Keys.Select(static template => template.Split('/')[0]).Distinct())
            Assert.Empty(ContentBuild.Build(sources, bundles, bundle, static _ => { }));
        var program = AssemblyName.GetAssemblyName(Path.Combine(AppContext.BaseDirectory, "Keepfall.dll")).Version!.ToString(3);
        Publisher.PublishChanges(bundles, published, program);
        Assert.Empty(ProjectContent.Open(static _ => { }));
        Tables.Open(ProjectContent.Bundles);
        peers = new(new(folder, "key", published, bundles) { Listen = new(IPAddress.Loopback, port) });
    }

    public void Dispose() => peers.Dispose();
}
