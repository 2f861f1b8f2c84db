using System.Collections;
using System.Net;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>The content server: the published files of a folder, and the version file that tells clients of them.</summary>
sealed class ContentHost : WebHost
{
    const string VersionFile = "assetbundle_version.txt";
    const string Extension = ".vyr";

    readonly LocalPeers peers;
    readonly string folder;

    public ContentHost(LocalPeers peers, int port) : base(port)
    {
        (this.peers, folder) = (peers, peers.Options.Published);
        Start();
    }

    protected override async Task Answer(HttpListenerRequest request, HttpListenerResponse response)
    {
        var name = request.Url!.AbsolutePath[1..];
        var bytes = name == VersionFile ? Encoding.UTF8.GetBytes(HashtableTool.ToCompactJson(Versions()))
            // Only what lies in the folder itself has a name here; no path leads out of it.
            : Names().Contains(name) ? await File.ReadAllBytesAsync(Path.Combine(folder, name)).ConfigureAwait(false)
            : null;
        if (bytes is null)
        {
            response.StatusCode = 404;
            return;
        }
        response.ContentLength64 = bytes.Length;
        await response.OutputStream.WriteAsync(bytes).ConfigureAwait(false);
    }

    /// <summary>By server type, then by setting, then by the client's version; "default" stands for all others.</summary>
    Hashtable Versions() => Default(new Hashtable
    {
        ["main_address"] = Default(peers.LoginAddress),
        ["config_version"] = Default(Newest("config")),
        ["configpara_version"] = Default(Newest("gamepara")),
    });

    static Hashtable Default(object value) => new() { ["default"] = value };

    /// <summary>The newest published version of a file; empty when there is none.</summary>
    string Newest(string file) => Names()
        .Where(name => name.StartsWith(file, StringComparison.Ordinal) && name.EndsWith(Extension, StringComparison.Ordinal))
        .Select(name => name[file.Length..^Extension.Length])
        .Aggregate("", (newest, version) => VLaunch.CheckVersion(version, newest) == 1 ? version : newest);

    IEnumerable<string> Names() => Directory.Exists(folder) ? Directory.EnumerateFiles(folder).Select(path => Path.GetFileName(path)) : [];
}
