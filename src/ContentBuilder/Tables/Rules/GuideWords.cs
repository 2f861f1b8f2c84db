using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>What guides say belongs to a line of their scripts, and fits on the talk panel.</summary>
public sealed class GuideWords : ITableRule
{
    /// <summary>Three lines of the panel, in smaller letters.</summary>
    const int MostCharacters = 57;

    public void Check(TableSet tables)
    {
        var lines = LinesInCode();
        foreach (var row in tables["novice_words"])
        {
            var (line, said) = (row.Text("line"), row.Text("text"));
            if (Novice.Steps.ContainsKey(row.Number("guide")) && !lines.Contains(line)) row.Error($"no guide says \"{line}\"");
            if ((said.Length > 0 ? said : line).Length > MostCharacters) row.Error($"this line has more than {MostCharacters} characters");
        }
    }

    /// <summary>All texts in the game's code, up to the "$" behind which a line of a talk says who speaks.</summary>
    static HashSet<string> LinesInCode()
    {
        HashSet<string> lines = [];
        foreach (var assembly in GameCode.Assemblies)
        {
            using var code = new PEReader(File.OpenRead(assembly.Location));
            var names = code.GetMetadataReader();
            var text = MetadataTokens.UserStringHandle(0);
            while (!(text = names.GetNextHandle(text)).IsNil) lines.Add(names.GetUserString(text).Split('$')[0]);
        }
        return lines;
    }
}
