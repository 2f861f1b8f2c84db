/*
 * Writes one file in which each licence text stands once, below the names of all fonts and
 * libraries that share it. Fonts bring theirs from their npm packages, libraries from their NuGet
 * folders; both go through Add into owners, which must be complete before the file is written.
 */
using System.Text;
using System.Text.Json;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Collects the texts that licences of fonts and libraries ask to be given along with the game.</summary>
public static class Licences
{
    /// <summary>The texts of common licences, for packages that only name theirs.</summary>
    const string CommonTexts = "spdx-license-list@6.12.0";

    /// <param name="fonts">The list of the game's fonts.</param>
    /// <param name="libraries">Folders of NuGet packages.</param>
    public static void Write(string path, string fonts, IEnumerable<string> libraries)
    {
        // Many share one text.
        var owners = new Dictionary<string, List<string>>();
        foreach (var (_, font) in DataNode.Parse(File.ReadAllBytes(fonts)).Members)
            Add(Path.GetFileNameWithoutExtension(font["file"].Text), Encoding.UTF8.GetString(Package.Read(font["package"].Text, "LICENSE_FONT")));
        foreach (var folder in libraries.Order(StringComparer.Ordinal)) AddLibrary(new(folder));
        Files.WriteWhole(path, file =>
        {
            using var to = new StreamWriter(file, Encoding.UTF8);
            foreach (var (text, names) in owners) to.Write($"{string.Join('\n', names)}\n\n{text}\n\n{new string('=', 80)}\n\n");
        });

        void Add(string name, string text)
        {
            // The text is the key, so copies that differ only in line endings or outer blanks must
            // become equal here to share an entry.
            text = text.ReplaceLineEndings("\n").Trim();
            if (!owners.TryGetValue(text, out var names)) owners.Add(text, names = []);
            names.Add(name);
        }

        void AddLibrary(DirectoryInfo folder)
        {
            var description = XDocument.Load(folder.GetFiles("*.nuspec").Single().FullName);
            // LocalName leaves out the XML namespace, and a lookup gives an empty sequence for a
            // missing element, which the fallbacks below need.
            var about = description.Root!.Elements().First().Elements().ToLookup(static part => part.Name.LocalName);
            var name = $"{about["id"].First().Value} {about["version"].First().Value}, {about["copyright"].Concat(about["authors"]).First().Value}";
            var texts = folder.GetFiles().Where(static file => file.Name.StartsWith("LICENSE", StringComparison.OrdinalIgnoreCase)
                || file.Name.StartsWith("THIRD-PARTY", StringComparison.OrdinalIgnoreCase)).ToArray();
            // A library's own files win over the licence named in its description, and each is
            // added under the same name.
            foreach (var text in texts) Add(name, File.ReadAllText(text.FullName));
            if (texts.Length > 0) return;
            if (about["license"].FirstOrDefault() is not { } licences)
            {
                // Without a licence element the project's address stands in for the text.
                Add(name, about["projectUrl"].First().Value);
                return;
            }
            // One of several is enough.
            var licence = licences.Value.Split(" OR ")[^1];
            // The name after the last " OR " picks the file: "MIT OR Apache-2.0" reads
            // licenses/Apache-2.0.json.
            using var common = JsonDocument.Parse(Package.Read(CommonTexts, $"licenses/{licence}.json"));
            Add(name, common.RootElement.GetProperty("licenseText").GetString()!);
        }
    }
}
