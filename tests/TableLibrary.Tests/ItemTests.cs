/*
 * Exercises items through their typed slots, where an interface and a data type together choose
 * what is set, read or listened to. The tests cover identity, access rights, storage, elapsed
 * time, switches and a player's goods. Used ids are static state in BaseItem, so the constructor
 * calls Init, and xUnit runs that constructor before each test case. Wolf and Bite are small
 * subclasses that record the calls reaching them, which makes the effect of a slot visible.
 */
using System.Reflection;

namespace DOzazuDezuded.Tests;

public sealed class ItemTests
{
    sealed class Wolf : EnemyBaseItem
    {
        public List<float> Frames { get; } = [];

        /// <summary>
        /// Reached by setting the IUpdate slot, not by a direct call, so Frames shows which deltas
        /// came through.
        /// </summary>
        protected override void Update(float delta) => Frames.Add(delta);
    }

    sealed class Bite : SkillBaseData
    {
        public int Uses { get; private set; }

        /// <summary>
        /// Counts instead of calling the base method, which throws NotImplementedException.
        /// </summary>
        public override void Attack(IAttack attacker) => Uses++;
    }

    public ItemTests() => BaseItem.Init();

    [Fact]
    public void An_id_is_given_once()
    {
        var (item, other) = (new LandCube(), new LandCube());
        List<(object, int)> told = [];
        Action<object, int> callback = (sender, id) => told.Add((sender, id));
        item.RegistorEvent<IID, int>(callback, throwError: true).RegistorEvent<IID, int>(callback, throwError: true);
        item.SetData<IID, int>(7, throwError: true).SetData<IID, int>(7, throwError: true);
        // One entry proves two rules: registering the same callback twice counts once, and setting
        // the same id again is not told.
        Assert.Equal([(item, 7)], told);
        // Conflicts over ids throw even from the Try form; false is not used for them.
        Assert.Equal("BaseItem的ID不可更改", Assert.Throws<InvalidOperationException>(() => item.TrySetData<IID, int>(8)).Message);
        Assert.Equal("BaseItem不可设置重复的ID", Assert.Throws<InvalidOperationException>(() => other.TrySetData<IID, int>(7)).Message);
        // Init forgets the ids in use, so 7 is free for the other item.
        BaseItem.Init();
        Assert.True(other.TrySetDataObj(typeof(IID), 7));
    }

    [Fact]
    public void Slots_keep_their_rights()
    {
        var wolf = new Wolf();
        List<string?> told = [];
        wolf.RegistorEvent<IItemMsg, string>((_, text) => told.Add(text), throwError: true);
        foreach (var text in (string[])["a", "b", "b"]) wolf.SetData<IItemMsg, string>(text, throwError: true);
        // The first text "a" is not told, the change to "b" is, and repeating "b" is not.
        Assert.Equal(["b"], told);

        Assert.Equal(typeof(Wolf), wolf.Type);
        // IFinalType can be read but not set, and IUpdate can be set but not read. Breaking either
        // right throws, even from the Try methods. A slot that the item lacks, such as IHidden,
        // throws only with throwError and otherwise gives false.
        Assert.Contains("设置数据失败", Assert.Throws<InvalidOperationException>(() => wolf.TrySetData<IFinalType, SType>(typeof(int))).Message);
        Assert.Contains("IUpdate获取数据失败", Assert.Throws<InvalidOperationException>(() => wolf.TryGetData<IUpdate, NonSingle>(out _)).Message);
        Assert.Contains("IHidden的对象上", Assert.Throws<InvalidOperationException>(() => wolf.SetData<IHidden, bool>(true, throwError: true)).Message);
        Assert.False(wolf.TrySetData<IHidden, bool>(true));
        Assert.Equal((true, false), (wolf.HasIData<IID, int>(), wolf.HasIData(typeof(IID))));
        // The untyped setter picks a slot by the value's run-time type. A short is not widened to
        // the int of IID, a float fits more than one slot of IAttack, and it fits just one of IHP.
        Assert.False(wolf.TrySetDataObj(typeof(IID), (short)5));
        Assert.Throws<AmbiguousMatchException>(() => wolf.TrySetDataObj(typeof(IAttack), 5f));
        Assert.True(wolf.TrySetDataObj(typeof(IHP), 5f));
        Assert.Equal(5f, wolf.GetData<IHP, float>());
    }

    [Fact]
    public void An_empty_item_takes_25_bytes()
    {
        var ids = new Dictionary<Type, short>();
        var stored = BaseItem.Serialize(new DataTableItem(), ids);
        Assert.Equal((25, 3), (stored.Length, ids.Count));
        // The last four bytes hold 0E000000, which is 14: exactly what remains of the 25 bytes
        // after these 11.
        Assert.Equal("0000FFFFFFFF010E000000", Convert.ToHexString(stored.AsSpan(0, 11)));
        Assert.IsType<DataTableItem>(BaseItem.UnSerialize(stored, BinaryTests.TypesOf(ids)));
    }

    [Fact]
    public void Time_runs_through_the_slots()
    {
        var (claw, bite) = (new SkillBaseData(1), new Bite { SkillType = 2 });
        var wolf = new Wolf();
        wolf.TrySetData<IAttack, RichArray<SkillBaseData>>(new([claw, bite, new Bite { SkillType = 2 }]));
        wolf.TrySetData<IStatus, RichArray<StatusData>>(new([new StatusData { RunTime = 1, TimeRemaining = 9 }, new StatusData { RunTime = 2 }]));
        // Time given to IUpdate goes to Update alone. The statuses advance only by the .5 sent to
        // IStatus: 1 becomes 1.5 and 2 becomes 2.5, while TimeRemaining stays as it was.
        wolf.TrySetData<IUpdate, NonSingle>(.02f);
        wolf.TrySetData<IUpdate, NonSingle>(.02f);
        wolf.TrySetData<IStatus, NonSingle>(.5f);
        wolf.Attack(2);
        // No skill has type 3, and the call passes without effect.
        wolf.Attack(3);

        Assert.Equal([.02f, .02f], wolf.Frames);
        var statuses = wolf.GetData<IStatus, RichArray<StatusData>>();
        Assert.Equal([(1.5f, 9f), (2.5f, 0f)], statuses.Select(status => (status.RunTime, status.TimeRemaining)));
        Assert.Equal(1, bite.Uses);
        Assert.Throws<NotImplementedException>(() => wolf.Attack(1));
    }

    /// <summary>
    /// A plus means shown and a minus hidden. QUEUE runs forwards in both directions, STACK hides
    /// in the opposite order to showing, and WHOLE fires the ids together. Without canReverse,
    /// firing stops after one pass.
    /// </summary>
    [Theory]
    [InlineData(TriggerType.QUEUE, true, true, "1+ 2+ 3+ 1- 2- 3- 1+")]
    [InlineData(TriggerType.QUEUE, true, false, "1+ 2+ 3+")]
    [InlineData(TriggerType.STACK, true, true, "1+ 2+ 3+ 3- 2- 1- 1+")]
    [InlineData(TriggerType.STACK, false, true, "3- 2- 1- 1+ 2+ 3+ 3-")]
    [InlineData(TriggerType.STACK, false, false, "3- 2- 1-")]
    [InlineData(TriggerType.WHOLE, true, true, "123+ 123- 123+ 123- 123+ 123- 123+")]
    [InlineData(TriggerType.WHOLE, true, false, "123+")]
    [InlineData(TriggerType.NONE, true, true, "")]
    public void A_switch_fires_its_ids_in_turn(TriggerType type, bool startsShown, bool canReverse, string expected)
    {
        var made = new OnOffCube();
        made.AddTriggerType(ItemTypeEnum.Player);
        made.TrySetData<IOnOff, OnOffData>(new() { triggerType = type, canReverse = canReverse, startTriggerShowType = startsShown, triggerIDs = [1, 2, 3] });
        // The switch is stored and read back before use, so its trigger types and data must
        // survive for the rest to work.
        var gate = (OnOffCube)Serialize.UnSerializeData(Serialize.SerializeData(CompressionType.None, [made]))[0]!;
        var player = new PlayerBaseItem { ItemType = ItemTypeEnum.Player };
        List<string> fired = [];
        var touched = 0;
        gate.TriggerOnOffsetEvent += _ => touched++;

        // Nobody listens yet, so the first contact changes nothing.
        gate.Collide(new() { baseItem = player });
        gate.OnTrigger += (_, ids, shown) => fired.Add(string.Concat(ids) + (shown ? '+' : '-'));
        // Three ids take six contacts to go forth and back; the seventh shows that the cycle
        // starts again.
        for (var i = 0; i < 7; i++) gate.Collide(new() { baseItem = player });
        // Neither an item of a type that was not added nor a collision without an item counts.
        // Hence touched is 8: the contact without a listener plus these seven, even when nothing
        // fires.
        gate.Collide(new() { baseItem = new Wolf { ItemType = ItemTypeEnum.Enemy } });
        gate.Collide(new());

        Assert.Equal(expected, string.Join(' ', fired));
        Assert.Equal(8, touched);
    }

    [Fact]
    public void A_players_goods_are_stored_with_him()
    {
        var player = new PlayerBaseItem();
        // Deleting goods that the player lacks creates no entry.
        player.DeleteGoods(1, 5);
        Assert.Empty(player.AllGoodsType);
        player.AddGoods(ItemTypeEnum.BloodDrug, 5);
        // Taking 8 from 5 stops at 0 and keeps the entry, whereas adding -3 to a missing kind
        // gives -3. Both kinds are therefore still listed after reading.
        player.DeleteGoods(ItemTypeEnum.BloodDrug, 8);
        player.AddGoods(ItemTypeEnum.PowerDrug, -3);
        var back = (PlayerBaseItem)Serialize.UnSerializeData(Serialize.SerializeData(CompressionType.GZip, [player]))[0]!;
        Assert.Equal((0, -3), (back.GetGoodsCount(ItemTypeEnum.BloodDrug), back.GetGoodsCount(ItemTypeEnum.PowerDrug)));
        Assert.Equal(2, back.AllGoodsType.Length);
    }
}
