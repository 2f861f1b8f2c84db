/*
 * Checks what nodes make visible: animations, effects, wires, health bars, camera shake, ghosts
 * and colours. Animation requests are caught through the unit's events, while the rest is read
 * from scene objects after the node has run. Several tests keep the returned tree and stop it,
 * because stopping is what must undo the node's work.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class ShowingNodeTests : NodeTest
{
    [Fact]
    public void Animations_reach_the_unit_and_a_stay_animation_closes_once()
    {
        var unit = Create(NFUnitType.Servants, Servant);
        List<string> seen = [];
        unit.OnPlayAnim += (name, _, _, _, speed) => seen.Add($"{name}*{speed}");
        unit.OnPlayAnimSequence += (layer, names, _, _) => seen.Add($"{layer}:{string.Join('+', names)}");
        unit.OnClearAnimLayer += layer => seen.Add($"clear {layer}");
        unit.OnSet3DAnimState += (key, _, value) => seen.Add($"{key}={value}");
        // Assigned and not added, since the unit needs the returned function: calling it is what
        // closes the animation.
        unit.OnPlayStayAnim = (name, _, _, _) => () => seen.Add($"close {name}");

        // The second line declares a variable of the tree, so animAction=name plays "attack" and
        // not "name".
        Run(unit, "NFA_PlayAnim animAction=name playSpeed=2\n= name NFCL_CustomString target=attack");
        Run(unit, "NFA_PlayAnimSequence animSequenceList=a,b animLayer=3");
        Run(unit, "NFA_ClearAnimLayer animLayer=3");
        // No blackboard value is called "missing", yet the call still reaches the unit that runs
        // the tree.
        Run(unit, "NFA_Set3DAnimState unitName=missing animType=2 key=Move int_State=4");
        var handle = Run(unit, "NFA_PlayAnim animType=2 animAction=wait outCloseHandle=out").blackboard["out"];
        // The recorder would log each call, so the single "close wait" below proves that the
        // second use of the handle does nothing.
        for (var i = 0; i < 2; i++) Run(unit, "NFA_PlayAnim animType=3 inCloseHandle=handle", ("handle", handle));
        Assert.Equal(["attack*2", "3:a+b", "clear 3", "Move=4", "close wait"], seen);
    }

    [Fact]
    public void An_effect_is_placed_scaled_while_a_node_runs_and_forgotten_when_it_ends()
    {
        // Declaring "kept" as an effect variable matters for the end of the test: it reads null
        // once the effect is deleted, so the tree holds no dead effect.
        var tree = Run(
            "NFA_GetEffect effectTemplateName=stun-marker parentUnit=foe effectSize=2 effectLocalPos=at effectObj=kept\n= kept NFCL_CustomEffect",
            ("at", Vector3.UnitY));
        var effect = tree.GetP<FightEffect>("kept")!;
        Assert.Equal((Right.Transform, Vector3.UnitY), (effect.Transform.Parent, effect.Transform.LocalPosition));

        var scaling = Run("NFA_ChangeEffectScale changeEffect=it changeValue=radius", ("it", effect), ("radius", 1.5f));
        // The size 2 is multiplied by twice the given value: 2 * (2 * 1.5) = 6. Stopping the node
        // brings back 2.
        Assert.Equal(6, effect.Transform.LocalScale.X);
        scaling.MyStop();
        Assert.Equal(2, effect.Transform.LocalScale.X);

        Run("NFA_DeleteEffect effectTemplateName=it", ("it", effect));
        Assert.False(effect.effectActive);
        Assert.Null(tree.GetP<FightEffect>("kept"));
        // The count 2.7 makes two effects, so the fraction is dropped and not rounded.
        Assert.Equal(2, Run("NFA_GetEffect effectTemplateName=spark angleType=1 angleCount=2.7 angleEffectObjs=out").GetP<List<FightEffect>>("out")!.Count);
    }

    [Fact]
    public void Effects_and_wires_end_with_their_unit()
    {
        var unit = Create(NFUnitType.Servants, Servant, new(1, 2, 0));
        // The effect sits at Left's transform but is tied to the servant's life. Hold gives a
        // handle whose value turns null when the effect ends, which the last check relies on.
        var effect = Run(
            unit, "NFA_GetEffect2 effectTemplateName=stun-marker parentTranspath=place addToUnitInitEffect=true effectObj=out",
            ("place", Left.Transform)).GetP<FightEffect>("out")!.Hold();
        Near(Left.Transform.Position, effect.Value!.Transform.Position);
        foreach (var carrier in (NFUnit[])[unit, Right]) Run("NFA_ShowWire selfUnit=me targetUnit=it", ("it", carrier));
        // The line is found on the target unit and runs from there to Left's heart, with both ends
        // moved to z = -5.
        Assert.Equal([new(1, 2, -5), Left.heart!.Position.SetZ(-5)], unit.Get<Line>()!.Points);

        // The two wires end in different ways: this one by its node, the servant's by the
        // destruction of its carrier.
        Run("NFA_ClearWire opUnit=foe");
        Run(unit, "NFA_DestroyUnit");
        Play(3);
        Assert.Equal((null, null, null), (effect.Value, unit.Get<Line>(), Right.Get<Line>()));
    }

    [Fact]
    public void A_health_bar_shows_another_unit_until_the_first_node_stops()
    {
        var bar = Left.Object.FindBelow<NFProgressBarManager>()!.GetDefaultBar()!;
        var first = Run("NFA_ReplaceHPUI replaceUnit=me bindHPUnit=wall", ("wall", Wall));
        // This node comes and goes while the first still runs. Its stop must not give the bar
        // back, so the bar goes on reading the wall.
        Run("NFA_ReplaceHPUI replaceUnit=me bindHPUnit=foe").MyStop();
        Assert.Equal(Wall.hp, bar.GetReplaceCurrentValueFunc!());
        first.MyStop();
        Assert.False(bar.replaceState);
    }

    [Fact]
    public void The_camera_shakes_a_ghost_shows_and_a_unit_fades()
    {
        // Level 2.9 counts as 2. The 5 s outlast the test, so only operation=1 can end the
        // shaking.
        Run("NFA_OperationCameraShake shakeLv=2.9 shakeTime=5");
        Run("NFA_RoleGhost animName_follow=attack stateTime_follow=1 changeSize_follow=2");
        Run("NFA_OperationAddColorControl operationInfo=wall inAlpha=0.5", ("wall", Wall));
        Play(.5);
        Assert.Equal((2, 2f), (NFCamera.current!.nowScreenShakeLevel, Left.roleGhostControl!.Transform.LocalScale.X));
        Assert.Equal(.5f, Wall.Object.FindBelow<SpriteVisual>()!.Material!.Tint.A, .01f);
        Run("NFA_OperationCameraShake operation=1");
        Assert.False(NFCamera.current.shaking);

        // Taken after the fade, so the difference below comes from the flash alone.
        var plain = Wall.addColorControl!.Color;
        Run(Wall, "NFA_FlashWhite");
        Play(.08);
        Assert.NotEqual(plain, Wall.addColorControl.Color);
    }

    [Fact]
    public void Nodes_that_only_name_a_sound_or_a_resource_let_the_tree_go_on()
    {
        // Node 2 is the long wait that Run puts behind the tested node. Being there after a single
        // check means that the node neither blocked nor failed.
        foreach (var node in (string[])["NFA_PlaySound soundName=hit;shoot", "NFA_RegistEffect effectName=spark", "NFA_ReflectResource"])
            Assert.Equal(2, Run(node).currentAction!.id);
    }
}
