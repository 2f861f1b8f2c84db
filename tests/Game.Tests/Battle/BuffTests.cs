/*
 * Checks that a buff enters the record of the unit it is put on and the list of its team, and that
 * both entries follow when it stops, changes side or is started again. The constructor logs the
 * add and remove events of the target's record in heard. Make gives a buff that is initialised but
 * not started, and MyStart then attaches it to a record.
 */
namespace Keepfall.Game.Tests;

public class BuffTests : BattleTest
{
    readonly List<(string What, NFUnitInfo? Buff, NFUnitInfo? On)> heard = [];
    readonly NFUnitInfo target;

    public BuffTests()
    {
        target = Unit.GetInfo()!;
        target.OnAddBuff += e => heard.Add(("begins", e.buffInfo, e.addToInfo));
        target.OnRemoveBuff += e => heard.Add(("ends", e.buffInfo, e.addToInfo));
    }

    static NFBuff Make()
    {
        var buff = new SceneObject("buff").Add<NFBuff>();
        buff.Init([]);
        return buff;
    }

    [Fact]
    public void The_record_of_the_unit_lists_a_buff_while_it_lasts()
    {
        var buff = Make();
        buff.MyStart(0, 1, Fight.teamL, null, target, new());
        // Kept in a variable because the restart below gives the buff a new record, while the old
        // one must still point to target.
        var record = buff.GetInfo()!;
        Assert.Equal([record], target.nowBuffs);
        Assert.Equal([buff], Fight.teamL.buffs);
        Assert.True(buff.tags!.HasTag("buff"));
        buff.team = Fight.teamR;
        Assert.Equal((0, 1), (Fight.teamL.buffs.Count, Fight.teamR.buffs.Count));

        // Whoever hears that it is gone puts it on another unit at once.
        var other = new NFUnitInfo();
        // Runs inside MyStop, so the end of the first life must not wipe the entries that the
        // second has just made.
        buff.OnTrueMyDestory += _ =>
        {
            buff.Init(buff.baseInfo);
            buff.MyStart(0, 2, Fight.teamR, null, other, new());
        };
        buff.MyStop();
        Assert.Equal([("begins", record, target), ("ends", record, target)], heard);
        Assert.Empty(target.nowBuffs);
        Assert.Equal([buff.GetInfo()!], other.nowBuffs);
        Assert.Equal((target, other), (((NFBuffInfo)record).addToUnit, ((NFBuffInfo)buff.GetInfo()!).addToUnit));
        Assert.Equal([buff], Fight.teamR.buffs);
    }

    [Fact]
    public void A_buff_on_nobody_is_an_error()
    {
        Assert.StartsWith("请使用MyStart", Assert.Throws<QelException>(() => Make().MyStart(0, 1, Fight.teamL, null, new())).Message);
        Assert.Empty(target.nowBuffs);
    }
}
