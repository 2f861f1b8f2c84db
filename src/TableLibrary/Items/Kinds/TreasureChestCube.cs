namespace DOzazuDezuded;

/// <summary>Reports its prizes each time. To empty it is up to the host.</summary>
public sealed class TreasureChestCube : CollideCube, IAwards
{
    public event Action<BaseItem, RichArray<BaseAwardData>>? OnTrigger;

    protected override void _Collide(CollideEvent collision) => OnTrigger?.Invoke(collision.baseItem!, GetData<IAwards, RichArray<BaseAwardData>>());
}
