/*
 * Drives the proving ground scene as a designer would, through its controls and the pointer. The
 * constructor loads the scene and finds the ground; Click and Drag then act on it, and Readings
 * turns one page of the panel into text for the assertions. One test takes a hero and an area
 * through placing, dragging, stopping and stepping. The other places a unit for each row of six
 * tables and gathers the errors it causes. World runs for a moment between steps, so that contacts
 * are up to date when they are read.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Tries out units as designers do in the studio.</summary>
public sealed class ProvingGroundTests : ContentTest
{
    readonly ProvingGround ground;
    readonly PointerScript hand = new();

    public ProvingGroundTests()
    {
        ZUITool.Create();
        Scenes.Load("proving-ground");
        World.RunFor(.2);
        ground = World.Find<ProvingGround>()!;
    }

    [Fact]
    public void Units_are_placed_moved_into_others_stopped_and_started()
    {
        Click("units/content/0_0");
        var hero = ground.Chosen!;
        Assert.True(hero.Unit is NFRole { Active: true });
        Click("right");
        var area = ground.Place(NFAssetType.Rangeitems, GamePara.nfrangeitem["Range_10040"])!;
        World.RunFor(.2);
        Drag(area, hero.Unit.Transform.Position.XY() + new Vector2(0, 6));
        Assert.DoesNotContain(hero.Title, Readings("contacts"));
        Drag(area, hero.Unit.Transform.Position.XY());
        Assert.Contains(hero.Title, Readings("contacts"));

        Click("start");
        World.RunFor(.2);
        // The click stops the area, which was placed last, and not the hero. A stopped area must
        // lose its contact although it has not moved.
        Assert.False(area.Unit.Active);
        Assert.DoesNotContain(hero.Title, Readings("contacts"));
        Click("start");
        World.RunFor(.2);
        Assert.Contains(hero.Title, Readings("contacts"));

        Click("hold");
        // The time is read after holding, so the equality below proves two things: the second of
        // running added nothing, and the step added exactly one deltaTime.
        var time = QelFixedUpdateManager.time;
        World.RunFor(1);
        Click("step");
        Assert.Equal(time + QelFixedUpdateManager.deltaTime, QelFixedUpdateManager.time);
        Click("remove");
        Assert.Equal([hero], ground.Units);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_unit_of_the_tables_lives_and_can_be_looked_into()
    {
        // Errors are gathered instead of failing at the first, so one run names each unit that
        // logs any.
        List<string> faults = [];
        foreach (var (kind, table) in ((NFAssetType, Dictionary<string, System.Collections.Hashtable>)[])
            [(NFAssetType.Roles, GamePara.nfrole), (NFAssetType.Servants, GamePara.nfservant), (NFAssetType.Stages, GamePara.nfstage),
                (NFAssetType.Arrows, GamePara.nfarrow), (NFAssetType.Rangeitems, GamePara.nfrangeitem), (NFAssetType.Buffs, GamePara.nfbuff)])
        {
            foreach (var row in table.Values)
            {
                // A buff needs somebody to bear it, so a role is placed first. Clear below takes
                // both away before the next row.
                var target = kind == NFAssetType.Buffs ? ground.Place(NFAssetType.Roles, GamePara.nfrole.Values.First()) : null;
                var unit = ground.Place(kind, row)!;
                foreach (var page in (string[])["trees", "values", "statuses", "contacts"])
                    Assert.DoesNotContain("c0392b", Readings(page).Replace("<color=#c0392b>no", ""));
                faults.AddRange(Errors.Select(error => $"{unit.Id}: {error}"));
                Errors.Clear();
                ground.Clear();
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static string Readings(string page)
    {
        World.FindAll<Toggle>().Find(toggle => toggle.Name == page)!.Click();
        World.RunFrame(.15);
        return string.Join('\n', World.FindAll<ReadingRow>().Select(row => $"{row.title.Text} {row.value.Text}"));
    }

    void Click(string control) => hand.Click(World.FindAll<Control>().Find(found => found.Object.Path.EndsWith("/" + control))!.Object);

    void Drag(TestUnit unit, Vector2 to)
    {
        var camera = NFCamera.current!.cam;
        var body = unit.Body!.colls[0].Bounds;
        hand.Press(camera.WorldToScreen((body.Center + body.Size * .3f * Vector2.UnitY).WithZ()));
        // Measured from the unit's own position and not from the grabbed point, so its origin
        // lands on the goal wherever the body was gripped. Pointer.Position is read anew for each
        // move, so the two halves add up to the whole way.
        var by = camera.WorldToScreen(to.WithZ()) - camera.WorldToScreen(unit.Unit.Transform.Position);
        hand.MoveTo(Pointer.Position + by / 2);
        hand.MoveTo(Pointer.Position + by / 2);
        hand.Release();
        World.RunFor(.2);
    }
}
