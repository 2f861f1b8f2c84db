/*
 * Fills three lists with generated records at the start. The ranking also stays in a queue, from
 * which RemoveFirst takes the front record to tell the list which one to drop.
 */
namespace Keepfall.Game;

/// <summary>Fills the studio's lists.</summary>
public sealed class LongLists : Component
{
    public LoopScrollViewV players = null!;
    public VScrollLoopLayout things = null!;
    public LoopScrollViewH portraits = null!;

    readonly Queue<SampleRecord> ranking = new(SampleRecord.Players(10000));

    public void RemoveFirst() => players.RemoveData(ranking.Dequeue());

    protected override void OnStart()
    {
        players.Load(ranking);
        things.SetDataList(SampleRecord.Things(10000));
        portraits.Load(SampleRecord.Players(9));
    }
}
