/*
 * Checks how a rig written in JSON with its SVG parts arrives as RigData, and which mistakes the
 * build reports. Both tests start from the same Rig text: one loads it unchanged and compares
 * bones, skins and animations, the other swaps one piece for a wrong one and expects one error.
 * The source has y pointing down and the engine up, so y values and angles change their sign on
 * the way.
 */
using System.Numerics;

namespace Keepfall.Content.Tests;

public sealed class RigTests : IDisposable
{
    /// <summary>
    /// The line breaks matter: the cases below name lines of this text, such as 4 for the slots and
    /// 11 for "attack".
    /// </summary>
    const string Rig = """
        {
          "bones": [{"name": "root"}, {"name": "arm", "parent": "root", "at": [10, -50], "rotate": 30}, {"name": "tool", "parent": "arm", "at": [14, -40]}],
          "attachments": {"hand": [10, -50], "axe": [14, -40]},
          "slots": [{"name": "hand", "bone": "arm", "color": "#808080"}, {"name": "tool", "attachment": null}],
          "points": {"hit": {"bone": "tool", "at": [0, -5]}},
          "skins": {
            "man": {"files": ["man"]},
            "smith": {"from": "man", "files": ["smith", "man"], "bones": {"arm": {"rotate": 60}}, "animations": {"attack": "attack axe"}, "points": {"hit": {"bone": "tool", "at": [0, -9]}}}
          },
          "animations": {
            "attack": {"duration": 1, "bones": {"arm": {"rotate": [[0, 0], [1, 90, "out"]], "move": [[0.5, 1, 2]]}}, "events": [[0.5, "hit"]]},
            "attack axe": {"from": "attack", "bones": {"arm": {"rotate": [[0, 10]]}}, "slots": {"tool": {"attachment": [[0, "axe"], [0.9, null]], "color": [[0, "#ff000080"]]}}}
          }
        }
        """;

    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    /// <summary>
    /// Both SVG files hold the same square, called "hand" in man and "axe" in smith, so a skin that
    /// lists both files has a part for each attachment.
    /// </summary>
    void Write(string rig)
    {
        const string hand = "<g id=\"hand\" data-box=\"0 -60 20 20\"><rect y=\"-60\" width=\"20\" height=\"20\"/></g>";
        content.Write("art/rigs/parts/man.svg", $"<svg xmlns=\"http://www.w3.org/2000/svg\" id=\"man\">{hand}</svg>");
        content.Write("art/rigs/parts/smith.svg", $"<svg xmlns=\"http://www.w3.org/2000/svg\" id=\"smith\">{hand.Replace("hand", "axe")}</svg>");
        content.Write("art/rigs/worker.json", rig);
    }

    [Fact]
    public void A_rig_arrives_complete_and_in_the_engines_space()
    {
        Write(Rig);
        using var bundle = content.Open("art");
        var rig = bundle.Load<RigData>("rigs", "worker")!;

        // [10, -50] with a turn of 30 becomes (10, 50) with -30.
        Assert.Equal(new RigBone("arm", 0, new(10, 50), -30, Vector2.One, 0), rig.Bones[1]);
        // Places are written relative to the rig, but a joint is relative to its parent: [14, -40]
        // less [10, -50] is (4, 10), and turned over (4, -10).
        Assert.Equal(new Vector2(4, -10), rig.Bones[2].Joint);
        // The slot names no bone, so it takes bone 2, which has its name; -1 stands for no
        // attachment.
        Assert.Equal(new RigSlot("tool", 2, -1), rig.Slots[1]);

        var smith = rig.FindSkin("smith")!;
        Assert.Equal(-60, smith.Bones[1].Rotate);
        Assert.Equal(0.5f, smith.Colors[0].R, 0.01f);
        Assert.Equal(new Vector2(0, 9), smith.FindPoint("hit")!.Offset);
        Assert.Equal(["man/hand", "smith/axe"], smith.Parts.Select(part => part!.Sprite.Name));
        // The box starts at (0, -60) and the attachment's origin is (10, -50), so the square
        // reaches from -10 to 10 both ways.
        Assert.Equal(new Area(-10, -10, 20, 20), smith.Parts[0]!.Place);
        // The skin "man" lists no file with an axe. Its place in the list stays, as null, so that
        // indices of attachments fit every skin.
        Assert.Null(rig.FindSkin("man")!.Parts[1]);

        // The skin puts "attack axe" in the place of "attack". Duration, event and movement come
        // from "attack" through "from", while the new rotation replaces the old keys as a whole.
        var axe = smith.Animations["attack"];
        Assert.Equal(("attack axe", 1, 0.5f), (axe.Name, axe.Duration, axe.Events[0].Time));
        Assert.Equal([-10], axe.Bones[0].Rotate!.Values);
        Assert.Equal([1, -2], axe.Bones[0].Move!.Values);
        // 1 is the index of "axe" among the attachments, and null becomes -1.
        Assert.Equal([1, -1], axe.Slots[0].Attachment!.Values);
        Assert.Equal(0.5f, axe.Slots[0].Color!.Values[3], 0.01f);
        // The first key names no ease and gets Smooth; the second says "out".
        Assert.Equal([RigEase.Smooth, RigEase.Out], rig.FindSkin("man")!.Animations["attack"].Bones[0].Rotate!.Eases);
    }

    [Theory]
    [InlineData("\"bone\": \"arm\"", "\"bone\": \"leg\"", 4, "no bone \"leg\"")]
    [InlineData("\"parent\": \"arm\"", "\"parent\": \"tool\"", 2, "after its parent")]
    [InlineData("[\"man\"]", "[\"woman\"]", 7, "no parts/woman.svg")]
    [InlineData("\"from\": \"man\"", "\"from\": \"dwarf\"", 8, "no skin \"dwarf\"")]
    [InlineData("[1, 90, \"out\"]", "[1, \"out\"]", 11, "a number is expected")]
    [InlineData("[1, 90, \"out\"]", "[1, 90, \"outt\"]", 11, "smooth, linear")]
    [InlineData("[1, 90, \"out\"]", "[2, 90]", 11, "past the end")]
    [InlineData("[0.9, null]", "[0.9, \"pick\"]", 12, "no attachment \"pick\"")]
    [InlineData("\"rotate\": 60", "\"turn\": 60", 8, "\"turn\" is unknown")]
    [InlineData("\"duration\": 1,", "", 11, "no duration")]
    [InlineData("[[0, 10]]", "[[0, 10]", 12, "invalid")]
    public void Mistakes_are_reported_with_their_line(string right, string wrong, int line, string message)
    {
        // Replace changes every occurrence, so the text to replace must stand in the rig once, or
        // there would be more than one mistake.
        Write(Rig.Replace(right, wrong));
        var error = Assert.Single(content.Build());
        Assert.EndsWith("worker.json", error.File);
        Assert.Contains(message, error.Message);
        Assert.Equal(line, error.Line);
    }
}
