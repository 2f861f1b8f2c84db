/*
 * Writes small XML templates into a content folder, builds them and checks the live objects, or
 * the build errors, that come out. Most tests go through Create, which insists on an error-free
 * build, loads the template as ui/test/it and hands back a component of its root object. The tests
 * of mistakes and of scenes write their files and build by themselves. Shelf, Box, Lonely and the
 * entry classes at the end are there for the templates to name, and their fields cover the kinds
 * of value a template can set.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Content.Tests;

public sealed class TemplateTests : WorldTest
{
    readonly ContentFolder content = new();

    /// <summary>
    /// Templates name classes by bare words such as Shelf or BigEntry, so the classes declared
    /// along with Shelf have to be made known before a test builds anything.
    /// </summary>
    public TemplateTests() => ClassNames.SearchBeside(typeof(Shelf));

    public override void Dispose()
    {
        // The assertion comes last so that a failure can't skip the cleanup, and so that errors
        // reported while the world is taken down count as well.
        base.Dispose();
        content.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_template_becomes_an_object_with_all_its_fields_set()
    {
        // Strings in a list are parted by | because they may hold spaces ("a b"), while numbers
        // and references are parted by spaces. The sprite is addressed by its folder and the id in
        // the drawing, art/ui/dot, without the name of the file art.svg. An element called entry
        // makes the list's own type, and one called BigEntry makes that subclass.
        var shelf = Create<Shelf>("""
            <object name="shelf" rect="center 300x200">
              <Shelf size="2,3" tint="#ff0000" kind="wide" names="a b|c" counts="1 2" boxes="#first #second" pick="@art/ui/dot">
                <entries>
                  <entry label="one" box="#second"/>
                  <BigEntry label="two" weight="5"><inner><entry label="deep"/></inner></BigEntry>
                </entries>
              </Shelf>
              <object name="first"><Box/></object>
              <object name="second" active="false"><Box/></object>
              <object name="lid"><Box/></object>
            </object>
            """);

        Assert.Equal((new Vector2(2, 3), new Color(1, 0, 0), ShelfKind.Wide), (shelf.Size, shelf.Tint, shelf.kind));
        Assert.Equal(["a b", "c"], shelf.names);
        Assert.Equal([1, 2], shelf.counts);
        Assert.Equal(["first", "second"], shelf.boxes.Select(b => b.Name));
        Assert.Equal("dot", shelf.pick!.Name);
        // No attribute sets lid. It is filled from the object that bears the field's name, which
        // must have a component of the field's type.
        Assert.Equal("lid", shelf.lid.Name);
        Assert.Equal(["one", "two"], shelf.entries.Select(e => e.label));
        // Both were written as #second, which is found although that object is inactive.
        Assert.Same(shelf.boxes[1], shelf.entries[0].box);
        var big = Assert.IsType<BigEntry>(shelf.entries[1]);
        Assert.Equal((5, "deep"), (big.weight, big.inner.Single().label));
        // OnWake gives -1 while lid is missing and otherwise adds one. So 1 means that the
        // references were in place before the shelf woke; a second wake would have made it 2.
        Assert.Equal(1, shelf.Woken);
    }

    [Fact]
    public void A_template_may_carry_marks_that_do_nothing()
    {
        var marked = Create<RectClass>("""
            <object name="marked" rect="100x100">
              <QelAudioImporter/><QelImageImporter/><QelMainInfo/><ZMaskWithoutCircle/><ExplosionBallSelectSkillPanel/><PaoAnim/><RayCastTarget/>
              <RoleSkeletonTemp/><ParticleOrder addOrder="3"/><RectClass rect="1,2,3,4"/>
              <MySprite/><ChangeRichLabel fonts="title|body"/><BezierLine p0="1,2,3" p1="4,5,6"/><ShowWorldPos/><WEW/><SetDefaultShader/>
              <AutoTestSkillController/><HalvicCallbackListerner/><MainWidgetWinShow/><RichTextSpriteLoadTool/><UnloadUnusedAssets/>
              <LifeBlueTemp/><BoxSkeleton/><ExpressionRectMask/><SkillUIDataBase skillName="flame" quality="2" cost="3"/>
              <ArenaTalkMsgWidthUpdate soildWidth="320"><offsetTrans><entry rectTransform="#marked" heightOffset="4"/></offsetTrans></ArenaTalkMsgWidthUpdate>
            </object>
            """);
        // The component's own rect is read as four plain numbers and has nothing to do with the
        // object's rect of 100x100. The other marks pass if the build knows their names and
        // fields, which Create checks.
        Assert.Equal(new Area(1, 2, 3, 4), marked.rect);
    }

    [Fact]
    public void Copies_keep_to_themselves()
    {
        var shelf = Create<Shelf>("""
            <object name="shelf" rect="center 300x200">
              <Shelf counts="1 2" boxes="#lid" opened="#lid.Open(true); #shelf.Count"><entries><entry box="#lid"/></entries><steps><Box label="in place"/></steps></Shelf>
              <object name="lid"><Box/></object>
            </object>
            """);
        // Changing the shelf after its creation shows that a copy is taken from the live object
        // and not made afresh from the template, whose counts are 1 and 2.
        shelf.counts.Add(3);
        shelf.outside = new SceneObject("outside");

        var copy = shelf.Copy(shelf.outside);

        Assert.Equal("outside/shelf/lid", copy.lid.Object.Path);
        // References to objects inside the copied tree now lead to their counterparts in the copy,
        // while outside, which lies beyond the tree, still leads to the same object.
        Assert.True(copy.lid == copy.boxes[0] && copy.lid == copy.entries[0].box);
        Assert.Same(shelf.outside, copy.outside);
        // A component written inside a field, like this Box, belongs to the object of the
        // component around it, so in the copy it must belong to the copied object.
        Assert.Equal((copy.Object, "in place"), (copy.steps.Single().Object, ((Box)copy.steps[0]).label));
        copy.counts.Add(4);
        Assert.Equal([1, 2, 3], shelf.counts);
        // The callback holds two calls, one on the lid and one on the shelf itself. Both must
        // reach the copy and leave the original closed and uncounted.
        copy.opened!.Invoke();
        Assert.Equal((true, false, 1, 0), (copy.lid.IsOpen, shelf.lid.IsOpen, copy.Counted, shelf.Counted));
    }

    [Fact]
    public void Kit_templates_take_values_fields_and_contents()
    {
        // A value in braces is filled from the attribute of that name on the use element, and what
        // follows the equals sign stands in when it is missing: {height=30} gives 50 for a and 30
        // for b. Without a default the field stays as it was, so b has no names and no callback.
        content.Write("ui/kit/lidded.xml", """
            <object name="lidded" rect="40x{height=30}">
              <Shelf names="{names}" opened="{opened}" size="1"/>
              <object name="inside"><slot/></object>
              <object name="lid"><Box label="{label=none} !"/></object>
            </object>
            """);
        // Inside a use element, a component that the kit has too changes fields of the kit's own,
        // here size from 1 to 7, while objects go to the place of the slot, which puts this lid at
        // inside/lid.
        var outer = Create<Box>("""
            <object name="outer" rect="center 100x100">
              <Box/>
              <use kit="lidded" name="a" height="50" names="x" opened="#outer.Open(true)"><Shelf size="7"/><object name="lid"/></use>
              <use kit="lidded" name="b" rect="top-left 5,-5"/>
            </object>
            """);

        var (a, b) = (outer.Object.Child("a")!.Get<Shelf>()!, outer.Object.Child("b")!.Get<Shelf>()!);
        Assert.Equal((new Vector2(40, 50), new Vector2(7), "x"), (a.Object.Rect.Size, a.Size, a.names.Single()));
        Assert.Equal((new Vector2(40, 30), new Vector2(1), 0), (b.Object.Rect.Size, b.Size, b.names.Length));
        Assert.Equal("none !", b.lid.label);
        Assert.NotNull(a.Object.Child("inside/lid"));
        // The parent reaches from -50 to 50, so its top left corner is (-50, 50). Moved by 5,-5
        // that is (-45, 45), and the middle of a 40x30 box hanging from there is (-45 + 20, 45 -
        // 15).
        Assert.Equal(new Vector3(-25, 30, 0), b.Transform.LocalPosition);
        a.opened!.Invoke();
        Assert.True(outer.IsOpen);
        Assert.Null(b.opened);
    }

    /// <summary>
    /// Each row is one faulty element and the start of the message it must give. The rows use
    /// single quotes so that they fit into C# strings. The last one makes the template use itself,
    /// which must end in an error and not in endless nesting.
    /// </summary>
    [Theory]
    [InlineData("<Shelff/>", "there is no component Shelff, did you mean Shelf?")]
    [InlineData("<Shelf lidd='#lid'/>", "Shelf has no field lidd, did you mean lid?")]
    [InlineData("<Shelf size='1,2,x'/>", "'1,2,x' is no Vector2: 2 numbers like 1,2")]
    [InlineData("<Shelf kind='tall'/>", "'tall' is no ShelfKind: one of Flat, Wide")]
    [InlineData("<Shelf pick='dott'/>", "there is no asset imageatlas/global/dott")]
    [InlineData("<Shelf pick='@ui/test/it'/>", "ui/test/it is a Template, not a Sprite")]
    [InlineData("<Shelf boxes='#lids'/>", "there is no object lids, did you mean lid?")]
    [InlineData("<Shelf boxes='#plain'/>", "plain is there but has no Box")]
    [InlineData("<Shelf boxes='#double'/>", "several objects are named double")]
    [InlineData("<Shelf opened='#lid.Opened'/>", "lid has no method Opened that needs no value and returns nothing")]
    [InlineData("<Button onClick='#it.Click'/>", "it has no method Click that needs no value and returns nothing; a Button can't call itself")]
    [InlineData("<PVEJudgeSetting PVEJudgeType='HOLDON' pveJudgeDatas='long'/>", "HOLDON: 'long' is no Single")]
    [InlineData("<PVEEnemySetting farmWaveRunStepType='BETWEEN' farmWaveRunStepDatas='1'/>", "BETWEEN has 2 parameters, not 1")]
    [InlineData("<Lonely/>", "Lonely.partner refers to nothing")]
    [InlineData("<object rect='midle 3x4'/>", "'midle' is no place")]
    [InlineData("<object colour='red'/>", "an object has no colour")]
    [InlineData("<use kit='nothing'/>", "there is no asset ui/kit/nothing")]
    [InlineData("<use kit='tray' rect='midle'/>", "'midle' is no place")]
    [InlineData("<use kit='tray'><Shelf size='1,2,x'/></use>", "'1,2,x' is no Vector2: 2 numbers like 1,2 (field Size)")]
    [InlineData("<use kit='@ui/test/it'/>", "the tree is too deep")]
    public void Mistakes_are_found_when_content_is_built(string element, string message)
    {
        content.Write("ui/kit/tray.xml", "<object name=\"tray\" rect=\"3x4\"><Shelf/><object name=\"lid\"><Box/></object></object>");
        // The element stands on the second line, where the error must be reported, even if the kit
        // is what can't take the value. The objects after it serve the rows: lid is a proper
        // target, plain lacks a Box, and double exists twice.
        var file = content.Write("ui/test/it.xml", $"""
            <object name="it" rect="fill">
              {element}
              <object name="lid"><Box/></object> <object name="plain"/> <object name="double"><Box/></object> <object name="double"><Box/></object>
            </object>
            """);
        var error = Assert.Single(content.Build());
        Assert.Equal((file, 2), (error.File, error.Line));
        Assert.StartsWith(message, error.Message);
        // Nothing has changed, so the mistake is still there.
        Assert.Single(content.Build());
    }

    [Fact]
    public void One_scene_replaces_another_and_marked_objects_stay()
    {
        content.Write("ui/scenes/one.xml", "<object name=\"one\"><Box/></object>");
        content.Write("ui/scenes/two.xml", "<object name=\"two\"/>");
        Assert.Empty(content.Build());
        // This object comes from no scene, so without the mark it would have to go when a scene is
        // replaced.
        new SceneObject("music").SurviveScenes();

        Scenes.Load("one");
        // The test runs a frame after each load before it looks at the world.
        World.RunFrame(.02);
        Assert.NotNull(World.Find<Box>());
        Scenes.Load("two");
        World.RunFrame(.02);
        Assert.Equal(["music", "two"], World.Roots.Select(root => root.Name));
    }

    T Create<T>(string xml) where T : Component
    {
        // The build has to find a sprite called dot for templates that refer to one; the others
        // simply don't use it.
        content.WriteSvg("art/ui/art.svg", "<g id=\"dot\" data-box=\"0 0 9 9\"/>");
        content.Write("ui/test/it.xml", xml);
        Assert.Empty(content.Build());
        return Assets.Load<Template>("ui", "test", "it").Create().Get<T>()!;
    }
}

public enum ShelfKind { Flat, Wide }

public class Shelf : Component
{
    public ShelfKind kind;
    public string[] names = [];
    public List<int> counts = [];
    public Box[] boxes = [];
    /// <summary>
    /// A reference that isn't nullable must be filled by the template, or the build reports it. The
    /// nullable ones, like opened, may stay empty.
    /// </summary>
    public Box lid = null!;
    public Sprite? pick;
    public SceneObject? outside;
    public List<Entry> entries = [];
    public List<Component> steps = [];
    public Callback? opened;

    public Vector2 Size { get; set; }
    public Color Tint { get; set; }
    public int Woken { get; private set; }
    public int Counted { get; private set; }

    public void Count() => Counted++;

    protected override void OnWake() => Woken = lid is null ? -1 : Woken + 1;
}

[Authored]
public class Entry
{
    public string label = "";
    public Box? box;
}

public class BigEntry : Entry
{
    public int weight;
    public Entry[] inner = [];
}

public class Box : Component
{
    public string label = "";

    public bool IsOpen { get; private set; }

    public void Open(bool open) => IsOpen = open;
}

public class Lonely : Component
{
    /// <summary>
    /// No object in the tests is called partner, so this can't be filled by name and the build must
    /// complain.
    /// </summary>
    public Box partner = null!;
}
