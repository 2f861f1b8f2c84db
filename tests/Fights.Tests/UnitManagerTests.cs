/*
 * Checks how units are taken from the pool, started, recorded and destroyed, with the game's
 * tables but no full fight. The constructor sets up the tables, clock, fight, pool and servant
 * manager; tests that need stages, arrows or buffs add those managers themselves. GetUnit2 only
 * hands a unit out: Live then starts it in the left team and End sends it back. Both run the world
 * for a moment, because their effects are not complete on return.
 */
using System.Collections;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Units as the fight gets them, from the game's own tables and models.</summary>
public sealed class UnitManagerTests : ContentTest
{
    const string Archer = "YP_02640", Arrow = "JS_10201";

    readonly NFServantManager servants;
    readonly NFFight fight;

    public UnitManagerTests()
    {
        OwnTables.Load();
        new SceneObject("clock").Add<QelFixedUpdateManager>().MyStart();
        fight = new SceneObject("fight").Add<NFFight>();
        fight.Object.Add<NFFightSync>().startCountdown = 1;
        new SceneObject("pool").Add<FightPool>();
        servants = new SceneObject("servants").Add<NFServantManager>();
    }

    [Fact]
    public void A_unit_comes_back_to_its_pool_and_is_handed_out_again()
    {
        var started = new List<NFServant>();
        servants.OnUnitStart += started.Add;
        var first = servants.GetUnit2(Archer, pos: new(1, 2, 0), localScaleRate: 2)!;
        Assert.Equal((new(1, 2, 0), new(2, 2, 2)), (first.posInfos.position, first.posInfos.localScale));
        Live(first);
        // A living unit has left the pool; the same check after End shows that it is back under
        // it.
        Assert.Null(first.Object.Parent!.Get<FightPool>());
        End(first);
        Assert.NotNull(first.Object.Parent!.Get<FightPool>());

        var second = servants.GetUnit2(Archer)!;
        Assert.Same(first, second);
        Live(second);
        // The unit is in use again, so a further request must get another one.
        Assert.NotSame(second, servants.GetUnit2(Archer));
        // The event is raised at each start, so the reused unit is there twice. The third one was
        // never started and is missing.
        Assert.Equal([first, first], started);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_barrier_carries_until_it_is_removed_and_only_once()
    {
        new SceneObject("stages").Add<NFStageManager>();
        var side = fight.teamL;
        // Returns the action that removes this very barrier. With a thickness of 1 its top lies
        // half a unit above y.
        Action Put(float y) => side.AddTackle(new(0, y, 0), new(6, y, 0), 1, passDown: false, passUp: true, true, ["role"], 0, NFUnit.GetID(), out _);
        // Looks from x = 5.9, just inside the end at 6, and from a height of 9, above both
        // barriers. Without a barrier the result is -1.
        float Top() => side.CheckStage(new(5.9f, 9, 0), 0, out var bounds, ignoreNull: true) is null ? -1 : bounds.Max.Y;

        var remove = Put(2);
        Assert.Equal(2.5f, Top());
        remove();
        World.RunFor(.2);
        Assert.Equal(-1, Top());

        Put(4);
        // The first barrier's removal is called a second time and must not touch the new one,
        // which still carries at 4.5.
        remove();
        World.RunFor(.2);
        Assert.Equal((4.5f, 1), (Top(), side.tackleStructs.Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_record_has_the_quality_and_the_category_of_what_its_unit_belongs_to()
    {
        // A record with nothing but its template id, so quality and category have to be found from
        // the tables.
        NFUnitInfo Of(string id) => new() { templateId = id };
        var skill = GamePara.GetSkillConfig(10201)!;
        // The fallback of -9 differs from the -1 of an unknown unit, so a value absent from the
        // table can't pass for that.
        Assert.Equal((skill.GetVal("quality", -9), skill.GetVal("category", -9)), (Of(Arrow).UnitQuality, Of(Arrow).UnitCategory));
        Assert.Equal((GamePara.GetCastleParts(7006).GetVal("quality", -9), 7), (Of(Archer).UnitQuality, Of(Archer).UnitCategory));
        Assert.Equal(-1, Of("unknown").UnitCategory);
    }

    [Fact]
    public void Units_go_with_their_fight()
    {
        NFServant[] units = [servants.GetUnit2(Archer)!, servants.GetUnit2(Archer)!, servants.GetUnit2(Archer)!];
        foreach (var unit in units) Live(unit);
        // The world isn't run afterwards, so the units must be gone by the time this call returns.
        fight.Object.DestroyNow();
        Assert.All(units, unit => Assert.True(unit.Destroyed));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("YP_0", "没有配置信息")]
    [InlineData("no model", "没有模型:nothing")]
    [InlineData("wrong model", "模型(arrow)没有NFServant")]
    [InlineData("no record", "文件不存在:no record")]
    public void What_is_missing_is_said_once_and_the_fight_goes_on(string id, string missing)
    {
        // Three rows that break at different points: the model doesn't exist, the model has no
        // servant component, or the model is fine but the unit's own file is missing. The first
        // case has no row at all.
        GamePara.nfservant["no model"] = new() { ["id"] = "no model", ["model"] = "nothing" };
        GamePara.nfservant["wrong model"] = new() { ["id"] = "wrong model", ["model"] = "arrow" };
        GamePara.nfservant["no record"] = new() { ["id"] = "no record", ["model"] = "knight" };
        Assert.Null(servants.GetUnit2(id));
        // Asked twice on purpose: the single error expected below shows that the repeat stays
        // silent.
        Assert.Null(servants.GetUnit2(id));
        var line = Assert.Single(Errors);
        Assert.Contains(id, line);
        Assert.Contains(missing, line);
    }

    [Fact]
    public void All_that_a_skill_needs_is_found_and_loaded()
    {
        var arrows = new SceneObject("arrows").Add<NFArrowManager>();
        var group = new NFAssetInfoGroup();
        var skill = group.AddAssetInfo(NFAssetType.Skills, 10201, 2, "_1");
        // Adding the same skill again sums the counts, 2 + 1 = 3, and collects both skin suffixes
        // on the arrow that it needs.
        group.AddAssetInfo(NFAssetType.Skills, 10201, 1, "");
        var arrow = group.all[NFAssetType.Arrows][Arrow];
        Assert.Equal((3, "_1,"), (skill.count, string.Join(',', arrow.skinSuffixes)));
        Assert.Contains("hot-rivet", group.all[NFAssetType.Models].Keys);

        var loading = arrows.Load(group);
        World.RunFor(1);
        Assert.Equal((true, 1), (loading.isDone, loading.progress));
        Assert.True(arrows.HasUnit(Arrow));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_unit_puts_a_buff_on_another_even_before_that_one_is_here(bool early)
    {
        const string Buff = "BF_10100";
        new SceneObject("buffs").Add<NFBuffManager>();
        // The target is turned by 90 degrees, so a buff that ignored its rotation would be noticed
        // at the end.
        var (caster, target) = (servants.GetUnit2(Archer)!, servants.GetUnit2(Archer, localEulerAngles: new(0, 0, 90))!);
        Live(caster);
        // The id is fixed first, so that the record can exist before its unit does.
        var id = NFUnit.GetID();
        if (early) NFUnitInfo.CreateEmptyInfo(id, 0, Archer, typeof(NFServant), TeamType.Left, 1, new(), 1);
        else Live(target, id);
        var record = NFUnit.GetUnit(0, id)!;

        // The field values are names to be looked up in the tree, which are given their contents
        // below.
        var node = new NFActionInfo { id = 1, className = nameof(NFA_NotificationAddBuff),
            fieldNames = ["addToUnit", "addBuffName", "setTreeData"], fieldVals = ["who", "kind", "values"] };
        var info = new NFTreeInfo { name = "cast", conditions = [], collecters = [] };
        foreach (var action in (NFActionInfo[])
            [new() { id = NFActionInfo.Entry, className = nameof(NFA_Entry) }, new() { id = NFActionInfo.Exit, className = nameof(NFA_Exit) }, node])
            info.actions[action.id] = action;
        var tree = NFActionTree.Create(caster, info, null);
        tree.blackboard.Set("who", record);
        tree.blackboard.Set<IDictionary>("values", new Dictionary<string, float> { ["interval"] = 77 });
        tree.CreateOrSetP<NFCL_CustomString, string?>("kind", Buff);
        // The action is entered directly, so no transitions are needed. The buff doesn't appear
        // within this call but while the world runs.
        tree.actions[1].Arrive(null);
        Assert.Empty(record.nowBuffs);
        World.RunFor(.2);

        if (early)
        {
            // The buff waits on the record. Once the target starts under the same id, it is put on
            // without the action running again.
            Assert.Empty(record.nowBuffs);
            Live(target, id);
        }
        var buff = (NFBuff)Assert.Single(record.nowBuffs).unit!;
        Assert.Equal((Buff, target, caster.GetInfo(), 77f), (buff.templateId, buff.parent, buff.creater, buff.GetP<float>("interval")));
        Assert.Equal((target.buffPos!.Position, target.buffPos.Rotation), (buff.Transform.Position, buff.Transform.Rotation));
        Assert.Equal([buff], fight.teamL.buffs);
        Assert.Empty(Errors);
    }

    void Live(NFUnit unit, int? id = null)
    {
        // The configuration is that of the archer whatever unit is passed, so this suits archers
        // only.
        unit.Init(GamePara.nfservant[Archer]);
        unit.MyStart(0, id ?? NFUnit.GetID(), fight.teamL, null, CreateUnitParam.Create(1, 1, 0, 1, ""));
        World.RunFor(.2);
    }

    static void End(NFUnit unit)
    {
        unit.MyDestroySync(NFDestroyEvent.Create(new(), null, unit.GetInfo()));
        World.RunFor(.2);
    }
}
