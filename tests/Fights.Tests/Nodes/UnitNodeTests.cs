/*
 * Checks how nodes create, attach, destroy and convert units, and how they change colliders and
 * scripts. Most tests create a unit through a node, run a second node on it and compare its
 * record, its team lists or its place in the scene. The record matters most, as it must stay the
 * same object while the unit changes sides. Steps that pass through the relay need a Play before
 * their result can be seen, and some tests check the state on both sides of it.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class UnitNodeTests : NodeTest
{
    [Fact]
    public void A_unit_is_created_for_the_chosen_side_at_the_chosen_size()
    {
        // Not the puffer: its script resets its size.
        var servant = Create(NFUnitType.Servants, "YP_30069", new(1, 2, 0), "unitTeam=2 scale=2 createIndex=0-2.5 createLevel=5");
        // The unit fights for the right but still counts Left as its creator. The index -2.5
        // becomes -2 and not -3, and the level is 1 in spite of createLevel=5.
        Assert.Equal((Fight.teamR, Left.GetInfo(), -2, 1), (servant.team, servant.creater, servant.createUnitParam!.createIndex, servant.unitLevel));
        Near(new(1, 2, 0), servant.Transform.Position);
        // Units of the right side face left, so their own right points along negative x.
        Near(-Vector3.UnitX, servant.Transform.Right);
        Assert.Equal(2, servant.Transform.LocalScale.X);
    }

    [Fact]
    public void Both_clients_create_the_kind_that_was_sent_whatever_they_have_drawn_since()
    {
        var tree = Run(
            $"NFA_CreatUnitAtPos needSync=true unitType=3 unitTemplateID=kind unitID=id clientID=client createUnit=made\n= kind NFCL_CustomString target={Servant}", NewId);
        // Changed after the node has sent its request but before the relay answers. The unit must
        // follow the request, or the two clients could end up with different kinds.
        tree.SetP("kind", "YP_30069");
        Play(.2);
        Assert.Equal(Servant, Made(tree).templateId);
    }

    [Theory]
    [InlineData($"NFA_CreatUnitAtPos unitType=3 unitTemplateID={Servant} unitID=id clientID=client createUnit=made")]
    [InlineData($"NFA_CreateUnitAddTo unitType=3 unitTemplateID={Servant} unitID=id clientID=client createUnit=made targetUnit=foe")]
    [InlineData($"NFA_Shoot arrowTemplateId={Arrow} arrowID=id arrowClientID=client createTarget=made")]
    public void A_unit_that_both_clients_decided_to_make_is_made_once(string node)
    {
        // NewId draws a new id on each read, so it is kept here. Both runs need the same id and
        // client to count as one decision.
        var id = NewId;
        var made = Made(Run(node, id));
        Assert.Same(made, Made(Run(node, id)));
        Assert.Same(made, made.GetInfo()!.unit);
    }

    [Fact]
    public void Units_are_attached_under_a_path_that_is_made_once_and_buffs_to_their_anchor()
    {
        // The empty part in a//b is skipped, so both servants hang under a/b. Had the path been
        // made twice, the second would have another parent.
        const string add = "NFA_CreateUnitAddTo unitID=id clientID=client targetUnit=foe createUnit=made addPath=a//b createLocalPos=1,2,0";
        var first = Made(Run($"{add} unitType=3 unitTemplateID={Servant}", NewId));
        var second = Made(Run($"{add} unitType=3 unitTemplateID={Servant}", NewId));
        var buff = Made(Run($"{add} unitType=1 unitTemplateID={Buff}", NewId));
        Assert.All([first, second], made => Assert.Same(Right.Object.Child("a/b"), made.Object.Parent));
        Near(new(1, 2, 0), first.Transform.LocalPosition);
        // A buff ignores the given path and goes to the target's buff anchor, and it is also
        // listed in the target's record.
        Assert.Same(Right.buffPos, buff.Transform.Parent);
        Assert.Contains(buff.GetInfo(), Right.GetInfo()!.nowBuffs);
    }

    [Fact]
    public void A_unit_takes_the_place_and_shape_of_a_transform()
    {
        var model = new SceneObject("model", Left.Object).Add(new BoxShape { Offset = new(0, 1), Size = new(2, 3) });
        var made = Made(Run(
            $"NFA_CreateUnitReplaceTrans unitType=3 unitTemplateID={Servant} unitID=id clientID=client targetTrans=place useTransCollider=true createUnit=made",
            [.. NewId, ("place", model.Transform)]));
        // The new unit becomes a child of the model's parent, not of the model, and takes over the
        // offset and size of its box.
        Assert.Equal((Left.Object, model.Offset, model.Size), (made.Object.Parent, made.Get<BoxShape>()!.Offset, made.Get<BoxShape>()!.Size));
    }

    /// <summary>
    /// The first row waits for the relay, so no event has come right after Run; the second skips
    /// it. The word "harmtags" is not used as a tag but replaced by others.
    /// </summary>
    [Theory]
    [InlineData("destoryTags=a;b", "a,b", false)]
    [InlineData("destoryTags=harmtags cancelBaseDestroySync=true", "召唤物", true)]
    public void A_unit_is_destroyed_with_tags_through_the_relay_or_at_once(string parameters, string tags, bool atOnce)
    {
        var servant = Create(NFUnitType.Servants, Servant);
        NFDestroyEvent? end = null;
        servant.OnMyDestroy += e => end = e;
        Run(servant, $"NFA_DestroyUnit {parameters}");
        Assert.Equal(atOnce, end is not null);
        Play(.2);
        Assert.Equal(tags, end!.tags.ToString());
    }

    [Theory]
    [InlineData(NFUnitType.Servants, Servant, false)]
    [InlineData(NFUnitType.Servants, Servant, true)]
    [InlineData(NFUnitType.Rangeitems, Area, false)]
    [InlineData(NFUnitType.Arrows, Arrow, false)]
    public void A_unit_changes_sides_under_its_old_record(NFUnitType kind, string template, bool onlyChange)
    {
        var unit = Create(kind, template, new(0, 8, 0));
        // Record and counter are taken before the change, to prove that the record survives and
        // that a full change restarts the unit exactly once. With onlyChangeTeam there is no
        // restart.
        var (record, restarts) = (unit.GetInfo()!, 0);
        unit.OnRestartEvent += _ => restarts++;
        Run($"NFA_ChangeUnitTeam changeUnitName=it teamTypeName=side onlyChangeTeam={onlyChange}", ("it", unit), ("side", TeamType.Right));
        Assert.Equal((record, TeamType.Right, true, onlyChange ? 0 : 1), (unit.GetInfo(), record.teamType, unit.Active, restarts));
        Assert.Equal((0, 1), (Members(Fight.teamL), Members(Fight.teamR)));
        // An arrow that has changed sides must turn on the hero who owned it.
        if (unit is NFArrow arrow) Near(Left.heart!.Position, arrow.targetPos);
        Play(.2);

        // Counts over all three lists, so a unit that is left behind in its old team or entered
        // twice is noticed.
        int Members(NFTeam team) => team.servants.Concat<NFUnit>(team.arrows).Concat(team.rangeitems).Count(member => member == unit);
    }

    [Theory]
    [InlineData(NFUnitType.Servants, Servant)]
    [InlineData(NFUnitType.Arrows, "JS_80022")]
    public void What_the_other_client_has_ended_also_ends_here_when_it_changes_sides_meanwhile(NFUnitType kind, string template)
    {
        const byte Other = 1;
        (NFFightSync.current!.standalone, ZUserData.instance!.isAllEnemyIsAI) = (false, false);
        // The unit is given the other client's id and not Left's, so its end is for that client to
        // decide.
        var unit = Made(Run(
            $"NFA_CreatUnitAtPos unitType={(int)kind} unitTemplateID={template} unitID=id clientID=client createPos=at createUnit=made",
            ("id", 7), ("client", Other), ("made", null), ("at", new Vector3(0, 8, 0))));
        // The end is dated to an age of half a second, which the new unit has not reached, so it
        // has to wait. The change of sides comes in between and must not lose it.
        var end = NFDestroyEvent.OfItself(unit)!;
        (end.clientid, end.age, end.treeRunCounts) = (Other, .5f, [99]);
        unit.MyDestroySync(end, ignoreSync: true);
        Run("NFA_ChangeUnitTeam changeUnitName=it teamTypeName=side", ("it", unit), ("side", TeamType.Right));
        Assert.False(unit.GetInfo()!.destroyed);
        // Long enough for the unit to pass that age and for the waiting end to be carried out.
        Play(3);
        Assert.True(unit.GetInfo()!.destroyed);
    }

    [Fact]
    public void A_script_is_mounted_once_set_up_on_request_and_reached_by_messages()
    {
        // The node finds the type by its full name, which works only once this assembly is known.
        DataTypes.Add(typeof(Mounted).Assembly);
        // The first run mounts the script. The second finds it there and does nothing, so "c" is
        // missing below, while dontCheckRepeat lets "d" through to the same script.
        foreach (var more in (string[])["componentParam=a,b", "componentParam=c,", "componentParam=d, dontCheckRepeat=true"])
            Run($"NFA_AddComponentToUnit componentType={typeof(Mounted).FullName} {more}");
        // The given transform decides over targetInfo=foe: the word arrives at Left.
        Run("NFA_SendMessageToSceneObject targetInfo=foe targetObj=place methodName=Hear sendData=word", ("place", Left.Transform), ("word", "e"));
        Assert.Equal(["a", "b", "d", "e"], Left.Get<Mounted>()!.Heard);
    }

    [Fact]
    public void Ignore_nodes_replace_each_other_and_opening_restores_the_row()
    {
        var arrow = (NFArrow)Create(NFUnitType.Arrows, Arrow, new(0, 8, 0));
        // The rows build on each other. Closing and opening the collider switch only the shape and
        // leave the mask alone, whereas the last row restores the mask as well as the shape.
        foreach (var (node, mask, shapeOn) in ((string, string, bool)[])
        [
            ("NFA_IgnoreRoleCollider opUnit=me", "0,1,1,0,1", true),
            ("NFA_IgnoreCollide ignoreTypes=3,4 state=false", "0,0,0,0,0", true),
            ("NFA_IgnoreArrowCollide opUnit=me", "0,0,1,0,1", true),
            ("NFA_CloseCollider opUnit=me", "0,0,1,0,1", false),
            ("NFA_OpenCollider opUnit=me", "0,0,1,0,1", true),
            ("NFA_CloseCollider opUnit=me", "0,0,1,0,1", false),
            ("NFA_IgnoreCollide ignoreTypes=1, state=true", "1,0,1,0,1", false),
            ("NFA_OpenRoleCollider opUnit=me", "0,0,1,0,1", true),
        ])
        {
            Run(arrow, node);
            // The node stands on both sides only so that a failure names its row.
            Assert.Equal((node, mask, shapeOn), (node, arrow.nfCollider.tempIgnoreOther, arrow.Get<Shape>()!.Enabled));
        }
    }

    /// <summary>
    /// Forgetting works on both sides unless onlyRemoveSelf is set. The arrow starts with two
    /// partners, wall and hero, so a count of 1 means that one was dropped.
    /// </summary>
    [Theory]
    [InlineData("removeType=0", 0, 0)]
    [InlineData("removeType=0 onlyRemoveSelf=true", 0, 1)]
    [InlineData("removeType=1 removeUnit=foe", 1, 0)]
    [InlineData("removeType=2 checkTypeList=4,", 1, 1)]
    public void A_collider_forgets_the_chosen_partners(string parameters, int remembered, int rememberedByHero)
    {
        var arrow = (NFArrow)Create(NFUnitType.Arrows, Arrow, new(0, 8, 0));
        arrow.nfCollider.hasTriggers.UnionWith([Wall.nfCollider, Right.nfCollider]);
        Right.nfCollider.hasTriggers.Add(arrow.nfCollider);
        Run(arrow, $"NFA_ResetColliderPools targetUnit=me {parameters}");
        Assert.Equal(remembered, arrow.nfCollider.hasTriggers.Count);
        // Only the arrow is counted, since the hero may remember other partners.
        Assert.Equal(rememberedByHero, Right.nfCollider.hasTriggers.Count(other => other == arrow.nfCollider));
    }

    public sealed class Mounted : Component, IAddComponentToUnit
    {
        public List<string> Heard { get; } = [];

        public void AddFromTree(NFActionTree tree, string[] para) => Heard.AddRange(para);

        /// <summary>
        /// Called by its name in a string, so renaming it breaks the message test without an error
        /// from the compiler.
        /// </summary>
        public void Hear(string word) => Heard.Add(word);
    }
}
