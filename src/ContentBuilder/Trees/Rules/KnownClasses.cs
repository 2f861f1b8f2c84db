/*
 * Reports each part whose class wasn't found, with a hint drawn from the game's types that aren't
 * abstract and fit the part's kind, so that it suggests only a class that could stand there.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The class of every part exists and is of the right kind.</summary>
public sealed class KnownClasses : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var part in file.Parts)
        {
            if (part.Class is not null) continue;
            var known = GameCode.Types.Where(type => !type.IsAbstract && type.IsAssignableTo(part.Kind)).Select(type => type.Name);
            part.Error($"there is no {part.Kind.Name} {part.Info.className}{Nearest.Hint(part.Info.className ?? "", known)}", part.At.Find("class"));
        }
    }
}
