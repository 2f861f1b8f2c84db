using System.Collections;

namespace Keepfall.Game;

/// <summary>The share card of a castle: its picture, its level and two tags that characterise the layout.</summary>
public sealed class CastleShare : ShareBase
{
    /// <summary>Text ids. Those of the part classes follow <see cref="BeforeClasses"/>.</summary>
    const int BeforeClasses = 663, Empty = 667, Balanced = 668, NoSignature = 669;

    public CastlePicture castleParent = null!;
    public Label LevelText = null!, LeftTagText = null!, RightTagText = null!;

    /// <param name="parameters">The layout's entries, the castle's level and its pedestal skin.</param>
    public override void Open(object?[] parameters)
    {
        base.Open(parameters);
        var layout = CastleTables.Known(RCWidgetTools.Tables(parameters[0]).Select(PlacedPart.FromHt));
        var level = (int)parameters[1]!;
        LevelText.Text = $"等级:<size=40>{level}</size>";
        castleParent.Show(layout, level, (int)parameters[2]!);
        (LeftTagText.Text, RightTagText.Text) = Tags(layout);
    }

    /// <summary>The class that most parts belong to, and the slogan of the most used part if there are enough copies of it.</summary>
    public static (string Left, string Right) Tags(IEnumerable<PlacedPart> layout)
    {
        (Hashtable Row, int Count)[] parts =
            [.. layout.CountBy(part => part.Id).OrderByDescending(copies => copies.Value).Select(copies => (GamePara.castle_parts[copies.Key], copies.Value))];
        var classes = parts.GroupBy(part => NCItem.ClassOf(part.Row), (type, members) => (Type: type, Sum: members.Sum(part => part.Count)))
            .OrderByDescending(each => each.Sum).ToArray();
        var left = classes switch
        {
            [] => Language.Get(Empty),
            [var first, var second, ..] when first.Sum == second.Sum => Language.Get(Balanced),
            [{ Type: >= CastleClassType.Attack and <= CastleClassType.Special and var type }, ..] => Language.Get(BeforeClasses + (int)type),
            _ => "",
        };
        var slogans = parts.TakeWhile(part => part.Count >= GamePara.CASTLE_PARTS_COUNT_SHARE).Select(part => part.Row.GetVal("share", ""));
        return (left, slogans.FirstOrDefault(slogan => slogan.Length > 0) ?? Language.Get(NoSignature));
    }
}
