/*
 * Puts one mistake at a time into a copied table and expects the face check to report it and
 * nothing else. The fixture's copy is shared by the cases, so each writes the right text back
 * before it asserts; otherwise a failed case would spoil the next.
 */
using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

public sealed class CardFaceTests(TableTests.Copy copy) : IClassFixture<TableTests.Copy>
{
    [Theory]
    [InlineData("skills/skilltemp", "\"icon\": \"20012\"", "\"icon\": \"20010\"", "has the same picture")]
    [InlineData("skills/skilltemp", "\"icon\": \"20012\"", "\"icon\": \"nothing\"", "20012 has no picture")]
    [InlineData("items/item_conf", "把巨石抛过城墙，砸向敌方最后排。", "", "7008 has no describe")]
    [InlineData("heroes/roletemplate", "\"name\": \"夜猫\"", "\"name\": \"铆叔\"", "100002 has the same name as 100001")]
    public void A_missing_or_borrowed_face_is_found(string table, string right, string wrong, string message)
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        var path = $"tables/{table}.json";
        var text = File.ReadAllText(Path.Combine(ProjectContent.Sources, path));
        // Write returns the file's full path, and three steps up from
        // content/tables/items/item_conf.json lead to content.
        var content = Path.GetFullPath("../../..", copy.Content.Write(path, text.Replace(right, wrong)));
        Directory.CreateDirectory(Path.Combine(content, "imageatlas"));
        var errors = CardFaces.Check(content);
        copy.Content.Write(path, text);
        Assert.Contains(message, Assert.Single(errors).Message);
    }
}
